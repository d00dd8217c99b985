#pragma once
#include <vector>

#include "state/quest_fighter.hpp"

// What the friend who comes along can do in the quest under way.
class GlobalQuestFriend : public QuestPartner {
 public:
  void Setting();                                        // when the quest starts
  void ContinueSetting() { isActivePSEBoost_ = false; }  // back in the field, after each battle

  std::vector<int> RequestFriendList;  // users whom the player will ask for friendship after the quest

  // A factor that the way through the field earns. After a revival for money another one counts, as long as the player
  // lives.
  float GetPSEStrikeRatio() const { return isActivePSEBoost_ ? boostedPse_ : pse_; }
  void SetPSEStrikeRatio(float ratio) { pse_ = ratio; }
  void ActivatePSEBoost(BattleUtility::AttackerParam& attacker);
  void DeactivatePSEBoost(BattleUtility::AttackerParam& attacker);

  BattleUtility::AttackerParam MakeAttackerParam() const;  // for the calculation of damage

 private:
  float pse_ = 1, boostedPse_ = 1;
  bool isActivePSEBoost_ = false;
};
