#include "battle/hud/battle_raid_result_ui.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "resources/main_audio.hpp"

void BattleRaidResultUI::InitBattleResult(ClearEvaluate evaluate) {
  using Contents::Text::Database::GetString_UI;
  static constexpr struct {
    const char *caption, *comment;
  } rows[]{{"DEFEATED", "raid_n_clear"},
           {"DRIVEN OFF", "raid_n_great"},
           {"IT HAS GONE", "raid_n_good"},
           {"DRIVEN OFF", "raid_n_clear_dps"}};
  const auto& row = rows[static_cast<std::size_t>(evaluate)];
  caption_->text = row.caption;
  balloon_.name->text = GetString_UI("miravel");
  balloon_.comment->text = GetString_UI(row.comment);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  step_ = Step::Caption;
  timer_ = 0;
}

void BattleRaidResultUI::OnTap() {
  if (step_ == Step::End) return;
  step_ = step_ == Step::Caption ? Step::Comment : Step::End;
  timer_ = 0;
}

void BattleRaidResultUI::OnFrame() {
  timer_ += Clock::Delta();
  if (timer_ > 1) OnTap();
}
