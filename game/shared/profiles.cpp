#include "game/shared/profiles.h"

#include "game/shared/level.h"

Profiles::Loading Profiles::ProfileLoad() {
  level.run.profile_is_good = false;
  if (engine.profiles.Current().empty()) return Loading::None;
  const auto stored = engine.profiles.Load();
  if (stored.damaged) Trace("The newest save of the profile could not be read: it was set aside");
  if (stored.withheld) return Loading::Withheld;
  // "Check of the profiles: the current one has no state yet"
  if (!stored.state && !stored.damaged) Trace("public.Start Проверка профилей: game_data null");
  profile = stored.state ? FromText(*stored.state, engine.trace) : FreshProfile();
  level.run.profile_is_good = true;
  return !stored.state && stored.damaged ? Loading::Damaged : Loading::Fine;
}

void Profiles::ProfileSave() {
  if (!level.run.profile_is_good || engine.profiles.Current().empty()) return;
  if (!engine.profiles.Save(ToText(profile))) Trace("The profile could not be saved");  // SaveWatch sees to it
}

void Profiles::ProfileInit() {
  // "The global variables begin anew"
  LogTrace("[ - ] Инициализация глобальных переменных.");
  profile = FreshProfile();
  profile.project_name = Text("window_title_ce");
  profile.project_version = engine.device.version;
}

void Profiles::ProfileSet(const string& name, bool fresh) {
  // "The profile is set"
  Trace("[ - ] Установка профиля: профиль установлен.");
  if (!name.empty()) engine.profiles.Select(name);
  ProfileInit();
  if (fresh) {
    level.run.profile_is_good = !engine.profiles.Current().empty();
    ProfileSave();
  } else {
    ProfileCheck();
  }
  // The girl in the menu looks as this player's story has gone.
  if (Module* menu = level.Find("rm_menu"); menu && menu->Has("GirlIdles")) menu->Call("GirlIdles");
}

void Profiles::ProfileCheck() {
  // "Check of the profiles"
  Trace("[ - ] Проверка профилей.");
  const Loading loading = ProfileLoad();
  if (loading != Loading::None) {
    // "There are some", "the current one is selected"
    Trace("[ - ] Проверка профилей: существуют.");
    Trace("[ - ] Проверка профилей: текущий выделен.");
  }
  if (TellOfDamage()) return;  // its button goes on
  if (loading == Loading::Withheld) return cmn.DialogWindowShow("common", "unreadable");
  if (loading == Loading::None) {
    // "There are none"
    Trace("[ - ] Проверка профилей: нет профилей.");
    cmn.DialogWindowShow("addprofile", "new");
    return;
  }
  // "The current one is loaded, the game mode is set"
  Trace("[ - ] Проверка профилей: текущий загружен, установка режима игры.");
  cmn.UpdateGameMode(profile.gamemode);
  cmn.fps.Start();
}

bool Profiles::TellOfDamage() {
  using Damage = engine::ProfileStore::Damage;
  static const std::map<Damage, string> MESSAGES{
      {Damage::List, "corrupt_list"}, {Damage::NewestCopy, "corrupt"}, {Damage::AllCopies, "corrupt_all"}};
  const auto damage = engine.profiles.TakeDamage();
  if (!damage) return false;
  // "Check of the profiles: the list is damaged", or "the current one is damaged"
  Trace(*damage == Damage::List ? "[ - ] Проверка профилей: < profile_list > поврежден."
                                : "[ - ] Проверка профилей: текущий поврежден.");
  cmn.DialogWindowShow("common", MESSAGES.at(*damage));
  return true;
}

void Profiles::ProgressReset(const string& type, bool keep_gamewin) {
  const bool won = keep_gamewin && profile.progress[type].common.gamewin;
  profile.progress[type] = FreshProgress(type);
  profile.progress[type].common.gamewin = won;
  profile.inventory_autohide = false;
  profile.minibackpostfix.erase(type);
  profile.investigation = 1;
  profile.task_current.erase(type);
  interface_impl.ForgetAttempts(type);
}

string Profiles::ProfileNameTrim(const string& name) {
  const auto first = name.find_first_not_of(' ');
  return first == string::npos ? "" : name.substr(first, name.find_last_not_of(' ') - first + 1);
}
