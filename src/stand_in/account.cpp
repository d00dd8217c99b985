/*
 * Builds an account with its first character and keeps it going: clothes, login, the guided start,
 * drive that comes back with time, and levels. New and the call that adds a character both set the
 * looks first and then use CreateCharacter, which fills the pack and ends with Dress. The handlers
 * tell by a charano other than 0 that there is a character. Drive is brought up to date when
 * somebody asks, not by a timer, so the Recover methods have to run before its value is read.
 */
#include "stand_in/account.hpp"

#include <algorithm>
#include <cstring>

#include "base/text.hpp"
#include "definitions/game_setting.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/quest_result.hpp"
#include "net/result_id.hpp"
#include "records/record_info.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
// The class is used as an index into a list of this size, through at(), which throws for 16 and
// above.
constexpr int Classes = 16;

// Puts a number into the member of that name, if there is one.
void SetNumber(const Records::RecordInfo& info, void* record, const std::string& name, int64_t value) {
  // Copies as many bytes as the member has, from the start of the 64-bit value. On a little-endian
  // machine these are the low ones, so a small number arrives whole in a narrow member. Unknown
  // names change nothing.
  for (auto& member : info.members)
    if (member.name == name &&
        (member.type->kind == Records::Kind::Integer || member.type->kind == Records::Kind::Enum))
      std::memcpy(static_cast<char*>(record) + member.offset, &value, member.type->size);
}

// The form names parts as the record does, in capitals; the values of colours and sliders are their X, Y and Z.
void TakeLooks(const StandInCall& call, Character::CharaBasicInfo& looks) {
  // Takes the fields with fixed names first, then goes through the whole form and matches the rest
  // by name. CLASS and MOTIONTYPE need the first way, as their members are called differently.
  const auto& info = Records::InfoOf<Character::CharaBasicInfo>();
  looks.charaname = call.fields.at("CHARANAME");
  looks.racetype = static_cast<Character::RaceType>(call.Number("RACETYPE"));
  looks.sextype = static_cast<Character::SexType>(call.Number("SEXTYPE"));
  looks.classType = static_cast<Character::ClassType>(call.Number("CLASS"));
  looks.motion = static_cast<Character::MotionType>(call.Number("MOTIONTYPE"));
  for (auto& [field, text] : call.fields) {
    // An empty name has no last letter, and back() must not be called on it.
    if (field.empty()) continue;
    const int64_t number = call.Optional(field);
    const std::string name = Lower(field);
    SetNumber(info, &looks, name, number);
    const char axis = name.back();
    // Goes on just for names that end in _x, _y or _z; others have been dealt with by the line
    // above.
    if (name.size() < 2 || name[name.size() - 2] != '_' || axis < 'x' || axis > 'z') continue;
    for (auto& member : info.members) {
      if (member.type->kind != Records::Kind::Record || member.name != name.substr(0, name.size() - 2)) continue;
      const auto& part = member.type->record();
      const bool isColor = part.name == "CharaColor";
      // For a colour the axes stand for its three parts: COLOR_SKIN_Y leads to the member
      // color_skin, and y is one after x, so the value goes to g. In other records the member is
      // named like the axis.
      const std::string value = isColor ? std::string(1, "rgb"[axis - 'x']) : std::string(1, axis);
      // The part lies within the looks: its own offset is added here, and that of the number
      // inside it by SetNumber.
      SetNumber(part, reinterpret_cast<char*>(&looks) + member.offset, value, number);
    }
  }
  // Whom a cast borrows has no body parts: the clothes in their place have their colour.
  if (looks.racetype == Character::RaceType::Cast) looks.color_costume = looks.color_main;
}

// The number of the first such item in the pack, or 0 if there is none. Dress relies on 0, which
// also stands for an empty place in the equipment.
uint64_t FirstOf(const StandInAccount& account, KindID kind, TypeID type) {
  const auto& pack = account.details.itemsInPack;
  const auto found = std::ranges::find_if(pack, [=](auto& item) {
    const auto sort = StandInGoods::SortOf(item);
    return sort.Kind == kind && sort.Type == type;
  });
  return found == pack.end() ? 0 : static_cast<uint64_t>(found->itemno);
}
}  // namespace

StandInAccount StandInAccount::New(bool hasCharacter) {
  StandInAccount account;
  // Here charano has not been set, so the device counts as new and the player is led to create a
  // character.
  if (!hasCharacter) return account;
  // The guided start is over, and no window explains itself.
  account.tutorialFlags = {"BT5", "SH17"};
  // Numbers begin at 1: EF with 6 adds EF1 to EF6.
  const auto add = [&](const char* group, int count) {
    for (int i = 1; i <= count; ++i) account.tutorialFlags.push_back(group + std::to_string(i));
  };
  add("SH", 15);
  add("EF", 6);
  add("ES", 40);
  add("LM", 47);
  account.veltraneID = "PLAYER0001";
  // Sex and looks must stand before CreateCharacter, since it chooses the clothes by them.
  account.character.charaname = "Ada";
  account.character.sextype = Character::SexType::Female;
  account.character.color_skin = {0, 235, 190, 160};
  account.character.color_hair = {0, 120, 60, 30};
  account.character.color_costume = {0, 70, 110, 180};
  account.CreateCharacter();
  return account;
}

void StandInAccount::CreateCharacter() {
  MeetFriends();
  // From here on the account counts as one with a character.
  character.charano = 1;
  character.level = 1;
  character.ismobile = Character::CharaType::IsMobile;
  character.mobileplayflag = Character::MobilePlayed::Played;
  details.mainClass = character.classType;
  // All classes begin alike, each with its own level. The 100 points still required agree with
  // Learn, where level 1 ends at 100.
  details.charaParameter.assign(Classes, {.level = 1,
                                          .requiredexp = 100,
                                          .hp = 500,
                                          .pp = 100,
                                          .strike = 50,
                                          .firearm = 50,
                                          .technic = 50,
                                          .skill = 50,
                                          .defence = 50,
                                          .reflexes = 50,
                                          .mental = 50});
  details.packMax = 100;
  details.chipPackMax = 100;
  details.chipDepotMaxNum = 100;
  details.drive = details.maxdrive = 50;
  details.extraDrive = details.maxExtraDrive = 5;
  details.chipCost = 60;
  details.corran = 10000;
  // Replaces the pack and leaves these items the numbers they come with, by which Dress knows them
  // again. The add calls below have to follow it.
  details.itemsInPack = MakeFirstItems();
  // Counts on through all the lists, so that no number is given twice between pack and depot.
  int64_t number = 10000001;  // lists begin with what is newest
  const auto add = [&number](auto& owned, auto more) {
    for (auto& item : more) {
      item.itemno = number++;
      owned.push_back(item);
    }
  };
  add(details.itemsInPack, MakeOtherWeapons());
  add(details.itemsInPack, MakeArtChips(true));
  add(details.itemsInPack, MakeMagDevices());
  add(chipDepot, MakeArtChips(false));  // more than a pack should hold
  DeliverFirst();
  WriteFirst();
  AddMag();
  AddPets();
  OpenMarket();
  // Looks through the pack, so it has to come after the weapons are in.
  details.palettes.emplace_back().weapon = FirstOf(*this, KindID::Weapon, TypeID::WeaponSword);  // no bare hands
  // Last, because it exchanges clothes and searches for parts in the finished pack.
  Dress();
}

void StandInAccount::Dress() {
  const bool isMan = character.sextype == Character::SexType::Male;
  const auto first = MakeFirstItems();
  const auto isDress = [&](auto& item) {  // no use to him, but for one that he has bought to sell it
    return StandInGoods::IsClothes(item) && !MayWear(item) &&
           std::ranges::count(first, item.itemno, &Item::CharaItemCommon::itemno) > 0;
  };
  // New clothes are given if some were taken away, so a second call doesn't hand them out again.
  // For a woman the first test fails and nothing is erased.
  if (isMan && std::erase_if(details.itemsInPack, isDress) > 0)
    for (auto& piece : MakeClothes(false))
      if (MayWear(piece)) Give(piece);
  if (character.racetype != Character::RaceType::Cast) return;
  // Fills empty places and leaves alone what is worn. If the pack has no such part, the place
  // stays at 0.
  const auto wear = [this](uint64_t& part, TypeID type) {
    if (part == 0) part = FirstOf(*this, KindID::Parts, type);
  };
  wear(details.equip.equip_part3, isMan ? TypeID::PartsBody1 : TypeID::PartsBody2);
  wear(details.equip.equip_part4, isMan ? TypeID::PartsArm1 : TypeID::PartsArm2);
  wear(details.equip.equip_part5, isMan ? TypeID::PartsLeg1 : TypeID::PartsLeg2);
}

// With the maker's account players sell premium sets on the market, which is closed to others.
void StandInAccount::LogIn(bool isMakersAccount) {
  isWithMaker = isMakersAccount;
  // Written at each login in either direction, so tickets that could be sold before lose the mark
  // when the player returns without the maker's account. Both the pack and the shared depot are
  // gone through.
  for (auto* items : {&details.itemsInPack, &sharedDepot})
    for (auto& item : *items)
      if (StandInGoods::IsStack(item) && StandInGoods::SortOf(item).Type == TypeID::StackTicket)
        item.commonflag2 = isMakersAccount;
}

int StandInAccount::Progress() const {
  // BT5 gives 5, and no such flag gives 0. A single digit is read, so stages have to stay below
  // 10.
  for (auto& flag : tutorialFlags)
    if (flag.starts_with("BT")) return flag[2] - '0';
  return 0;
}
void StandInAccount::Pass(int stage) {
  // A stage that is already over, or not yet reached, changes nothing, so repeated calls are
  // harmless.
  if (Progress() != stage) return;
  // The old flag has to go first, as Progress takes the first one that it finds.
  std::erase_if(tutorialFlags, [](const std::string& flag) { return flag.starts_with("BT"); });
  // Stages 0 and 1 both lead to 2, and 2 leads to 3.
  tutorialFlags.push_back("BT" + std::to_string(std::max(stage, 1) + 1));
  if (stage == 0) tutorialFlags.push_back("SH14");  // there are no new quests to tell of
}

namespace {
// Gives back a point for each full period since time and answers with the seconds until all are
// there. With 47 of 50, a period of 100 and 250 seconds gone, 3 are missing and 2 come back: 49
// points, time moves on by 200, and the answer is 300 - 250 = 50.
uint32_t Recover(uint16_t& points, int most, DateTime& time, int64_t period) {
  const DateTime now = DateTime::Now();
  time = std::min(time, now);  // the clock may have been set back
  // More points than the limit count as none missing, so a surplus is neither taken away nor added
  // to.
  const int64_t missing = std::max(most - points, 0);
  // While all is full the clock keeps starting anew. Otherwise the time spent full would count as
  // soon as a point is used. An unset time would seem like centuries.
  if (missing == 0 || time == DateTime()) time = now;
  const auto passed = static_cast<int64_t>((now - time).TotalSeconds());
  const int64_t back = std::clamp<int64_t>(passed / period, 0, missing);
  points = static_cast<uint16_t>(points + back);
  // Moves by the periods that were paid out, not to now, so that the 50 seconds left over in the
  // example count towards the next point.
  time = time + TimeSpan::FromSeconds(static_cast<double>(back * period));
  return static_cast<uint32_t>(std::max<int64_t>(missing * period - passed, 0));
}
}  // namespace

uint32_t StandInAccount::RecoverDrive() {
  return Recover(details.drive, details.maxdrive, driveTime, Definition::GameSetting::DriveRecoverySec);
}
uint32_t StandInAccount::RecoverExtraDrive() {
  return Recover(details.extraDrive, details.maxExtraDrive, extraDriveTime,
                 Definition::GameSetting::ExDriveRecoverySec);
}
// Compares calendar days, not 24 hours: a bonus at 23:59 is followed by the next one a minute
// later.
bool StandInAccount::IsBonusDue() const { return lastBonus.Date() != DateTime::Now().Date(); }
void StandInAccount::TellRematch(Quest::RematchInfo& info) {
  // Both calls change the points as well as tell the time, so they stand before extraDrive is
  // read.
  info.requiredToMaxDrive = RecoverDrive();
  info.requiredToMaxExtraDrive = RecoverExtraDrive();
  info.extraDrive = details.extraDrive;
  info.isLoginBonus = IsBonusDue();
  info.acceptBoxNum = static_cast<int32_t>(acceptBox.size());
}

void AnswerAccount(StandIn& server) {
  server.On([](StandInCall& call, DeviceDiscermentResponse& reply) {
    // A character that has moved to another device doesn't count here: this one is then told that
    // it is new, and gets no ID below.
    reply.hasPlayerd = call.account.character.charano != 0 && !call.account.isOnOtherDevice;
    reply.isNewDevice = !reply.hasPlayerd;
    reply.deviceNo = 1;
    reply.latestPlayIDType = !reply.hasPlayerd          ? User::PlayerType::NotPlay
                             : call.account.isWithMaker ? User::PlayerType::KestromID
                                                        : User::PlayerType::VeltraneID;
    if (!call.account.isOnOtherDevice) reply.latestPlayID = reply.veltraneID = call.account.veltraneID;
  });
  server.On([](StandInCall& call, CreateVeltraneIDResponse& reply) {
    // An ID is made once; asking again brings the same one.
    if (call.account.veltraneID.empty()) call.account.veltraneID = "PLAYER0001";
    reply.veltraneID = call.account.veltraneID;
  });
  server.On([](StandInCall& call, VeltraneLoginResponse& reply) {
    reply.userNo = call.account.userNo;
    // Also takes the mark for the market from the tickets, as this login is without the maker's
    // account.
    call.account.LogIn(false);
    reply.charaNo = static_cast<int32_t>(call.account.character.charano);
  });
  server.On([](StandInCall& call, AddVeltraneCharaResponse& reply) {
    // This name calls forth the answer for one that is in use. It returns before anything is
    // created, so the player can try another.
    if (call.fields.at("CHARANAME") == "Taken") {
      call.result = ResultID::SUCCESS_PLAYER_ID_NAME_DUPLICATE;
      return;
    }
    // If there is a character already, it is kept and its number returned, so a repeated call
    // can't overwrite it.
    if (call.account.character.charano == 0) {
      // The looks come first, as CreateCharacter takes the main class from them and dresses by
      // race and sex.
      TakeLooks(call, call.account.character);
      call.account.CreateCharacter();
    }
    reply.charano = call.account.character.charano;
  });
  // Whoever comes next is somebody else: what the device keeps is by the number of the user and that of his link.
  server.On("DeleteCharaDeviceAttachAsync", [](StandInCall& call, Tarvex::Common::O::Response::Response&) {
    // Read before the account is replaced, which would lose it. The step of two leaves a number
    // for the link: 1000 is followed by 1002.
    const int32_t next = call.account.userNo + 2;
    call.account = StandInAccount::New(false);
    call.account.userNo = next;
  });
  server.On([](StandInCall& call, GetVeltraneCharaInfoResponse& reply) {
    *reply.charaBasicInfo = call.account.character;
    *reply.charaDetailInfo = call.account.details;
  });
  server.On([](StandInCall& call, GetCharaInfoResponse& reply) { *reply.charaDetailInfo = call.account.details; });
  server.On([](StandInCall& call, LinkageExpResponse& reply) {
    // Brings the drive itself up to date too, not just the time in the reply.
    reply.requiredToMaxDrive = call.account.RecoverDrive();
    call.account.linkageExp = 0;  // the other game takes it, or players would be warned for ever that it is full
  });
  server.On([](StandInCall& call, ChangeCharaJobResponse&) {
    const int64_t chosen = call.Number("CLASS");
    // Classes keep their levels apart, and the character shows that of the main one. An unknown
    // class makes at() throw before anything has changed.
    call.account.character.level = call.account.details.charaParameter.at(static_cast<std::size_t>(chosen)).level;
    call.account.details.mainClass = call.account.character.classType = static_cast<Character::ClassType>(chosen);
  });
  server.On([](StandInCall& call, GetUserProfileResponse& reply) {
    const StandInAccount& account = call.account;
    *reply.userProfile = {account.comment, account.helperComment, static_cast<BalloonType>(account.balloonType)};
  });
  server.On([](StandInCall& call, EditUserProfileResponse&) {
    call.account.comment = call.fields.at("COMMENT");
    call.account.helperComment = call.fields.at("BALLOONCOMMENT");
    call.account.balloonType = static_cast<int32_t>(call.Number("BALLOONTYPE"));
  });
}

// Adds experience to the main class and tells whether it has risen. From level 1 with nothing, 250
// points pass the mark at 100; level 2 begins there and lasts until 100 + 200 = 300, so 50 are
// still required.
bool StandInAccount::Learn(uint32_t exp) {
  constexpr int ExpPerLevel = 100;
  auto& figures = details.charaParameter.at(static_cast<std::size_t>(details.mainClass));
  const int before = figures.level;
  const auto next = [&] { return figures.startexp + ExpPerLevel * figures.level; };  // where the next level begins
  figures.exp += static_cast<int32_t>(exp);
  while (figures.level < HighestLevel && figures.exp >= next()) {
    // Must come before the level goes up, because next() depends on both: the other way round the
    // new level would begin too late.
    figures.startexp = next();
    ++figures.level;
    figures.hp = static_cast<uint16_t>(figures.hp + 20);
    for (auto* figure : {&figures.strike, &figures.firearm, &figures.technic, &figures.skill, &figures.defence,
                         &figures.reflexes, &figures.mental})
      *figure = static_cast<uint16_t>(*figure + 5);
  }
  const bool isHighest = figures.level >= HighestLevel;
  // At the top further points are dropped, and -1 says that there is no next level.
  if (isHighest) figures.exp = figures.startexp;
  figures.requiredexp = isHighest ? -1 : next() - figures.exp;
  character.level = static_cast<decltype(character.level)>(figures.level);
  const bool hasRisen = figures.level > before;
  // Rising fills up the drive, but more than the limit is left as it is.
  if (hasRisen) details.drive = std::max(details.drive, details.maxdrive);
  return hasRisen;
}
