#pragma once
// JSON from the game's own files. What is wrong with one is said with its name.
#include <filesystem>
#include <nlohmann/json.hpp>

namespace engine {

// Throws std::runtime_error where the file is no JSON object, or says the same key twice.
nlohmann::json::object_t ReadJsonObject(const std::filesystem::path& file);

}  // namespace engine
