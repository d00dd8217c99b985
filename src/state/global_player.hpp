#pragma once
#include <optional>
#include <string>
#include <unordered_set>
#include <vector>

#include "model/item/chip.hpp"
#include "model/player/player_information.hpp"
#include "model/ranking_title_data.hpp"
#include "net/messages/chip_dictionary.hpp"

namespace Tarvex::Common::O::Response {
struct GetExtremePassResponse;
struct GetHelpInfoResponse;
struct GetLobbyInfoResponse;
struct GetMainLoginBonusResponse;
struct SnsResponse;
}  // namespace Tarvex::Common::O::Response

// Who plays, what the character is and has, and what the lobby's screens keep between visits.
class GlobalPlayer : public PlayerStatus {
 public:
  GlobalPlayer();

  Parameter::Player::Personal Personal = PlayerSerializer::PlayerInformation::InitializeParameterPersonal();
  // For whom calls are made. Global::system->CharaNO is the character to log in with.
  uint32_t CharacterNO() const { return static_cast<uint32_t>(Personal.CharacterNO); }
  bool IsCorvanthCharacter() const { return Personal.Sended; }

  bool IsRenewPlayer = false;  // fetch everything anew on the next visit of the lobby
  bool isPaletteChangeByMainControl = false;

  // What a login tells. The class is the one of the first record.
  void Login(int userNO, const std::string& nickname, const Tarvex::Common::O::Character::CharaBasicInfo& character,
             const Tarvex::Common::O::Character::CharaDetailInfo& detail);
  // News of the same character.
  void SetCharacterInfo(const Tarvex::Common::O::Character::CharaDetailInfo& detail);
  void ResetParameter();            // another character, or the title
  void ResetParameterLogoutOnly();  // the title

  // An event battle lends the player another character.
  Parameter::Player::Personal EventPersonal = PlayerSerializer::PlayerInformation::InitializeParameterPersonal();
  void SaveEventBattleCache() { SaveCache(); }
  void InitializeEventBattle();  // for the lent one to be filled in
  void LoadEventBattleCache();

  // Drive points now. They come back one by one; the maximum may be exceeded.
  int CurrentDP() const;
  int CurrentEXDP() const;
  // With the maximum. What exceeds it blinks; a screen that shows them counts its frames.
  std::string CurrentDpPerMaxView() const;
  std::string CurrentDpPerMaxViewEx() const;
  std::string OverBlink() const { return isBlinkedOff_ ? "00" : "ff"; }  // the opacity of points beyond the maximum
  void overDPOPBlinkTimer();
  void overDPOPBlinkTimerInit() { isBlinkedOff_ = false, blinkTime_ = 0; }  // each screen begins with them lit

  // What items for the recovery of drive points do besides.
  float GetOPRecoveryBonus(Definition::BuffID id) const;  // a factor
  int GetOPRecoveryBonusNum() const;
  const Parameter::Player::BuffParameter* GetOPRecoveryInfo(Definition::BuffID id) const;
  std::optional<TimeSpan> GetOPRecoveryBonusTime(Definition::BuffID id) const;  // what is left; None: of the longest
  void UpdateOPRecoveryInfo();                                                  // drops what is over

  // Items
  std::unordered_set<int64_t> NewItemNO;  // not looked at yet
  int newChipCount = 0;
  void RemoveItem(int64_t itemNO);  // of a material chip one piece

  // Whether a chip and its child chip bring the ghost partner into the battle: any of the six, that of a slot of the
  // battle (as in GlobalChip), or this pair.
  bool IsPossibleMaterializeGhost(bool isSupportUserGuest) const;
  bool IsPossibleMaterializeGhost(Definition::Item::ChipSlot slot, bool isSupportUserGuest) const;
  static bool IsPossibleMaterializeGhost(const Parameter::Item::Chip::BaseData& parent,
                                         const Parameter::Item::Chip::BaseData& child);

  uint32_t chipDiscoverNum = 0;
  std::vector<Tarvex::Common::O::Chip::ChipDiscoverParam> chipDiscovers;
  // Linkage experience of the sibling game's hero class, as in Amass.
  int Addable2corvanthexpValueForHero = 0, Addable2corvanthexpMaxValueForHero = 0;

  // Titles for places in rankings
  Parameter::RankingTitleData rankingTitleData;                      // the one that shows
  std::vector<Parameter::RankingTitleData> newRankingTitleDataList;  // just gained
  uint32_t rankingTitleJoinRankingNumber = 1000;                     // the lowest place that earns one
  void SetRankingTitleData(const Tarvex::Common::O::Response::GetLobbyInfoResponse& lobbyInfo);
  void UpdateRankingTitleData(const Tarvex::Common::O::Response::GetRankingTitleResponse& response);

  // Where the lobby opens after a quest.
  enum class QuestResultPartern { None, Tower, Quest, Side, Survival, Acceptbox };
  QuestResultPartern isQuestResultToQuestTop = QuestResultPartern::None;
  bool isTowerQuestResultToTowerQuestTop = false;  // it moves in from a quest result

  std::string GuideInformation;  // of the lobby's guide
  bool isUnlock2ndPass = false;  // the player shop's password was given in this login
  Ref<Tarvex::Common::O::Response::SnsResponse> SnsResponse;
  Ref<Tarvex::Common::O::Response::GetHelpInfoResponse> HelpInfoResponse;
  Ref<Tarvex::Common::O::Response::GetExtremePassResponse> GetExtremePassResponse;
  Ref<Tarvex::Common::O::Response::GetMainLoginBonusResponse> GetMainLoginBonusResponse;

 private:
  int Current(int Parameter::Player::Point::*drive, int restTime, int secondsPerPoint) const;
  std::string PerMaxView(const char* key, int current, int maximum) const;

  bool isBlinkedOff_ = false;
  float blinkTime_ = 0;
};
