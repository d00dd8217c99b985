#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "save/account_data.hpp"
#include "save/system_data.hpp"
#include "save/user_data.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_tutorial.hpp"
#include "state/tutorial_equip_overflow_dualblade_unmounter.hpp"

// What belongs to the installation and to the running session as a whole.
class GlobalSystem {
 public:
  bool IsHeaderInfoEnable = false;  // the header shows the player

  std::string deviceUniqueIdentifier;  // sent at the login

  SaveData::SystemData SystemData;
  SaveData::UserData UserData;
  SaveData::AccountData AccountData;

  GlobalLoginSequence::IDType AccountType = GlobalLoginSequence::IDType::TypeNone;
  uint32_t CharaNO = 0;  // the character that is logged in

  // What the next visit of the lobby has to fetch or to cancel.
  bool IsGetCharaInfo = false, IsGetQuestList = false, IsGetLinkageExp = false;
  bool NeedQuestCancel = false, NeedRaidQuestCancel = false;

  bool IsReceiveQuestOrder = false;
  bool IsCommunication = false;  // online; otherwise the tutorial runs with data of its own
  bool isXMLForceDL = false;     // download every content group again
  bool isMsgPack = true;         // the form of the server's replies
  bool useServiceServer = true;  // the title asks for the service's state
  bool isAppleReview = false;
  int64_t MenuButtonStatus = 0;  // bits of the menus that the server has enabled

  // Who has been told since the start that there is no room, until there was some.
  std::set<uint32_t> toldOfFullPack, toldOfFullDeliveries;

  // From the head of every reply.
  bool IsPossibleBilling = false, IsiACCombine = false, IsiACDetach = false;

  // Downloaded documents, by file name.
  std::string CharacterSettingCache;
  std::map<std::string, std::string, std::less<>> figureParamCache, lightParamCache;
  void ClearProtocolBuffersCache();

  GlobalTutorial tutorial;
  TutorialEquipOverflowDualbladeUnmounter tutorialEquipOverflowDualbladeUnmounter;

  void Initialize();
  void Load();          // the system's save file; made when there is none
  void LoadUserData();  // the account's
  void LoadTutorialEx() { tutorial.LoadFlags(UserData); }
  void LoadAndroidDeviceId();
  void DeleteSaveData();  // the accounts' files

  bool GetFlag(std::string_view name) const { return tutorial.GetFlag(name); }
  // Also in the save record, whose file is written with `save`. False when there is no such flag.
  bool SetFlag(std::string_view name, bool flag, bool save);

  // How far the new player's tutorial is: 0 to 5, where 5 is its end.
  int GetTutorialProgress() const;
  bool IsTutorialOver() const { return GetTutorialProgress() == 5; }
  void SetTutorialProgress(int progress, bool save);

  bool IsOpendGrindItem() const { return GetFlag("SF1"); }
  bool IsShowMiravelTips() const;

  bool IsAccountVeltraneID() const { return AccountType == GlobalLoginSequence::IDType::TypeVeltraneID; }
  bool IsAccountKestromID() const { return AccountType == GlobalLoginSequence::IDType::TypeKestromID; }
  bool IsMenuEnable(int menu) const { return MenuButtonStatus >> (menu & 63) & 1; }
};
