#pragma once
// The pictures by which the map and the windows show a place, such as "rm_seafront" or "ho_shop".
#include <filesystem>
#include <string>

// As one first sees it: its small picture, for this state of the story, if it has one, else its own backdrop
std::string MinibackOf(const std::filesystem::path& root, const std::string& chapter, const std::string& scene,
                       const std::string& postfix = "");
