/*
 * Declares the list of expeditions, the panel beside it and the kinds that steer both. The scene
 * hands the server's list to VessaExpQuestWindow and the selected quest to
 * VessaExpQuestInfoWindow; neither window talks to the server or handles touches itself.
 */
#pragma once
#include "net/messages/expedition.hpp"
#include "scenes/lobby/runs.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/reward_item.hpp"

// What the player can do with a quest today.
enum class ExpeditionKind : uint8_t { Free, Paid, Ended, Bonus, Max };
// The server's number is cast unchecked, so the result can be Max or more. Such quests must be
// dropped before a row is shown, as the row uses the kind as an index.
inline ExpeditionKind KindOf(const Tarvex::Common::O::Quest::ExpeditionCounterInfo& quest) {
  return static_cast<ExpeditionKind>(quest.acIcon);
}

struct VessaExpQuestButton : Component {
  static constexpr const char* Name = "ExpeditionQuest";
  static constexpr float Height = 108;
  // All names of controls go on with the number of the quest.
  static constexpr const char *Quest = "UIQuestButton", *Once = "UIbottom_1time_", *AllTimes = "UIbottom_alltime_";

  Child<TextMesh> title{this, "QuestName"};
  // Show replaces this name with one that carries kind and index, as it does for the two buttons
  // below.
  Child<UICommonButton> button{this, Quest};
  Child<TextMesh> state{button, "ButtonTitle"};
  Child<UICommonButton> once{this, Once}, allTimes{this, AllTimes};
  Child<TextMesh> onceText{once, "TextAC"}, allTimesText{allTimes, "TextAC"};

  void Show(const Tarvex::Common::O::Quest::ExpeditionCounterInfo& quest, int number, bool isSelected);
};

// Where expeditions can go today.
struct VessaExpQuestWindow : ListWindow<VessaExpQuestButton> {
  Child<TextMesh> lap{head, "Lap"}, restBonus{head, "RestBonus"}, comment{head, "Comment"};

  VessaExpQuestWindow() { list.viewport->ScrollRange = {560, 400}; }
  void Show(const Tarvex::Common::O::Response::ExpeditionListResponse& list);
  // Expects an index into the list last given to Show; it marks that row and brings it into view.
  void Select(int quest);

 private:
  // -1 until the first Select, so no row is marked before that.
  int selected_ = -1;
};

// What an expedition is likely to bring from there.
class VessaExpQuestInfoWindow : public CMotion::Possession {
 public:
  void Show(const Tarvex::Common::O::Quest::ExpeditionCounterInfo& quest, CounterDay day);
  void OnFrame() override;

 private:
  Child<TextMesh> itemName_{this, "ItemName"};
  Child<RewardItem> pickItemIcon_{this, "PickItemIcon"};
  Child<TextMesh> exp_{this, "Exp"}, corran_{this, "Corran"}, itemCount_{this, "Items"}, rareBonus_{this, "RareBonus"};
  Child<TextMesh> time_{this, "TimeLeft"};
  // Kept from Show, because OnFrame has to work out the time left again and again.
  CounterDay day_;
};
