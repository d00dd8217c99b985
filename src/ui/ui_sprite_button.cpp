/*
 * Shows one of two child objects at a time. A forced state wins over what touches ask for until
 * ResetForceSelectState clears it and shows the normal look.
 */
#include "ui/ui_sprite_button.hpp"

void UISpriteButton::Show(bool isSelected) {
  isSelected = forced_.value_or(isSelected);
  SelectedObject->object->SetActive(isSelected);
  DefaultObject->SetActive(!isSelected);
}

void UISpriteButton::SetForceSelectState(bool bSelect) {
  forced_ = bSelect;
  Show(bSelect);
}

void UISpriteButton::ResetForceSelectState() {
  forced_.reset();
  Show(false);
}

void UISpriteButton::OnTrg(bool bHit) {
  UIButton::OnTrg(bHit);
  Show(bHit);
}

void UISpriteButton::OnRelease(bool bHit) {
  UIButton::OnRelease(bHit);
  Show(false);
}
