#pragma once
// The pictures by which the map and the windows show a place: its own backdrop, so a new room needs no more.
#include <filesystem>
#include <string>

// Of a scene such as "rm_seafront" or "ho_shop", in either chapter
std::string BackdropOf(const std::string& scene);

// The scene's small picture for this state of the story if it has one, else its backdrop
std::string MinibackOf(const std::filesystem::path& root, const std::string& chapter, const std::string& scene,
                       const std::string& postfix);
