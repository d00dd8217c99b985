#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "model/item/equipment.hpp"

// What protects the player's character: its defences with the palette in use.
class GuardWindowStatus : public Component {
 public:
  Child<TextMesh> StrikeDefence{this, "StrikeDefence"}, FireArmDefence{this, "FireArmDefence"};
  Child<TextMesh> TechnicDefence{this, "TechnicDefence"};

  void SetViewStatus();  // in another colour what link skills raise
};

namespace ConstGuard {
// What the player chooses something for.
enum class CandidateListState {
  Costume,
  Parts1_Body,
  Parts2_Arm,
  Parts3_Leg,
  Unit1_Rear,
  Unit2_Arm,
  Unit3_Leg,
  Max,
  None
};
bool IsHuman();                                                      // wears costumes instead of parts
Parameter::Item::Equipment* GetEquipment(CandidateListState state);  // what is worn there; none for units
}  // namespace ConstGuard
