#include "game/levels/common/speech/narration.h"

#include "game/shared/cheater/developer_overlay.h"
#include "game/shared/level.h"

namespace {

constexpr int WRONG_USE_REMARKS = 4;

}  // namespace

void Narration::ShowBbt(const string& phrase) {
  const string text_id = TextOf(phrase);
  if (profile.gamemode == CUSTOM && !profile.gamemode_custom.text) return;
  TellDeveloperOverlay(phrase);
  interface.BBTShow(text_id);
}

string Narration::TextOf(const string& phrase) const {
  const string text_id = "bbt_" + phrase;
  if (!engine.texts.Has(text_id)) Trace("WARNING: not TEXT " + text_id + " in string");
  return text_id;
}

void Narration::TellDeveloperOverlay(const string& phrase) const {
  auto* overlay = level.Find<DeveloperOverlay>();
  if (!overlay) return;
  const bool needs = phrase.starts_with("need_");
  const string event = needs ? "use_" + GetObjectName(phrase) : phrase;
  const bool known = profile.Current().events.contains(event);
  if (!overlay->InsertFastExecuter) {
    if (needs && known) overlay->BbtPrg(event);
  } else if (known) {
    Trace("cheater.InsertFastExecuterFunc " + event);
    overlay->InsertFastExecuterFunc(event);
  } else {
    Trace("ERROR: cheater.InsertFastExecuterFunc prg not finded -> " + event);
    overlay->InsertFastExecuter = false;
  }
}

void Narration::ShowBbtInTurn(const string& phrase, int variants) {
  int& next = profile.bbt["bbt_" + phrase];
  if (next < 1 || next > variants) next = 1;
  ShowBbt(phrase + "_" + std::to_string(next++));
}

void Narration::ShowBbtByChance(const string& phrase, int variants) {
  int& last = profile.bbt.try_emplace("bbt_" + phrase, 1).first->second;
  last = DrawOtherThan(last, variants);
  ShowBbt(phrase + "_" + std::to_string(last));
}

void Narration::WrongApply() {
  profile.wrongapply = DrawOtherThan(profile.wrongapply, WRONG_USE_REMARKS);
  ShowBbt("wrongapply_" + std::to_string(profile.wrongapply));
}

int Narration::DrawOtherThan(int last, int variants) const {
  if (variants < 2) return 1;
  int drawn = last;
  while (drawn == last) drawn = engine.random.Whole(1, variants);
  return drawn;
}

void Narration::ShowBbtBy(const string& phrase, Speaker speaker) {
  TellDeveloperOverlay(phrase);
  interface.BBTShow(TextOf(phrase), std::move(speaker));
}

bool Narration::ShowBbtOpn(const string& room) {
  const string phrase = "opn_" + GetObjectName(room);
  if (!engine.texts.Has("bbt_" + phrase)) return false;
  ShowBbt(phrase);
  return true;
}
