#pragma once
#include "model/item/scratch.hpp"
#include "net/messages/gacha.hpp"
#include "ui/dialog/dialog_pattern.hpp"

namespace Parameter::Item::Chip {
struct BaseData;
}

// Chips to choose from, or the chosen ones.
struct DialogManager::PickupScratchWindow : BasePattern {
  std::vector<Ref<Parameter::Item::Chip::BaseData>> _chipList;
  std::vector<int> _chipSelectedList;  // for each chip: not 0 when the player has got it
};

// What a scratch of that grade can give for points.
struct DialogManager::PointGachaWindow : PickupScratchWindow {
  using Grade = Tarvex::Common::O::Response::ePointGachaGrade;
  Grade _grade = Grade::GradeHide;
};

// What many draws at once have given.
struct DialogManager::GachaResultItemListWindow : BasePattern {
  std::vector<ItemSerializer::ScratchSerializer::Scratch::GachaItemData> itemList;
  int nextBonusCount = 0;  // draws until the next bonus, if there is one
};

void RegisterScratchDialogs();
