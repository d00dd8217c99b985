/*
 * Show writes the whole state of the fight into the texts and the meter, and its caller passes all
 * numbers each time. Only the phase is remembered, to notice when a new one begins.
 */
#include "battle/hud/survival_panel.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "ui/sprite.hpp"

using Contents::Text::Database::GetString_UI;

void SurvivalPanel::OnFirstFrame() { progress_->Get<Sprite>()->ChangeColor({0.8f, 0.35f, 0.15f}); }

void SurvivalPanel::Show(int phase, int defeated, int left, int points) {
  constexpr int mostDefeated = 9999, mostPoints = 99999;
  // The first count of a phase sets the meter's length: if it starts with 20 left, 15 left shows 5
  // of 20. The bound of 1 keeps the length above zero.
  if (ChangeTo(phase_, phase)) progress_->StartMeter(static_cast<float>(std::max(left, 1)), 0);
  progress_->SetMeterCurrent(progress_->GetMeterMax() - static_cast<float>(left));
  phaseText_->text = Format(GetString_UI("SB_Game_PhaseCount"), phase);
  leftText_->text = Format("{0} {1} {2}", GetString_UI("SB_Game_Count_ato"), left, GetString_UI("SB_Game_Count_tai"));
  defeatedText_->text =
      Format(GetString_UI("SB_Game_TotalCount"), FormatValue(std::min(defeated, mostDefeated), "#,0"));
  // The cap is for the text alone: 120000 points read as 99999, with a separator.
  pointText_->text = Format(GetString_UI("SB_Spoint_pt"), FormatValue(std::min(points, mostPoints), "#,0"));
}
