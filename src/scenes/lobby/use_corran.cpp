/*
 * Shows a cost beside the corran the player holds, which turns red when it doesn't cover the cost.
 */
#include "scenes/lobby/use_corran.hpp"

#include "base/format.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"

void UseCorran::Show(int64_t cost) {
  // Set before IsPayable is called below, which compares the player's amount at that moment with
  // it.
  cost_ = cost;
  const std::string held = Global::player->Amass.CorranDisp();
  textUseCorran_->text = Format("{0:N0}", cost);
  textPossessionCorran_->text = IsPayable() ? held : "<color=red>" + held + "</color>";
}

bool UseCorran::IsPayable() const { return Global::player->Amass.Corran >= cost_; }
