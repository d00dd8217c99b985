#pragma once
#include <optional>
#include <string_view>

#include "engine/declared.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/ui_button.hpp"

// A button with two looks: a normal one and one for while it is touched. Its owner may fix one of them.
class UISpriteButton : public UIButton {
 public:
  Child<SceneObject> DefaultObject{this, "Default"};
  Child<AtlasSprite> SelectedObject{this, "Selected", Hidden};

  void SetForceSelectState(bool bSelect);
  void ResetForceSelectState();
  bool IsForceSelectState() const { return forced_.value_or(false); }

  void EnableSpriteButton() { bEnable = true; }
  void DisableSpriteButton() { bEnable = bTrg = false; }  // without a change of colour
  void SetSelectedSpriteIdentifier(std::string_view name) { SelectedObject->SetIdentifier(name); }
  void SetSelectedSpriteColor(Color color) { SelectedObject->SetColor(color); }

  void OnTrg(bool bHit) override;
  void OnRelease(bool bHit) override;

 private:
  void Show(bool isSelected);
  std::optional<bool> forced_;
};
