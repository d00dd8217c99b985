#pragma once
#include <array>
#include <string>
#include <vector>

#include "base/enum_text.hpp"
#include "battle/actor/player_act_field.hpp"
#include "battle/light_settings.hpp"
#include "engine/declared.hpp"
#include "engine/scene_object.hpp"

// How the characters walk to the next row, and from where that is seen.
struct FieldMoveDirector {
  std::vector<Vec3> playerPos;
  std::vector<Vec3> eyePos, focusPos;  // seen from the player
  float friendDistance = 1.5f;         // how far behind and beside the player the friend walks
};

// Draws the path for each step. A map may allow some only.
class FieldMovePathControl {
 public:
  enum class FieldMovePathType { Type1, Type2, Type3, Type4, Type5, Type6 };

  void Initialize(const std::vector<std::string>& allowed);  // by their names; none: all that need no special map
  const FieldMoveDirector& RandomSelect() const;

 private:
  std::array<bool, 6> isEnabled_{};
};
ENUM_TEXT(FieldMovePathControl::FieldMovePathType, Type1, Type2, Type3, Type4, Type5, Type6)

// The field's camera: it goes its own way while the player goes his.
class FieldCam : public Component {
 public:
  Child<FieldLightSettings> light{this, "CameraLight"};

  void SetCameraPath(const FieldMoveDirector& director);
  void OnBuilt() override;
  void OnLateFrame() override;

 private:
  PointPath eye_, focus_;
};

// Puts the characters at the beginning of the next path.
void PrepareFieldPath(const FieldMoveDirector& director, FieldCam& camera);
