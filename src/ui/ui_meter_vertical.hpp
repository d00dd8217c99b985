#pragma once
#include <deque>
#include <functional>

#include "ui/ui_meter.hpp"

// Fills from the bottom, and can be told what to show one after another:
//
//   arrow->AddAnimetion({.seconds = 0.5f});           // waits
//   arrow->AddAnimetion({.seconds = 1, .to = 60});    // grows from 0
//   arrow->AddAnimetion({.notify = [] { ... }});
class UIMeterVertical : public UIMeter {
 public:
  struct Animetion {
    float seconds = 0;
    float from = 0;
    std::optional<float> to = {};
    std::function<void()> notify = {};  // at the end
  };

  void AddAnimetion(Animetion step) { steps_.push_back(std::move(step)); }
  void ForceEndAnimetion();  // the next frame shows the end of it all

  void UpdateMeter() override;

 protected:
  void Cut(SpriteCorners& shown, const SpriteCorners& full, float filled) const override;

 private:
  std::deque<Animetion> steps_;
  float elapsed_ = 0;  // of the first
};
