/*
 * Keeps in one plain record what the client saves for an account: tutorial flags, character
 * records, read notices and mail, the last login bonus, and view settings such as sort orders and
 * tabs. It has no logic of its own. Several vectors form pairs of columns joined by index, so code
 * that adds, moves or removes an element has to do the same in both. The field list at the end
 * hands the members to the record code and has to grow along with them.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "definitions/account.hpp"
#include "definitions/item_list.hpp"
#include "model/my_shop.hpp"
#include "records/fields.hpp"
#include "save/chara_data.hpp"

namespace SaveData {
// What the client remembers of an account.
struct UserStorage {
  // The flag for TutorialKey[2] is Tutorial[2]; the two must keep the same length and order.
  std::vector<uint16_t> TutorialKey;  // parallel to the flags
  // A vector of bool packs its bits, so an element can't be bound to a bool& or pointed to.
  std::vector<bool> Tutorial;
  std::vector<int32_t> charaNo;  // parallel to the character records
  std::vector<CharaData> charaData;
  // An empty slot keeps its place as -1, so the time stamps after it stay at the index of their
  // notice. Searches have to pass over it.
  std::vector<int32_t> manageInfoID;  // read notices, -1 for an empty slot
  std::vector<int64_t> timeStamp;     // ticks, parallel to the read notices
  // One character's bonus is kept, not one for each. The login values below hold only for this
  // character number, so compare it before showing them.
  int32_t lastLoginCharaNo = 0;       // character whose login bonus is remembered below
  int32_t charaLoginDays = 0;
  int32_t loginFunPoint = 0;
  int32_t loginPlumkinCoin = 0;
  uint64_t loginCorran = 0;
  // Six separate members rather than an array, here and in the rows below, so code that walks
  // through the slots 0 to 5 has to name each.
  int32_t loginBonusListFun0 = 0, loginBonusListFun1 = 0, loginBonusListFun2 = 0, loginBonusListFun3 = 0,
          loginBonusListFun4 = 0, loginBonusListFun5 = 0;
  int32_t loginBonusListCorran0 = 0, loginBonusListCorran1 = 0, loginBonusListCorran2 = 0, loginBonusListCorran3 = 0,
          loginBonusListCorran4 = 0, loginBonusListCorran5 = 0;
  int32_t loginBonusListPlumkinMedal0 = 0, loginBonusListPlumkinMedal1 = 0, loginBonusListPlumkinMedal2 = 0,
          loginBonusListPlumkinMedal3 = 0, loginBonusListPlumkinMedal4 = 0, loginBonusListPlumkinMedal5 = 0;
  int32_t loginBonusListExpTicket0 = 0, loginBonusListExpTicket1 = 0, loginBonusListExpTicket2 = 0,
          loginBonusListExpTicket3 = 0, loginBonusListExpTicket4 = 0, loginBonusListExpTicket5 = 0;
  bool loginBonusComplete = false;
  int32_t loginBonusCompletePlumkinMedal = 0;
  bool kestromIdLoginBonusComplete = false;
  int32_t kestromIdLoginBonusCompleteExpTicket = 0;
  int32_t loginBonusListSGTicket0 = 0, loginBonusListSGTicket1 = 0, loginBonusListSGTicket2 = 0,
          loginBonusListSGTicket3 = 0, loginBonusListSGTicket4 = 0, loginBonusListSGTicket5 = 0;
  int32_t kestromIdLoginBonusCompleteSGTicket = 0;
  std::string loginBonusListTicketName;
  std::vector<int64_t> readMailNOList;
  bool isAgeChecked = false;
  std::string phoneChangePassPhrase;
  int32_t supportNum = 0;
  int32_t receiveFunTotal = 0;
  std::string lastSupportedCharaName;
  int32_t weaponEquipView = 0;
  int32_t unitEquipView = 0;
  // The braces start the sort types at zero instead of leaving them undefined.
  Definition::Item::SortType saveSortType{};
  Definition::Item::SortType savePetSortType{};
  int32_t areaNo = 0;
  int32_t raidEventSaveTab = 0;
  std::vector<Parameter::MyShop::SearchMyShopItemParam> myshopSearchHistory;
  int32_t myShopSearchType = 0;
  int32_t raidEventSortType = 0;
  // The sense is the reverse of the name: the default false means that the state is kept.
  bool IsEnableFieldAutoKeepState = false;  // true: does not keep its state
  bool IsEnableFieldAutoMove = false;
  bool isAutoPanel = false;           // tower panels are chosen automatically
  // Reversed in the same way as the field setting above.
  bool isAutoPanelKeepState = false;  // true: does not keep its state
  uint8_t GearmaidListViewSortType = 0;
  std::string loginBonusListSGTicketName;
  int32_t recycleShopViewType = 0;  // 1: details hidden
  // The end of the premium time for which the dialog was last shown.
  int32_t MaterialChipPremiumBonusDeadlineDialogWithPremiumExpiredEpochTime = 0;
  int32_t QuestFellowListSortOrderType = 0;
  int32_t QuestFellowListFilterType = 0;
  // Counted in ticks, while the premium deadline above is epoch time, so the two can't be compared
  // without conversion.
  int64_t LastCostumeDownloadDate = 0;  // ticks, 0 for never
  bool StoryAutoPlayFlag = false;
  // The member bears the name of its type, so inside this struct the type has to be written with
  // Definition:: in front.
  Definition::LinkageExpWarningStatus LinkageExpWarningStatus{};
  int32_t dpsEventSortType = 0;
  // Repeats the members in the order of their declaration. One that is declared above but left out
  // here stays unknown to whatever works through this list.
  FIELDS(UserStorage, NoBase, TutorialKey, Tutorial, charaNo, charaData, manageInfoID, timeStamp, lastLoginCharaNo,
         charaLoginDays, loginFunPoint, loginPlumkinCoin, loginCorran, loginBonusListFun0, loginBonusListFun1,
         loginBonusListFun2, loginBonusListFun3, loginBonusListFun4, loginBonusListFun5, loginBonusListCorran0,
         loginBonusListCorran1, loginBonusListCorran2, loginBonusListCorran3, loginBonusListCorran4,
         loginBonusListCorran5, loginBonusListPlumkinMedal0, loginBonusListPlumkinMedal1, loginBonusListPlumkinMedal2,
         loginBonusListPlumkinMedal3, loginBonusListPlumkinMedal4, loginBonusListPlumkinMedal5,
         loginBonusListExpTicket0, loginBonusListExpTicket1, loginBonusListExpTicket2, loginBonusListExpTicket3,
         loginBonusListExpTicket4, loginBonusListExpTicket5, loginBonusComplete, loginBonusCompletePlumkinMedal,
         kestromIdLoginBonusComplete, kestromIdLoginBonusCompleteExpTicket, loginBonusListSGTicket0,
         loginBonusListSGTicket1, loginBonusListSGTicket2, loginBonusListSGTicket3, loginBonusListSGTicket4,
         loginBonusListSGTicket5, kestromIdLoginBonusCompleteSGTicket, loginBonusListTicketName, readMailNOList,
         isAgeChecked, phoneChangePassPhrase, supportNum, receiveFunTotal, lastSupportedCharaName, weaponEquipView,
         unitEquipView, saveSortType, savePetSortType, areaNo, raidEventSaveTab, myshopSearchHistory, myShopSearchType,
         raidEventSortType, IsEnableFieldAutoKeepState, IsEnableFieldAutoMove, isAutoPanel, isAutoPanelKeepState,
         GearmaidListViewSortType, loginBonusListSGTicketName, recycleShopViewType,
         MaterialChipPremiumBonusDeadlineDialogWithPremiumExpiredEpochTime, QuestFellowListSortOrderType,
         QuestFellowListFilterType, LastCostumeDownloadDate, StoryAutoPlayFlag, LinkageExpWarningStatus,
         dpsEventSortType)
};
}  // namespace SaveData
