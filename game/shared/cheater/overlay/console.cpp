#include "game/shared/cheater/overlay/console.h"

#include "game/shared/level.h"
#include "game/shared/named_call.h"

namespace {

constexpr std::size_t LONGEST_LINE = 200;  // characters
constexpr double LINE_FONT = 20, BUTTON_RED = 0.9;
constexpr double KEY_STEP = 64, KEY_SIZE = 60;
const string KEYS = "cheater_console_keyboard_keys";

// One character a key; where a key does something else, a blank.
using Layout = std::array<std::string_view, 4>;
constexpr Layout LETTERS{"qwertyuiop ", "asdfghjkl", " zxcvbnm ", " , ."};
constexpr Layout CAPITALS{"QWERTYUIOP ", "ASDFGHJKL", " ZXCVBNM ", " , ."};
constexpr Layout DIGITS{"1234567890 ", "#/{}()*:\"", " []+=-_; ", " , ."};
constexpr Layout SHIFTED_DIGITS{"1234567890 ", "#\\{}()*:'", " []+=-_; ", " , ."};

string KeyAt(int row, int key) { return "spr_" + KEYS + "_" + std::to_string(row) + "_" + std::to_string(key); }

void ForEachKey(const std::function<void(int row, int key, int keys_in_row)>& visit) {
  for (int row = 1; row <= std::ssize(LETTERS); ++row) {
    const auto count = static_cast<int>(LETTERS[row - 1].size());
    for (int key = 1; key <= count; ++key) visit(row, key, count);
  }
}

}  // namespace

Console::Console(Level& for_level)
    : OverlayPart(for_level),
      line_(scene, engine.messages, "ted_cheater_execute",
            {.longest = LONGEST_LINE, .font_size = LINE_FONT, .enter = [this] { Execute(); }}),
      keyboard_(level, KEYS, ScreenKeyboard::PLAIN) {
  BindButton("spr_cheater_console_clear", [this] { Clear(); });
  BindButton(
      "spr_cheater_console_keyboard", [this] { ToggleKeyboard(); }, BUTTON_RED);
  InitKeyboard();
}

// The hot keys go on working until the line is clicked.
void Console::ShowConsole() {
  Trace("ShowConsole");
  line_.Blur();
}

void Console::Execute() const {
  const string text = line_.Text();
  const auto refuse = [&](const string& why) { Trace("ERROR console can't execute '" + text + "': " + why); };
  const std::optional<NamedCall> call = NamedCall::Read(text);
  if (!call) return refuse("write module.operation or module.operation(argument)");
  Module* module = level.Find(call->module);
  if (!module) return refuse("no module " + call->module + " is loaded");
  if (!module->Has(call->operation)) return refuse(call->module + " offers no " + call->operation);
  module->Call(call->operation, call->argument.value_or(""));
}

void Console::Clear() {
  line_.SetText("");
  Trace("ConsoleClearDown");
}

void Console::Enter() {
  Trace("ConsoleDown");
  Trace("Code executed: " + line_.Text());
  ToggleKeyboard();
}

// The keyboard

void Console::InitKeyboard() {
  const std::map<string, std::pair<string, Callback>> special{{KeyAt(1, 11), {"back", [this] { line_.Backspace(); }}},
                                                              {KeyAt(3, 1), {"shift", [this] { ToggleShift(); }}},
                                                              {KeyAt(3, 9), {"enter", [this] { Enter(); }}},
                                                              {KeyAt(4, 1), {"123", [this] { ToggleDigits(); }}},
                                                              {KeyAt(4, 3), {"space", [this] { Type(" "); }}}};
  ForEachKey([&](int row, int key, int keys_in_row) {
    const string name = KeyAt(row, key);
    const Callback type = [this, row, key] { Type(SymbolAt(row, key)); };
    const auto [label, act] = special.contains(name) ? special.at(name) : std::pair{SymbolAt(row, key), type};
    keyboard_.AddKey(name, label,
                     {(key - (keys_in_row + 1) / 2.0) * KEY_STEP, (row - 1) * KEY_STEP, KEY_SIZE, KEY_SIZE}, act);
    BindButton(name, Get(name).press);
  });
}

void Console::ToggleKeyboard() {
  SetShown(KEYS, !Get(KEYS).visible);
  digits_ = shift_ = false;
  LabelKeys();
}

string Console::SymbolAt(int row, int key) const {
  const Layout& layout = digits_ ? (shift_ ? SHIFTED_DIGITS : DIGITS) : (shift_ ? CAPITALS : LETTERS);
  return {layout[row - 1][key - 1]};
}

void Console::LabelKeys() const {
  ForEachKey([this](int row, int key, int) {
    if (const string symbol = SymbolAt(row, key); symbol != " ") keyboard_.SetLabel(KeyAt(row, key), symbol);
  });
  keyboard_.SetLabel(KeyAt(4, 1), digits_ ? "abc" : "123");
}

void Console::Type(const string& symbol) {
  line_.Type(symbol);
  if (shift_) ToggleShift();
}

void Console::ToggleShift() {
  shift_ = !shift_;
  LabelKeys();
}

void Console::ToggleDigits() {
  digits_ = !digits_;
  shift_ = false;
  LabelKeys();
}
