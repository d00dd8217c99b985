#pragma once
#include "model/item/weapon.hpp"
#include "scenes/lobby/item_lab/forge_items.hpp"
#include "ui/dialog/message_dialogs.hpp"

class LobbyItemLabScene;

// The pages of the forge behind its list. Each is about one item and answers where the player goes from there.
enum class ForgeWay { Back, List, Leave };

TaskOf<ForgeWay> CoGrindItem(LobbyItemLabScene& lab, int64_t itemNO);
TaskOf<ForgeWay> CoFeedWeapon(LobbyItemLabScene& lab, Ref<Parameter::Item::Weapon::BaseData> weapon);
TaskOf<ForgeWay> CoAwakenPotential(LobbyItemLabScene& lab, Ref<Parameter::Item::Weapon::BaseData> weapon);

// The player chooses one of the items to help, or none.
TaskOf<ForgeWay> CoChooseOption(LobbyItemLabScene& lab, std::vector<ForgeItems::Option> options,
                                ForgeItems::Option& chosen);

TaskOf<bool> CoAgreeToOwn();  // an item that nobody else can have from then on

// What is heard while the server works.
struct LabSound {
  LabSound();
  ~LabSound();
};

// A dialog that says more than its own text.
Ref<DialogManager::FlexHeight> LongDialog(const std::string& titleKey, const std::string& textKey,
                                          const std::string& more, DialogManager::ButtonID buttons);
