#include "scenes/lobby/use_corran.hpp"

#include "base/format.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"

void UseCorran::Show(int64_t cost) {
  cost_ = cost;
  const std::string price = Format("{0:N0}", cost);
  textUseCorran_->text = IsPayable() ? price : "<color=red>" + price + "</color>";
  textPossessionCorran_->text = Global::player->Amass.CorranDisp();
}

bool UseCorran::IsPayable() const { return Global::player->Amass.Corran >= cost_; }
