/*
 * Holds the player's state and answers questions about it: drive points, recovery passes, items
 * that leave the inventory, chip combinations and ranking titles. Login converts the server's
 * messages into that state, and SetCharacterInfo does the part that depends on the character's
 * details. Drive points and passes are not counted down in place; their present value is worked
 * out from the account's clocks at each call. The event battle methods swap the figures for blank
 * ones and bring the cached ones back.
 */
#include "state/global_player.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "net/messages/lobby.hpp"
#include "state/global_account.hpp"
#include "state/global_chip.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_item.hpp"

using Definition::BuffID;
using Definition::FunctionID;
using Definition::Item::ChipSlot;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Parameter::Player::BuffParameter;
using Parameter::Player::Point;
using Tarvex::Common::O::Character::CharaBasicInfo;
using Tarvex::Common::O::Character::CharaDetailInfo;
using namespace PlayerSerializer::PlayerInformation;

namespace {

// The passes that restore drive points.
bool IsOPRecovery(const BuffParameter& buff) {
  const auto item = ItemSerializer::MasterNO::LongToMasterNO(buff.masterno);
  return item.Kind == KindID::Charges && item.Sub == Definition::Item::SubID::None && item.Index == 1 &&
         (item.Type == TypeID::VeltraneBillingOPRecoveryPoint || item.Type == TypeID::VeltraneBillingOPRecovery);
}

// In seconds. It falls below 1 once the pass has run out, while buffTime itself stays as it was
// received.
int RestTime(const BuffParameter& buff) { return buff.buffTime - Global::account->Account->DiffTimeBuff(); }

}  // namespace

GlobalPlayer::GlobalPlayer() { static_cast<PlayerStatusValue&>(*this) = InitializeParameter(); }

void GlobalPlayer::Login(int userNO, const std::string& nickname, const CharaBasicInfo& character,
                         const CharaDetailInfo& detail) {
  LoadEventBattleCache();  // of somebody who has left an event battle, and would come back later
  Personal = SetupParameterPersonal(userNO, nickname, character);
  Avatar = SetupParameterAvatar(character);
  // Of the classes that only the sibling game has, a Hunter's figures count here.
  if (Avatar.VessaClass == Definition::VessaClass::None) Avatar.VessaClass = Definition::VessaClass::Hunter;
  Global::chipDepot->maxDepotNum = detail.chipDepotMaxNum;
  SetCharacterInfo(detail);
}

void GlobalPlayer::SetCharacterInfo(const CharaDetailInfo& detail) {
  Global::account->Account->SetUpTimeBuff();
  SetupParameter(*this, detail);
  Global::player->isPaletteChangeByMainControl = detail.paletteChangeByMainControl;
}

void GlobalPlayer::ResetParameter() {
  GetExtremePassResponse = nullptr;
  SnsResponse = nullptr;
  GetMainLoginBonusResponse = nullptr;
  chipDiscovers.clear();
  rankingTitleData = {};  // the lobby is told of one only if there is one
  isTowerQuestResultToTowerQuestTop = false;
}
// ResetParameter leaves isUnlock2ndPass alone, so it outlasts that reset but not a logout.
void GlobalPlayer::ResetParameterLogoutOnly() { isUnlock2ndPass = isTowerQuestResultToTowerQuestTop = false; }

void GlobalPlayer::InitializeEventBattle() {
  if (!IsEnableCache()) return;
  EventPersonal = InitializeParameterPersonal();
  static_cast<PlayerStatusValue&>(*this) = InitializeParameter();
}
void GlobalPlayer::LoadEventBattleCache() {
  // The event figures are blanked only if something was loaded, so Login can call this whether or
  // not there was an event battle.
  if (LoadCache()) EventPersonal = InitializeParameterPersonal();
}

// Works backwards from the time until the points are full, so nothing has to be added up while
// time passes. The seconds per point must not be 0.
int GlobalPlayer::Current(int Point::*drive, int restTime, int secondsPerPoint) const {
  // Rounded up, since a point that is still recovering is missing: at 100 seconds a point, 250
  // seconds left mean 3 missing points, and 7 of 10 are there.
  const int missing = (restTime + secondsPerPoint - 1) / secondsPerPoint;
  // Points may exceed the maximum. With 12 of 10 and no time left, the larger figure counts and
  // the result is 12.
  return std::max(std::max(PointCurrent.*drive, PointMaximum.*drive) - missing, 0);
}
int GlobalPlayer::CurrentDP() const {
  return Current(&Point::DP, Global::account->Account->RestTimeToMaxDrive(), Definition::GameSetting::DriveRecoverySec);
}
int GlobalPlayer::CurrentEXDP() const {
  return Current(&Point::EXDP, Global::account->Account->RestTimeToMaxExtraDrive(),
                 Definition::GameSetting::ExDriveRecoverySec);
}

std::string GlobalPlayer::PerMaxView(const char* key, int current, int maximum) const {
  // Being exactly full still counts as normal; the blinking text is for more than the maximum.
  if (current <= maximum) return Format("{0}/{1}", current, maximum);
  std::string text = Contents::Text::Database::GetString_UI(key);
  // A text equal to its key means that the database has none, and this built-in one steps in. Its
  // first argument follows the six colour digits directly, where a rich text colour has its alpha.
  if (text == key) text = "<color=#ff0000{0}>{1}</color>/{2}";
  return Format(text, OverBlink(), current, maximum);
}
std::string GlobalPlayer::CurrentDpPerMaxView() const {
  return PerMaxView("current_dp_per_max_view", CurrentDP(), PointMaximum.DP);
}
std::string GlobalPlayer::CurrentDpPerMaxViewEx() const {
  return PerMaxView("current_dp_per_max_view_ex", CurrentEXDP(), PointMaximum.EXDP);
}

// Has to be called in every frame that shows the points. It flips at most once a call, however
// long the frame was.
void GlobalPlayer::overDPOPBlinkTimer() {
  blinkTime_ += Clock::Delta();
  if (blinkTime_ <= 0.5f) return;
  blinkTime_ = 0;
  isBlinkedOff_ = !isBlinkedOff_;
}

// The result points into BuffList, so it must not be kept across UpdateOPRecoveryInfo, which
// erases from that list.
const BuffParameter* GlobalPlayer::GetOPRecoveryInfo(BuffID id) const {
  auto found = std::find_if(BuffList.begin(), BuffList.end(),
                            [=](auto& buff) { return buff.buffId == id && IsOPRecovery(buff); });
  return found == BuffList.end() ? nullptr : &*found;
}
float GlobalPlayer::GetOPRecoveryBonus(BuffID id) const {
  auto* buff = GetOPRecoveryInfo(id);
  return buff ? buff->buffParam : 1;
}
// Looks at no times: a pass that has run out still counts until UpdateOPRecoveryInfo has removed
// it.
int GlobalPlayer::GetOPRecoveryBonusNum() const {
  return static_cast<int>(std::count_if(BuffList.begin(), BuffList.end(),
                                        [](auto& buff) { return buff.buffId != BuffID::None && IsOPRecovery(buff); }));
}
// With None it gives the longest rest of all running passes, so 50 and 90 seconds give 90;
// otherwise that of the given pass. It is empty when none of them is running.
std::optional<TimeSpan> GlobalPlayer::GetOPRecoveryBonusTime(BuffID id) const {
  std::optional<TimeSpan> time;
  for (auto& buff : BuffList) {
    if (buff.buffId == BuffID::None || buff.buffTime < 1 || RestTime(buff) < 1 || !IsOPRecovery(buff)) continue;
    const TimeSpan rest{RestTime(buff) * TimeSpan::TicksPerSecond};
    if (id == BuffID::None)
      time = std::max(time.value_or(rest), rest);
    else if (buff.buffId == id)
      time = rest;
  }
  return time;
}
void GlobalPlayer::UpdateOPRecoveryInfo() {
  std::erase_if(BuffList, [](auto& buff) {
    // Passes with a buffTime of 0 or less stay in the list, as they have no time that could run
    // out.
    return buff.buffId != BuffID::None && buff.buffTime > 0 && RestTime(buff) < 1 && IsOPRecovery(buff);
  });
}

void GlobalPlayer::RemoveItem(int64_t itemNO) {
  NewItemNO.erase(itemNO);
  auto item = Global::item->Item(itemNO);
  if (!item) return;
  // The count goes down only for material chips, as the tests before it guard it. A stack of 3
  // becomes 2 and stays; a stack of 1 becomes 0 and is removed below like any other item.
  if (auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(item);
      chip && chip->IsMaterialChip() && --chip->Dynamic.Num > 0)
    return;
  Equipment->Inventory->Item.Remove(itemNO);
  // The freed place may let in something from beyond the capacity. Chips and other items have
  // separate capacities, and item still holds the data after its removal.
  if (item->Kind == KindID::Chip)
    Global::item->UpdateChipPackOverFlow();
  else
    Global::item->UpdateItemPackOverFlow();
}

bool GlobalPlayer::IsPossibleMaterializeGhost(bool isSupportUserGuest) const {
  for (auto slot = ChipSlot::Min; slot < ChipSlot::Max; slot = static_cast<ChipSlot>(static_cast<int>(slot) + 1))
    if (IsPossibleMaterializeGhost(slot, isSupportUserGuest)) return true;
  return false;
}
bool GlobalPlayer::IsPossibleMaterializeGhost(ChipSlot slot, bool isSupportUserGuest) const {
  if (slot == ChipSlot::SlotFriend && isSupportUserGuest) return false;
  auto parent = Global::chip->GetChipBaseData(slot);
  auto children = Global::chip->GetChildChipList(slot);
  // Only the first child chip decides. The test for an empty list has to stand before front().
  return parent && !children.empty() && IsPossibleMaterializeGhost(*parent, *children.front());
}
// The order of the tests matters: the child needs a skill effect in any case, then comes the gun
// slash exception, and only then does the parent's function decide.
bool GlobalPlayer::IsPossibleMaterializeGhost(const Parameter::Item::Chip::BaseData& parent,
                                              const Parameter::Item::Chip::BaseData& child) {
  using enum Definition::WeaponType;
  static constexpr Definition::WeaponType weapons[] = {Sword,          WiredLance, Partizan,  TwinDagger,   DoubleSaber,
                                                       Knuckle,        GunSlash,   Katana,    AssaultRifle, Launcher,
                                                       TwinMachineGun, BulletBow,  DualBlade, JetBoots};
  auto bothWorkWith = [&](Definition::WeaponType weapon) {
    return GlobalItem::CheckEquipableChip(weapon, parent) && GlobalItem::CheckEquipableChip(weapon, child);
  };
  const FunctionID parentFunction = parent.Static.Function, childFunction = child.Static.Function;
  if (!child.ChildSkillEffect || child.ChildSkillEffect->SkillID == 0) return false;
  // A striking special action passes here whatever the parent's function is, even with a technic,
  // if both chips work with a gun slash.
  if (childFunction == FunctionID::SpecialAction && bothWorkWith(GunSlash) &&
      GlobalChip::GetSpAttackChip_AttackType(child) == Definition::StatusType::Strike)
    return true;
  // One weapon type that suits both chips is enough, but a technic never fits under these parents.
  if (parentFunction == FunctionID::SpecialAction || parentFunction == FunctionID::PhotonArts)
    return childFunction != FunctionID::Technic && std::any_of(std::begin(weapons), std::end(weapons), bothWorkWith);
  // Two technics are matched by element alone, without a look at the weapons.
  return parentFunction == FunctionID::Technic && childFunction == FunctionID::Technic &&
         parent.Spec.Element == child.Spec.Element;
}

void GlobalPlayer::SetRankingTitleData(const Tarvex::Common::O::Response::GetLobbyInfoResponse& lobbyInfo) {
  using namespace RankingTitleDefinition::Serializer;
  // Emptied before the early return, so that titles announced by an earlier reply do not linger
  // when no title comes with this one.
  newRankingTitleDataList.clear();
  if (!lobbyInfo.settingRankingTitle) return;
  const auto& title = *lobbyInfo.settingRankingTitle;
  const auto type = ConvertRankingQuestType(title.settingRankingType);
  rankingTitleData = {.settingRankingType = type,
                      .isNotSetting = title.isNotSetting,
                      .questName = GetQuestNameFromQuestID(type, title.questId, title.questName, title.maxTowerFloor),
                      .questId = title.questId,
                      .rank = static_cast<uint32_t>(title.rank)};
  rankingTitleJoinRankingNumber = static_cast<uint32_t>(lobbyInfo.rankingTitleJoinRank);
  for (auto& gained : lobbyInfo.newRankingTitleList)
    newRankingTitleDataList.push_back({.settingRankingType = ConvertRankingQuestType(gained.settingRankingType),
                                       .questName = gained.questName,
                                       .questId = gained.questId,
                                       .rank = static_cast<uint32_t>(gained.rank)});
}

void GlobalPlayer::UpdateRankingTitleData(const Tarvex::Common::O::Response::GetRankingTitleResponse& response) {
  // A reply without a title is read as a default one, so that name, quest and rank of the former
  // title do not stay behind.
  const auto title =
      response.SettingRankingTitle ? *response.SettingRankingTitle : Tarvex::Common::O::Response::RankingTitle();
  rankingTitleData = {.settingRankingType =
                          RankingTitleDefinition::Serializer::ConvertRankingQuestType(response.SettingRankingTitleType),
                      .isNotSetting = !title.isSetting,
                      .questName = title.questName,
                      .questId = title.questId,
                      .rank = static_cast<uint32_t>(title.rank)};
}
