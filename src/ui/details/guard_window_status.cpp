/*
 * Writes the player's three defences as text and finds the worn piece of equipment that belongs to
 * a place on the body.
 */
#include "ui/details/guard_window_status.hpp"

#include "base/rich_text.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "status/palette_effects.hpp"

void GuardWindowStatus::SetViewStatus() {
  const GameCalc::PaletteEffects effects(false);
  const auto& raised = effects.linkSkills.PlayerStatus;
  const auto status = Global::player->Status + effects.Status();
  // The gain only decides the colour, the number is the total: 500 with a gain of 20 reads 500 in
  // orange, with 0 a plain 500.
  auto text = [](int value, int gain) {
    return gain > 0 ? RichText::Color(std::to_string(value), RichText::orange) : std::to_string(value);
  };
  StrikeDefence->text = text(status.Defense, raised.Defense);
  FireArmDefence->text = text(status.Reflexes, raised.Reflexes);
  TechnicDefence->text = text(status.Mental, raised.Mental);
}

bool ConstGuard::IsHuman() { return Global::player->Avatar.Race != Definition::Race::Cast; }

Parameter::Item::Equipment* ConstGuard::GetEquipment(CandidateListState state) {
  auto& worn = *Global::player->Equipment;
  // Costumes and body parts share one place. Units, Max and None give null, so callers have to
  // test the result.
  switch (state) {
    case CandidateListState::Costume:
    case CandidateListState::Parts1_Body: return &worn.PartsBody;
    case CandidateListState::Parts2_Arm: return &worn.PartsArm;
    case CandidateListState::Parts3_Leg: return &worn.PartsLeg;
    default: return nullptr;
  }
}
