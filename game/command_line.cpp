#include "game/command_line.h"

#include <cstdlib>

const char* const HELP =
    R"(Usage: ./play [options]

  --headless        run without a window, as fast as the machine goes, with the trace on standard output
  --set KEY=VALUE   give a configuration value; may be repeated
                      developer=1          developer mode
                      editor=level         with it: all keys of the developer overlay; editor=sound
                      touchpanel=new       with it: the developers' panel for fingers; touchpanel=old
                      start=level          go straight into the main chapter, with the profile used last
                      headless.seconds=N   end a run without a window after N seconds of game time
                      platform=NAME        run as android, ios or mac; Escape is a phone's back button
                      device.model=NAME, device.screen=2400x1080, device.os="iOS 15.0", device.language=de
  --saves DIR       keep profiles and settings there, not in the user's data folder
  --help            show this
)";

namespace {

void CheckValue(const std::string& key, const std::string& value) {
  if (key == "developer" && value != "0" && value != "1") throw BadCommandLine("developer is 1 or 0, not " + value);
  if (key == "editor" && value != "level" && value != "sound")
    throw BadCommandLine("editor is level or sound, not " + value);
  if (key == "touchpanel" && value != "new" && value != "old")
    throw BadCommandLine("touchpanel is new or old, not " + value);
  if (key != "headless.seconds") return;
  char* end = nullptr;
  const double seconds = std::strtod(value.c_str(), &end);
  if (value.empty() || *end || !(seconds >= 0))
    throw BadCommandLine("headless.seconds is a number of seconds, not \"" + value + "\"");
}

}  // namespace

CommandLine ReadCommandLine(const std::vector<std::string>& arguments) {
  CommandLine line;
  for (auto argument = arguments.begin(); argument != arguments.end(); ++argument) {
    const std::string option = *argument;
    const auto value = [&] {
      if (++argument == arguments.end() || argument->empty()) throw BadCommandLine(option + " needs a value");
      return *argument;
    };
    if (option == "--help") {
      line.help = true;
    } else if (option == "--headless") {
      line.headless = true;
    } else if (option == "--saves") {
      line.saves = value();
    } else if (option == "--set") {
      const std::string setting = value();
      const auto equals = setting.find('=');
      if (equals == 0 || equals == std::string::npos)
        throw BadCommandLine("--set needs KEY=VALUE, not \"" + setting + "\"");
      const std::string key = setting.substr(0, equals);
      CheckValue(key, line.config[key] = setting.substr(equals + 1));
    } else {
      throw BadCommandLine("unknown option \"" + option + "\"; --help lists them all");
    }
  }
  return line;
}

std::filesystem::path UsersDataFolder() {
  const auto folder = [](const char* variable) {
    const char* value = std::getenv(variable);
    return std::filesystem::path(value ? value : "");
  };
  if (folder("XDG_DATA_HOME").is_absolute()) return folder("XDG_DATA_HOME");
  if (folder("HOME").is_absolute()) return folder("HOME") / ".local/share";
  throw BadCommandLine("HOME names no folder for the saved games; give one with --saves DIR");
}
