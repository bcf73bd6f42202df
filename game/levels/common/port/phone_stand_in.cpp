/*
 * Plays the native side within the game. The first request on a device creates the module, whose
 * constructor fills engine.phone, subscribes to the messages it answers and loads the phone layer.
 * Request then hands each demand to the dialogs or the loading screen, while answers that would
 * take time come through Later, a second after.
 */
#include "game/levels/common/port/phone_stand_in.h"

#include "game/levels/common/port/port_common.h"
#include "game/levels/common/port/port_dialog.h"
#include "game/levels/common/port/port_loading.h"
#include "game/shared/level.h"

namespace {

namespace message = engine::message;

constexpr double ANSWER_TIME = 1;  // seconds

}  // namespace

void PhoneStandIn::Answer(Level& level, const string& kind, const string& action, const string& argument) {
  if (!level.port.inDevices()) return;
  if (!level.Find(NAME)) level.Add(std::make_unique<PhoneStandIn>(level));
  level.Find<PhoneStandIn>()->Request(kind, action, argument);
}

PhoneStandIn::PhoneStandIn(Level& for_level) : Module(for_level, NAME) {
  engine::Phone& phone = engine.phone;
  phone.personal_data = Text("str_phone_personal_data");
  for (const string type : {"policy", "terms"}) phone.policy_texts[type] = Text("str_" + type + "_text");
  phone.versions = {{"game", engine.device.version}, {"content", engine.device.version}};

  Hear(message::MENU_LOADED, [this] { Later([this] { engine.messages.Send(message::APPLICATION_LOADED); }); });
  Hear(message::PAUSED, [this] { engine.messages.Send(message::NOTIFICATIONS_WANTED); });
  Hear(message::RECONNECT, [this] {
    // Without this setting no answer is sent, and the reconnect runs into its own timer of 5
    // seconds.
    if (engine.config.On("phone.online")) Later([this] { engine.messages.Send(message::CONNECTION_RESTORED); });
  });
  LoadPhoneLayer();
}

void PhoneStandIn::LoadPhoneLayer() {
  // The order matters: a phone dialog looks for its fields in the scene and for port_common as
  // soon as it is built.
  level.LoadSceneData("assets/levels/common/port");
  level.Add(std::make_unique<port_common>(level))->Init();
  level.Add(std::make_unique<port_dialog>(level))->Init();
  level.Add(std::make_unique<port_loading>(level))->Init();
  level.Find<port_dialog>()->JustInit();  // the consent is the first window of all
  level.Find<port_common>()->CheckConnections({});
}

void PhoneStandIn::Request(const string& kind, const string& action, const string& argument) {
  port_dialog& dialogs = *level.Find<port_dialog>();
  port_loading& loading = *level.Find<port_loading>();
  // Any action but "show" hides.
  if (kind == "dialog") action == "show" ? dialogs.Show(argument) : dialogs.Hide();
  if (kind == "loading") action == "show" ? loading.Show() : loading.Hide();
  if (kind == "account") dialogs.Show(engine.phone.user_id.empty() ? "signin" : "myaccount");
  if (kind == "sign-in") Later([this, argument] { SignIn(argument); });
  if (kind == "quit") engine.Quit();
}

void PhoneStandIn::SignIn(const string& source) {
  // An unset result counts as "error". Only "complete" sets a user id, after which a request for
  // the account opens its page instead of the sign-in.
  const string told = engine.config.Get("phone.signin"), result = told.empty() ? "error" : told;
  engine::Parameters answer{{"source", source}, {"result", result}};
  if (result == "complete") {
    engine.phone.user_id = "guest-1";
    answer.insert({{"username", "Guest"}, {"id", engine.phone.user_id}, {"email", "guest@example.invalid"}});
  }
  engine.messages.Send(message::SIGN_IN_RESULT, answer);
}

void PhoneStandIn::Hear(const char* id, Callback act) {
  // The subscriptions are kept in heard_ so that they last as long as the module.
  heard_.push_back(engine.messages.Subscribe(id, [act](const engine::Parameters&) { act(); }));
}

// The native side knows nothing of the level's pause.
void PhoneStandIn::Later(Callback act) { scene.Wait(engine::SCREEN, ANSWER_TIME).Idly().Then(std::move(act)); }
