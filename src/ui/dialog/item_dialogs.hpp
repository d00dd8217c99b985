#pragma once
#include <cstdint>

#include "ui/dialog/message_dialogs.hpp"

namespace Parameter::Item::Chip {
struct BaseData;
}

// A message over the names of items.
struct DialogManager::GetItem : BasePattern {
  std::vector<std::string> ItemNameArray;
};
struct DialogManager::AcceptBoxAcceptReceiveFailed : GetItem {};  // that have not been received. ButtonText is for OK
struct DialogManager::FlexGetItem : FlexHeight {  // as high as its message; the usual height has room for 2 lines
  std::vector<std::string> ItemNames;
};

// Whether to pay for a scratch, and what is left afterwards.
struct DialogManager::ScratchHeight : FlexHeight {
  enum class ResourceType : int { None, Fun, AC, iAC, Ticket, Medal, Point, ACTicket, RaidPoint, RarityTicket };

  ResourceType resourceID = ResourceType::None;
  std::string resourceText, resorceCountText;
  std::string limitDate;  // nothing for no limit
  bool canDecline = true;
};

// What is about to be put on display in the player's shop.
struct DialogManager::DisplayItem : BasePattern {
  struct DisplayItemInfo {
    std::string itemName;
    int displayNum = 0;
    int64_t sellCorran = 0;
  };
  std::vector<DisplayItemInfo> ItemInfo;
};

struct DialogManager::GrindItem : BasePattern {
  std::string GrindItemNameBefore, GrindItemNameAfter;
};

// The picture of a chip, in large.
struct DialogManager::ExpandChip : BasePattern {
  Ref<Parameter::Item::Chip::BaseData> chipData;
};

void RegisterItemDialogs();
