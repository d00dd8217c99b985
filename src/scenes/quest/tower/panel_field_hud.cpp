/*
 * Fills the bar and the corner button of the tower field from the global quest state. Nothing here
 * watches that state, so the scene calls Start and ShowFloor again when keys, bonuses or the floor
 * have changed.
 */
#include "scenes/quest/tower/panel_field_hud.hpp"

#include "base/format.hpp"
#include "definitions/global.hpp"
#include "scenes/quest/tower/tower_panels.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"

void UIBlockInfoButton::ShowFloor() {
  const char* side = Global::quest->IsEternalTower(GlobalQuest::EternalTowerType::Ura) ? "_ura" : "";
  base_->SetIdentifier(std::string("trade_itemwaku") + side);
  towerName_->SetIdentifier(std::string("et_floorinfo_towername") + side);
  floorNumber_->text = Format("{0}F", Global::quest->GetCurrentFloorNumber());
  ShowButton(true);
}

void UIBlockInfoButton::ShowButton(bool opens) {
  button->Write(opens ? "Rules" : "Hide rules");
  button->purpose = opens ? UIButton::Purpose::Ordinary : UIButton::Purpose::LeadsBack;
}

void UIPanelFieldBarStatus::Start() {
  const GlobalQuest& quest = *Global::quest;
  FieldPointsUI::Start();
  if (const auto* floor = quest.GetCurrentFloorInformation()) {
    // With one key of three it reads 1/3, and turns yellow once the floor can be cleared.
    keys_->text = Format("{0}/{1}", floor->PossessionKeyCount, floor->ClearNecessaryKeyCount);
    keys_->color = quest.IsPossibleFloorClear() ? Color{1, 1, 0} : Color();
  }
  for (std::size_t i = 0; i < Lasting.size(); ++i) {
    const int count = Global::questPlayer->BonusPanelEffect.GetOccurredBonusEffectCount(Lasting[i]);
    const auto& look = LookOf(Lasting[i]);
    // Switched both ways, since Start runs again on the same pictures. A bonus found twice ends in
    // ×2.
    bonuses_[i]->object->SetActive(count > 0);
    if (count > 0) bonuses_[i]->Show({look.icon}, Format("{0} ×{1}", look.words, count));
  }
}
