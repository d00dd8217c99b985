/*
 * Works out the progress bar from the steps done and the time spent in the present one. Start sets
 * the weights, Next counts a step, OnFrame adds time until the last step is done, and all of them
 * draw through Show.
 */
#include "scenes/quest/field/loading_gauge.hpp"

#include <algorithm>
#include <numeric>

#include "base/number.hpp"
#include "content/text_database.hpp"
#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/ui_progress_bar.hpp"

void LoadingGauge::Start(std::vector<float> weights) {
  weights_ = std::move(weights);
  current_ = 0;
  elapsed_ = 0;
  UIProgressBar* bar = Scene::dialogManager ? Scene::dialogManager->GetProgressBar() : nullptr;
  if (bar) bar->SetText(Contents::Text::Database::GetString_UI("quest_load"));
  Show();
}

void LoadingGauge::Next() {
  ++current_;
  elapsed_ = 0;
  Show();
}

void LoadingGauge::OnFrame() {
  if (current_ >= weights_.size()) return;
  elapsed_ += Clock::Delta();
  Show();
}

void LoadingGauge::Show() const {
  constexpr float usualTime = 10.25f;  // of all steps, in seconds
  UIProgressBar* bar = Scene::dialogManager ? Scene::dialogManager->GetProgressBar() : nullptr;
  if (!bar) return;
  const auto steps = static_cast<float>(weights_.size());
  float done = static_cast<float>(current_);
  if (current_ < weights_.size()) {
    // Weights change only the pace, not the length on the bar. With 1 and 3 the first step is
    // expected to take about 2.56 seconds; after half of that the bar stands at 25.
    const float share = weights_[current_] / std::accumulate(weights_.begin(), weights_.end(), 0.0f);
    // A slow step waits at its end until Next is called.
    done += std::min(elapsed_ / (usualTime * share), 1.0f);
  }
  bar->SetProgressCountText(static_cast<int>(current_), static_cast<int>(weights_.size()));
  bar->SetPos(To<int>(100 * done / steps), 100);
}
