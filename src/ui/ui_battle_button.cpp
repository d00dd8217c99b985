/*
 * Lets the button handle a touch first, then reports a hit to the scene.
 */
#include "ui/ui_battle_button.hpp"

#include "framework/scene/scene.hpp"

void UIBattleButton::OnTrg(bool bHit) {
  UIButton::OnTrg(bHit);
  if (bHit) Scene::Message(TrgMessage, object);
}
