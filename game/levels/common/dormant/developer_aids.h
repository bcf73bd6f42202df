#pragma once
// For whoever builds a puzzle, while it is being built: a stopwatch, and marks on the screen.
#include <ctime>

#include "game/shared/stagehand.h"

// Processor seconds, written to the trace.
class Clock : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void Start(const string& name = "");
  void Show() const;
  void Stop();
  void Restart();

 private:
  string name_;
  std::clock_t started_ = 0;
};

// Marks for finding faults, drawn over the current place for `t` seconds; a mark of the same name moves.
class Debag : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void Line(const string& name, Point from, Point to, double t = 1, Colour colour = {}) const;
  void Dot(const string& name, Point at, double t = 1, Colour colour = {}) const;
  void Text(const string& name, Point at, const string& text, double t = 1, Colour colour = {}) const;

 private:
  string Mark(const string& prefix, Kind kind, const string& name, Point at, double t, Colour colour) const;
};
