/*
 * Fills in the caption and the guide's words for one outcome, then goes through the steps Caption,
 * Comment and End. A touch and a timer above 1 both go on through OnTap, which does nothing at
 * End.
 */
#include "battle/hud/battle_raid_result_ui.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"

void BattleRaidResultUI::InitBattleResult(ClearEvaluate evaluate) {
  using Contents::Text::Database::GetString_UI;
  static constexpr struct {
    const char *caption, *comment;
  } rows[]{{"DEFEATED", "raid_n_clear"},
           {"DRIVEN OFF", "raid_n_great"},
           {"IT HAS GONE", "raid_n_good"},
           {"DRIVEN OFF", "raid_n_clear_dps"}};
  // The rows follow ClearEvaluate: SuccessPull is 2 and takes "raid_n_good".
  const auto& row = rows[static_cast<std::size_t>(evaluate)];
  caption_->text = row.caption;
  balloon_.name->text = GetString_UI("miravel");
  balloon_.comment->text = GetString_UI(row.comment);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  step_ = Typedefine::Sequence(Step::Caption);
}

void BattleRaidResultUI::OnTap() {
  if (!IsUISequenceEnd()) step_.Next(step_.Current + 1);
}

void BattleRaidResultUI::OnFrame() {
  step_.Update();
  if (step_.Timer.time > 1) OnTap();
}
