#pragma once
#include <cstdint>
#include <string>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// Shows how many the player has chosen of something. Who owns the dialog counts.
struct ChooseOP1ptRecoveryPassUI : Component {
  Child<TextMesh> textPassUseNum{this, "PassUseNum"};

  void PassUseNum(uint32_t num) { textPassUseNum->text = std::to_string(num); }
};
