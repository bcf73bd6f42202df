#pragma once
// Files for the player to keep, in the documents folder. Nothing that lies there is ever overwritten.
#include <filesystem>
#include <string>

namespace engine {

class Engine;

namespace message {
// To whoever can draw: "picture", a picture's path, is to be written as the PNG "file".
inline constexpr const char* EXPORT_PICTURE = "Command_ExportPicture";
}  // namespace message

// As the XDG rules name it; else the home folder. Empty when there is none.
std::filesystem::path DocumentsFolder();

struct Export {
  enum Outcome { Done, NoSource, CannotWrite } outcome = CannotWrite;
  std::filesystem::path file;  // where it lies, or was to lie
};
// The paths have no ending, as everywhere; `name` gets a number when it is taken.
Export ExportPicture(Engine& engine, const std::string& picture, const std::string& name);
Export ExportSound(Engine& engine, const std::string& sound, const std::string& name);

// The file of a sound's path; empty when it was not recorded.
std::filesystem::path FindSound(const std::filesystem::path& root, const std::string& sound);

}  // namespace engine
