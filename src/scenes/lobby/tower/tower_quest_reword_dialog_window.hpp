#pragma once
#include "ui/dialog/reward_icon.hpp"
#include "ui/dialog/tower_dialogs.hpp"

// What a block of the tower gives for better and better times, with marks on what the player has earned, and below it
// what may be found there.
class TowerQuestRewordDialogWindow : public Component {
 public:
  void Setup(const DialogManager::TowerQuestBlockRewardDialog& dialog);

 private:
  static constexpr int MostRewards = 4, MostPickups = 4;
  struct Entry : Component {
    Child<RewardIcon> icon{this, "ItemIcon_0", [](RewardIcon& part) { part.reward->isFramed = true; }};
    Child<TextMesh> mark{this, "Mark"};

    void Show(const Tarvex::Common::O::Item::CharaItemCommon& item, int place, const std::string& text);
  };
  Child<TextMesh> title_{this, "Title"};
  Children<Entry> rewards_{this, "Reward", MostRewards, Hidden}, pickups_{this, "Pickup", MostPickups, Hidden};
};
