#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "definitions/item_list.hpp"
#include "save/save_file.hpp"
#include "save/user_storage.hpp"

namespace Tarvex::Common::O::Friend {
struct FriendSummary;
}

namespace SaveData {
// Which of the waiting story events is wanted.
enum class PlayEventRequestType {
  Default,    // takes the first
  isBondsUP,  // looks at the first that tells of a stronger bond
  isTrue,     // looks at the most important one
  isRoot      // takes the most important one
};

// What an account's login bonus window last showed. Each list has an entry for each of six steps.
struct LoginBonus {
  int32_t days = 0, funPoint = 0;
  uint64_t corran = 0;
  int32_t plumkinCoin = 0;
  std::vector<int32_t> funList, corranList, plumkinMedalList, expTicketList;
  bool isComplete = false;
  int32_t completePlumkinMedal = 0;
  std::string ticketName;
  bool isKestromIdComplete = false;
  int32_t kestromIdCompleteExpTicket = 0;
  std::string sgTicketName;
  std::vector<int32_t> sgTicketList;
  int32_t kestromIdCompleteSGTicket = 0;
};

// What the client remembers of an account from one run to the next. Only operations that say so write the file.
class UserData : public SaveFile<UserStorage> {
 public:
  UserData();
  void Setup(int userNo, int newCharaNo);
  void Clear() override;
  void Load() override;

  int charaNo = 0;  // the current character

  // Notices that the player has read. The latest ten are remembered, and all of this run.
  static constexpr int MAX_INFO_SAVEDATA = 10;
  void InitManageInfoLog();
  void ManagementInfoLogSave(int infoID);
  bool IsExistReadInfo(int infoID) const;
  bool IsExistReadInfoToday(int infoID) const;
  bool IsContainsCache(int infoID) const;
  std::optional<bool> HasReadInfo(int infoID, int rule) const;  // none: it comes at every visit

  void StoreLoginBonus(const LoginBonus& bonus);
  std::optional<LoginBonus> LoadLoginBonus() const;  // none for another character, and when there was nothing to get

  void StoreLobbySupportInfo(int count, int funTotal, std::string name);
  bool HasLobbySupportInfo() const;

  bool GetEnableFieldAutoKeepState() const { return !storage.IsEnableFieldAutoKeepState; }
  void SetEnableFieldAutoKeepState(bool flag) { storage.IsEnableFieldAutoKeepState = !flag; }
  bool GetIsAutoPanelKeepState() const { return !storage.isAutoPanelKeepState; }
  void SetIsAuotPanelKeepState(bool flag) { storage.isAutoPanelKeepState = !flag; }
  void ChangeStoryAutoPlayFlag() { storage.StoryAutoPlayFlag = !storage.StoryAutoPlayFlag; }

  void UpdateLastCostumeDownloadDate();
  std::string MakeCostumeDownloadDate(int64_t lastCacheClearTicks) const;  // the text that tells of the last download

  void CheckUpdateLinkageExpWarningStatus();  // both save the file
  void SetLinkageExpWarningStatus(Definition::LinkageExpWarningStatus status);

  // The settings of the current character, to read and to change. Before its first login on this device they are
  // defaults that nobody keeps.
  CharaData& Chara();
  const CharaData& Chara() const { return const_cast<UserData*>(this)->Chara(); }
  bool HasChara() const { return FindChara() != nullptr; }

  bool GetEnableBattleAutoMove() const { return HasChara() && !Chara().isEnableBattleAutoMove; }
  void SetEnableBattleAutoMove(bool flag) { Chara().isEnableBattleAutoMove = !flag; }

  // The survival battle with which the current character can go on after an interruption. Both save the file. Even
  // where there is no room left to write, what was forgotten doesn't come back.
  void KeepSurvival(Ref<Parameter::Quest::Survival> battle);
  void ForgetSurvival();

  // The following are made with defaults at their first use.
  Parameter::Chip::ChipSortFilterInfo& SortFilter(Definition::Item::SortFilterScene screen);
  static Definition::Item::ChipSortType DefaultSortType(Definition::Item::SortFilterScene screen);

  // None for a slot outside the ten, and without a record.
  Parameter::Item::EquipmentPalette* GetFavoriteEquipmentPalette(int slot);
  FavoritePaletteNameParameter* GetFavoritePaletteName(int slot);
  static Parameter::Item::EquipmentPalette initializeParameterEquipment(int paletteIndex);
  static Parameter::Item::EquipmentPalette cloneParameterEquipment(Parameter::Item::EquipmentPalette palette,
                                                                   int paletteIndex);

  // Story events that wait to be played. An event without a companion stands for none.
  PlayEventParameter GetPlayEventParameter(PlayEventRequestType type);
  void SetPlayEventParameter(const PlayEventParameter& event, bool toFront);  // none empties the queue

  static Tarvex::Common::O::Friend::FriendSummary ConvertFriendSummary(
      const SurvivalReturnData::FriendSummaryData& summary);
  static SurvivalReturnData::FriendSummaryData ConvertFriendSummaryData(
      const Tarvex::Common::O::Friend::FriendSummary& summary);

 private:
  const CharaData* FindChara() const;
  std::string MarkOf(const SurvivalData& battle) const { return FILENAME + ".survival" + std::to_string(battle.mark); }

  CharaData unknownChara_;
  std::vector<int> popInfoListCache_;  // notices read in this run
};
}  // namespace SaveData
