#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// What the next step costs and what the player has.
class UseCorran : public Component {
 public:
  void Show(int64_t cost);
  bool IsPayable() const;

 private:
  Child<TextMesh> textUseCorran_{this, "Cost"}, textPossessionCorran_{this, "Corran"};
  int64_t cost_ = 0;
};
