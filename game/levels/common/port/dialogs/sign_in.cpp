/*
 * Offers the ways to sign in and passes the chosen one on as a source. TrySignIn asks the phone
 * and closes the window at once, without knowing the outcome. That comes separately to HearResult,
 * which may ask the bridge for a message or for this window again.
 */
#include "game/levels/common/port/dialogs/sign_in.h"

#include <sstream>

namespace {

// By source, as the trace calls them
const std::map<string, string> WAYS{{"", "Name/Pass"}, {"fb", "Fb"}, {"apple", "Apple ID"}, {"google", "Google"}};
constexpr const char* OUTSIDE_ACCOUNTS[] = {"apple", "google", "fb"};
constexpr double OUTSIDE_WIDTH = 340;
constexpr int FIRST_IOS_WITH_APPLE_ID = 13;

constexpr const char* FORGOT = "txt_dialog_signin_forgot";

}  // namespace

SignIn::SignIn(Level& for_level) : PhoneDialog(for_level, "signin") {
  BindTap("but_" + Button("signin"), "signin");
  for (const string account : OUTSIDE_ACCOUNTS) BindTap("but_" + Button(account), "signin_" + account);
  BindTap(FORGOT, "forgot");
  BindTap(Own("spr", "close"), "close");
}

void SignIn::Fill(const string&) {
  // The scene must have this field, as at() throws without it.
  fields.at(Own("ted", "password")).Suggest("********");
  layout.SetButtonColor(Button("signin"), layout.GREEN);
  layout.SetButtonWidth(Button("signin"));
  for (const string account : OUTSIDE_ACCOUNTS) {
    layout.SetButtonWhiteWidth(Button(account), OUTSIDE_WIDTH);
    layout.SetObjectsCentered({"spr_" + Button(account) + "_icon", "txt_" + Button(account)});
  }
  FitLink(FORGOT, -0.5);
  if (!OffersApple()) Set("but_" + Button("apple"), {.alpha = 0, .visible = false, .input = false, .active = false});
}

// The version reads "iOS 12.4". One of another form takes nothing away.
bool SignIn::OffersApple() const {
  std::istringstream version(engine.phone.os_version);
  string system;
  int major = 0;
  // Reading "iOS 12.4" stops at the point and gives 12, which is below 13, so the button is
  // hidden. Other platforms keep it whatever their version.
  return engine.device.platform != "ios" || !(version >> system >> major) || major >= FIRST_IOS_WITH_APPLE_ID;
}

void SignIn::ButtonMouseDown(const string& button, const string&) {
  if (button.starts_with("signin")) TrySignIn(GetObjectName(button));
  if (button == "forgot") cmn.DialogWindowShow("forgot");
  if (button == "close") Close();
}

void SignIn::TrySignIn(const string& source) {
  // A source that WAYS lacks throws here, before anything is asked of the phone. A new outside
  // account therefore needs an entry there as well as in OUTSIDE_ACCOUNTS.
  Trace("port_dialog -> Try login using " + WAYS.at(source));
  engine.phone.SignIn(source);
  Close();
}

// The user's name, id and e-mail stay out of the trace.
void SignIn::HearResult(const engine::Parameters& answer) {
  const string result = Read(answer, "result").Text();
  Trace("port_dialog -> Sign-in: source \"" + Read(answer, "source").Text() + "\", result \"" + result + "\"");
  // An error goes by way of a message whose button leads back to signing in; a canceled or unknown
  // result comes back directly. Any other result shows nothing.
  if (result == "error") engine.phone.Request("dialog", "show", "try_sign_error");
  if (result == "canceled" || result == "unknown") engine.phone.Request("dialog", "show", kind);
}
