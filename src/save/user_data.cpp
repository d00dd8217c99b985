/*
 * Keeps an account's record and converts parts of it for callers. Setup has to come before Load,
 * because it gives the file its name and sets the character that login bonuses are matched
 * against. Storing a bonus, a notice or support figures changes just the memory, so a Save must
 * follow; the linkage warning saves itself. Read notices are held twice, in the record and in a
 * list that ends with the run.
 */
#include "save/user_data.hpp"

#include <algorithm>
#include <array>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "save/filer.hpp"

namespace SaveData {
namespace {
// The steps of a bonus list are members of their own.
using Steps = std::array<int32_t UserStorage::*, 6>;
// Pastes the digits 0 to 5 onto the name, so STEPS(loginBonusListFun) points to loginBonusListFun0
// up to loginBonusListFun5.
#define STEPS(list)                                                                                                    \
  {                                                                                                                    \
    &UserStorage::list##0, &UserStorage::list##1, &UserStorage::list##2, &UserStorage::list##3, &UserStorage::list##4, \
        &UserStorage::list##5                                                                                          \
  }
// Pairs six members of the record with one list of LoginBonus. StoreLoginBonus and LoadLoginBonus
// both walk this table, so the two directions cannot drift apart.
constexpr struct {
  Steps steps;
  std::vector<int32_t> LoginBonus::*list;
} bonusLists[] = {{STEPS(loginBonusListFun), &LoginBonus::funList},
                  {STEPS(loginBonusListCorran), &LoginBonus::corranList},
                  {STEPS(loginBonusListPlumkinMedal), &LoginBonus::plumkinMedalList},
                  {STEPS(loginBonusListExpTicket), &LoginBonus::expTicketList},
                  {STEPS(loginBonusListSGTicket), &LoginBonus::sgTicketList}};
#undef STEPS
}  // namespace

UserData::UserData() : SaveFile("FileUs.dat") {}

// User 42 gets "FileUs_42.dat". The record in memory is left as it was until Load replaces it.
void UserData::Setup(int userNo, int newCharaNo) {
  FILENAME = "FileUs_" + std::to_string(userNo) + ".dat";
  charaNo = newCharaNo;
}

// Support figures, sort and view choices and the automatic-play switches outlive a reset. The base
// class also comes here when a file cannot be loaded, and saves the result.
void UserData::Clear() {
  UserStorage old = std::exchange(storage, {});
  storage.supportNum = old.supportNum;
  storage.receiveFunTotal = old.receiveFunTotal;
  storage.lastSupportedCharaName = old.lastSupportedCharaName;
  storage.weaponEquipView = old.weaponEquipView;
  storage.unitEquipView = old.unitEquipView;
  storage.saveSortType = old.saveSortType;
  storage.savePetSortType = old.savePetSortType;
  storage.myShopSearchType = old.myShopSearchType;
  storage.IsEnableFieldAutoKeepState = old.IsEnableFieldAutoKeepState;
  storage.IsEnableFieldAutoMove = old.IsEnableFieldAutoMove;
  storage.isAutoPanel = old.isAutoPanel;
  storage.isAutoPanelKeepState = old.isAutoPanelKeepState;
  storage.GearmaidListViewSortType = old.GearmaidListViewSortType;
}

void UserData::Load() {
  SaveFile::Load();
  // A battle with a mark counts only while its marker file exists. If ForgetSurvival removed the
  // marker but could not save the record, the stale battle is dropped here. A mark of 0 has no
  // marker and is accepted as it is.
  for (auto& chara : storage.charaData)
    if (auto& battle = chara.survivalData; battle.mark != 0 && !Filer::Exists(MarkOf(battle))) battle = {};
}

// Brings both lists to ten entries, cutting longer ones. Time 0 makes an unused slot older than
// any used one.
void UserData::InitManageInfoLog() {
  storage.manageInfoID.resize(MAX_INFO_SAVEDATA, -1);
  storage.timeStamp.resize(MAX_INFO_SAVEDATA, 0);
}

void UserData::ManagementInfoLogSave(int infoID) {
  InitManageInfoLog();
  auto& ids = storage.manageInfoID;
  auto& times = storage.timeStamp;
  // A notice that is already listed keeps its slot and just gets a new time, so it does not push
  // out another one.
  auto slot = std::find(ids.begin(), ids.end(), infoID) - ids.begin();
  if (slot == MAX_INFO_SAVEDATA)
    slot = std::min_element(times.begin(), times.end()) - times.begin();  // empty or oldest
  ids[slot] = infoID;
  times[slot] = DateTime::Now().ticks;
  if (!IsContainsCache(infoID)) popInfoListCache_.push_back(infoID);
}

bool UserData::IsExistReadInfo(int infoID) const {
  return std::count(storage.manageInfoID.begin(), storage.manageInfoID.end(), infoID) > 0;
}

// Compares calendar days, not a span of 24 hours: a notice read at 23:59 no longer counts two
// minutes later.
bool UserData::IsExistReadInfoToday(int infoID) const {
  auto& ids = storage.manageInfoID;
  // For an unknown notice the slot equals the length of the list, and the bounds check below turns
  // that into false.
  auto slot = std::find(ids.begin(), ids.end(), infoID) - ids.begin();
  return slot < std::ssize(storage.timeStamp) && DateTime{storage.timeStamp[slot]}.Date() == DateTime::Now().Date();
}

// Rule 0 asks whether it was read today, 1 whether it is among the remembered ones, 2 whether it
// was read in this run.
std::optional<bool> UserData::HasReadInfo(int infoID, int rule) const {
  switch (rule) {
    case 0: return IsExistReadInfoToday(infoID);
    case 1: return IsExistReadInfo(infoID);
    case 2: return IsContainsCache(infoID);
    default: return std::nullopt;
  }
}
bool UserData::IsContainsCache(int infoID) const {
  return std::count(popInfoListCache_.begin(), popInfoListCache_.end(), infoID) > 0;
}

void UserData::StoreLoginBonus(const LoginBonus& bonus) {
  storage.lastLoginCharaNo = charaNo;
  storage.charaLoginDays = bonus.days;
  storage.loginFunPoint = bonus.funPoint;
  storage.loginCorran = bonus.corran;
  storage.loginPlumkinCoin = bonus.plumkinCoin;
  // Steps beyond the end of a list become 0, which also wipes values of an earlier bonus; entries
  // after the sixth are dropped. A list of four fills steps 0 to 3 and zeroes 4 and 5.
  for (auto& [steps, list] : bonusLists)
    for (std::size_t step = 0; step < steps.size(); ++step)
      storage.*steps[step] = step < (bonus.*list).size() ? (bonus.*list)[step] : 0;
  storage.loginBonusComplete = bonus.isComplete;
  storage.loginBonusCompletePlumkinMedal = bonus.completePlumkinMedal;
  storage.loginBonusListTicketName = bonus.ticketName;
  storage.kestromIdLoginBonusComplete = bonus.isKestromIdComplete;
  storage.kestromIdLoginBonusCompleteExpTicket = bonus.kestromIdCompleteExpTicket;
  storage.loginBonusListSGTicketName = bonus.sgTicketName;
  storage.kestromIdLoginBonusCompleteSGTicket = bonus.kestromIdCompleteSGTicket;
}

std::optional<LoginBonus> UserData::LoadLoginBonus() const {
  bool isEmpty = storage.loginCorran == 0 && storage.loginPlumkinCoin == 0 && storage.loginFunPoint == 0;
  if (charaNo != storage.lastLoginCharaNo || isEmpty) return std::nullopt;
  LoginBonus bonus;
  bonus.days = storage.charaLoginDays;
  bonus.funPoint = storage.loginFunPoint;
  bonus.corran = storage.loginCorran;
  bonus.plumkinCoin = storage.loginPlumkinCoin;
  // Each list comes back with six entries, even if a shorter one was stored.
  for (auto& [steps, list] : bonusLists)
    for (auto step : steps) (bonus.*list).push_back(storage.*step);
  bonus.isComplete = storage.loginBonusComplete;
  bonus.completePlumkinMedal = storage.loginBonusCompletePlumkinMedal;
  bonus.ticketName = storage.loginBonusListTicketName;
  bonus.isKestromIdComplete = storage.kestromIdLoginBonusComplete;
  bonus.kestromIdCompleteExpTicket = storage.kestromIdLoginBonusCompleteExpTicket;
  bonus.sgTicketName = storage.loginBonusListSGTicketName;
  bonus.kestromIdCompleteSGTicket = storage.kestromIdLoginBonusCompleteSGTicket;
  return bonus;
}

// Replaces the figures of the last time and does not add to them.
void UserData::StoreLobbySupportInfo(int count, int funTotal, std::string name) {
  storage.supportNum = count;
  storage.receiveFunTotal = funTotal;
  storage.lastSupportedCharaName = std::move(name);
}

bool UserData::HasLobbySupportInfo() const {
  return storage.supportNum != 0 || storage.receiveFunTotal != 0 || !storage.lastSupportedCharaName.empty();
}

void UserData::UpdateLastCostumeDownloadDate() { storage.LastCostumeDownloadDate = DateTime::Now().ticks; }

std::string UserData::MakeCostumeDownloadDate(int64_t lastCacheClearTicks) const {
  DateTime date{storage.LastCostumeDownloadDate};
  // Time 0 means no download yet. A download at tick 500 is void after a cache clearing at 800,
  // while one at the very tick of the clearing still counts.
  if (date.ticks == 0 || date.ticks < lastCacheClearTicks)
    return Contents::Text::Database::GetString_UI("friend_charamake_dl_timestamp_blank");
  std::string text = Contents::Text::Database::GetString_UI("friend_charamake_dl_timestamp");
  // Case matters in the patterns: "MM" is the month, "mm" the minute.
  for (auto [place, pattern] :
       {std::pair{"<%year>", "yyyy"}, {"<%month>", "MM"}, {"<%day>", "dd"}, {"<%hour>", "HH"}, {"<%minute>", "mm"}})
    text = Replace(text, place, date.ToText(pattern));
  return text;
}

// Moves on from None alone. A later status is kept, and repeated calls then write no file.
void UserData::CheckUpdateLinkageExpWarningStatus() {
  if (storage.LinkageExpWarningStatus == Definition::LinkageExpWarningStatus::None)
    SetLinkageExpWarningStatus(Definition::LinkageExpWarningStatus::Warning);
}

void UserData::SetLinkageExpWarningStatus(Definition::LinkageExpWarningStatus status) {
  storage.LinkageExpWarningStatus = status;
  Save();
}
}  // namespace SaveData
