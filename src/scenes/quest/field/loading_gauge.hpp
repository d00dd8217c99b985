#pragma once
#include <vector>

#include "engine/scene_object.hpp"

// Moves the bar of the screen with the tips while something is loaded in several steps. Each step has its share of the
// bar and fills it in the time that such steps usually take.
class LoadingGauge : public Component {
 public:
  // How long the steps take compared with each other.
  void Start(std::vector<float> weights);
  void Next();  // a step is done
  void OnFrame() override;

 private:
  void Show() const;

  std::vector<float> weights_;
  std::size_t current_ = 0;
  float elapsed_ = 0;  // seconds of the present step
};
