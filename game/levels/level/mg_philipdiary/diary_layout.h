#pragma once
// Which page is open, which of its scraps are in, and how the others are turned.
#include <array>
#include <optional>
#include <string>

namespace philipdiary {

inline constexpr int PAGES = 2, PARTS = 15;

// Its fields are named as they are saved.
struct Layout {
  int lvl = 1;                                               // the open page; PAGES + 1 while the last one is turned
  std::array<std::array<bool, PARTS>, PAGES> parts_seted{};  // whether each scrap is in
  std::array<std::array<int, PARTS>, PAGES> parts_rotate{};  // in quarter turns

  static Layout Start(int page = 1);
  static std::optional<Layout> Read(const std::string& text);  // nothing when it is damaged
  std::string Text() const;

  // Of the open page, whose scraps are counted from 1
  bool& IsIn(int part) { return parts_seted[lvl - 1][part - 1]; }
  int& Turns(int part) { return parts_rotate[lvl - 1][part - 1]; }
  bool PageIsWhole() const;
};

}  // namespace philipdiary
