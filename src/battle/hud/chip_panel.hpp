#pragma once
#include "battle/hud/battle_ui.hpp"
#include "battle/hud/hud_parts.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/ui_battle_button.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_chip_limited_icon.hpp"

// The button of a chip: its picture, what it is called and costs, and whether it can be used. It glows as long
// as it can, flares up once it has been pressed, and shows for how much longer it works. A slot without one is empty.
class ChipPanel : public Component {
 public:
  using Slot = Definition::Item::ChipSlot;
  using Action = BattleUI::ChipActionID;

  Child<UIBattleButton> button{this, ""};
  Child<ItemPicture> picture{this, "Sprite", [](ItemPicture& sprite) {
                               sprite.object->localScale = {46, 46, 1};
                               sprite.placeholder = "d_0135";
                             }};
  Child<UIChipAwakeningRankIcon> awakening{this, "AwakeRank"};
  Child<UIChipLimitedIcon> limited{this, "Limited"};
  Child<TextMesh> text{this, "Name", [](TextMesh& mesh) { mesh.characterSize = 0.78f; }};

  void Init(Slot slot);
  Action action = Action::Impossible;

  void FlareUp();  // as it does once it has been pressed
  void Flash(float seconds) { flash_ = seconds; }
  // What starts with Endless has no limit, whatever is left of it.
  static constexpr int Endless = 9999;
  void StartTime(int seconds) { time_ = seconds; }
  void ShowTime(int seconds) {
    if (time_ < Endless) time_ = seconds;
  }
  void EndTime() { time_ = -1; }
  bool IsShowingTime() const { return time_ >= 0; }
  void Seal(bool isSealed) { isSealed_ = isSealed; }
  void Disable() { isDisabled_ = true; }

  void OnLateFrame() override;

 private:
  void Write();

  Slot slot_ = Slot::None;
  bool isEmpty_ = true;
  bool isSupport_ = false;  // it starts by itself
  bool isSealed_ = false, isDisabled_ = false;
  int time_ = -1;                             // seconds; -1: it does not work
  float pushed_ = 0, flash_ = 0, flare_ = 0;  // seconds
  struct Look {
    bool isSealed, isDisabled;
    int time, cost;
    bool operator==(const Look&) const = default;
  };
  Hud::Shown<Look> look_;
  std::string name_;
};
