#include "game/shared/dialogs.h"

#include "game/shared/level.h"

void Dialogs::DialogWindowShow(const string& kind, const string& parameter, DialogStart start) {
  if (!dialog.contains(kind)) return Trace("There is no dialog window \"" + kind + "\"");
  dialog[kind]->start_point = start == FROM_CURSOR ? scene.Pointer() : Point{512, 384};
  interface.WindowShow("wnd_dialog_" + kind, [this, kind, parameter] { dialog[kind]->Open(parameter); });
}

void Dialogs::DialogWindowHide(const string& kind) { interface.WindowHide("wnd_dialog_" + kind); }

void Dialogs::ButtonMouseDown(const string& kind, const string& button, const string& parameter) {
  ld.SoundSfx("aud_click_menu");
  if (auto place = dialog.find(kind); place != dialog.end()) place->second->ButtonMouseDown(button, parameter);
}
