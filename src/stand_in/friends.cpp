/*
 * Plays the people around the player. They stand in two lists of the account, friends and guests,
 * and move between them as requests are accepted or friends released. MeetFriends fills the lists,
 * and Befriend carries a guest over, either when the player accepts a request or when
 * HearFromGuests finds that a sent one has waited long enough. No timer runs for that: the
 * handlers that list friends or sent requests ask for the answers first. Lookups give iterators or
 * pointers into the lists, which may no longer hold once someone is moved.
 */
#include <algorithm>
#include <array>
#include <tuple>

#include "base/number.hpp"
#include "base/text.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/item_extras.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;

namespace {
// Gives end() for a guest or a stranger, and callers use that as the test for being a friend.
std::vector<Friend::FriendSummary>::iterator Find(StandInAccount& account, int64_t userNo) {
  return std::ranges::find(account.friends, userNo, &Friend::FriendSummary::userno);
}
// Friends are built like the player: the client certainly has those parts. Hair and colours are their own.
Ref<Character::CharaBasicInfo> LooksOf(const Friend::FriendSummary& friend_, const StandInAccount& account) {
  // A copy, so the changes below don't touch the player's own character. Race isn't replaced,
  // which fits MeetFriends giving everyone the player's race.
  auto looks = New<Character::CharaBasicInfo>(account.character);
  looks->charano = friend_.charano;
  looks->charaname = friend_.charaname;
  looks->classType = friend_.classType;
  looks->level = friend_.level;
  looks->sextype = friend_.sextype;
  // Who was made in the game has places on the colour picker, and another hue there.
  const auto kind = static_cast<std::size_t>(friend_.userno % 5);
  constexpr uint16_t hairs[][3]{{235, 195, 100}, {50, 45, 60}, {170, 65, 40}, {150, 160, 190}, {95, 60, 120}},
      clothes[][3]{{185, 60, 60}, {60, 130, 85}, {120, 75, 165}, {205, 145, 45}, {40, 125, 145}};
  // A part above 255 can't be a plain colour, so it marks a place on the picker. There r alone
  // moves, by 10000 to 50000 depending on the person, and wraps at 60000: 55000 with kind 0
  // becomes 5000. Plain colours are replaced by the person's row in the table. The sum is made in
  // std::size_t, so it doesn't overflow 16 bits before the remainder is taken.
  const auto recolour = [kind](auto& color, auto& own) {
    if (std::max({color.r, color.g, color.b}) > 255)
      color.r = static_cast<uint16_t>((color.r + 10000 * (1 + kind)) % 60000);
    else
      std::tie(color.r, color.g, color.b) = std::tuple{own[kind][0], own[kind][1], own[kind][2]};
  };
  recolour(looks->color_hair, hairs);
  recolour(looks->color_costume, clothes);
  recolour(looks->color_main, clothes);
  return looks;
}
// Everything but the level is the player's own. The account must already have a first set of
// parameters, as at(0) throws on an empty list.
Ref<Character::CharaParameter> FiguresOf(const Friend::FriendSummary& friend_, const StandInAccount& account) {
  auto figures = New<Character::CharaParameter>(account.details.charaParameter.at(0));
  figures->level = friend_.level;
  return figures;
}

// What others learn of an item.
Ref<Item::FriendItemCommon> Lend(const Item::CharaItemCommon& own) {
  auto lent = New<Item::FriendItemCommon>();
  lent->masterno = own.masterno;
  lent->rarity = own.rarity;
  lent->icon = own.icon;
  lent->flagjob = own.flagjob;
  lent->param0 = own.param0;
  lent->param1 = own.param1;
  lent->param2 = own.param2;
  lent->param3 = own.param3;
  lent->param4 = own.param4;
  // Both casts give null for an item without extras or with extras of another kind, and exparams
  // then stays as New made it. A field added to the chip or weapon extras has to be copied here
  // too before others can see it.
  if (const auto* chip = dynamic_cast<const Item::ChipExParams*>(own.exparams.get())) {
    auto extras = New<Item::FriendChipExParams>();
    extras->cost = chip->cost;
    extras->maxlevel = chip->maxlevel;
    extras->abilityid = chip->abilityid;
    extras->element = chip->element;
    extras->elementbase = chip->elementbase;
    extras->hpbase = chip->hpbase;
    extras->cpbase = chip->cpbase;
    extras->leveluptable = chip->leveluptable;
    extras->paramuptable = chip->paramuptable;
    extras->elementgrowth = chip->elementgrowth;
    extras->hpgrowth = chip->hpgrowth;
    extras->tpgrowth = chip->tpgrowth;
    extras->gearmaidID = chip->gearmaidID;
    extras->chipSlotNum = chip->chipSlotNum;
    extras->awakeningParamUpTable = chip->awakeningParamUpTable;
    extras->boostSkill = chip->boostSkill;
    extras->chipAwakening = chip->chipAwakening;
    extras->limitEffect = chip->limitEffect;
    lent->exparams = Ref<Item::FriendItemExParams>(extras);
  }
  if (const auto* weapon = dynamic_cast<const Item::WeaponExParams*>(own.exparams.get())) {
    auto extras = New<Item::FriendWeaponExParams>();
    extras->minstrike = weapon->minstrike;
    extras->maxstrike = weapon->maxstrike;
    extras->minfirearm = weapon->minfirearm;
    extras->maxfirearm = weapon->maxfirearm;
    extras->mintechnic = weapon->mintechnic;
    extras->maxtechnic = weapon->maxtechnic;
    extras->attribute = weapon->attribute;
    lent->exparams = Ref<Item::FriendItemExParams>(extras);
  }
  return lent;
}

// Copies the part that summary and request have in common, through their base, and stamps the
// present time. HearFromGuests counts its wait from that stamp.
Friend::FriendRequestParam RequestOf(const Friend::FriendSummary& person) {
  Friend::FriendRequestParam request;
  static_cast<Friend::FriendBase&>(request) = person;
  request.requestDate = DateTime::Now();
  return request;
}
// Tells whether there was anything to remove, which cancelling a request uses as its test.
bool Drop(std::vector<Friend::FriendRequestParam>& requests, int64_t userNo) {
  return std::erase_if(requests, [=](auto& request) { return request.userno == userNo; }) > 0;
}
bool Has(const std::vector<Friend::FriendRequestParam>& requests, int64_t userNo) {
  return std::ranges::count(requests, userNo, &Friend::FriendBase::userno) > 0;
}
// False: there is no such guest, or the list of friends is full.
bool Befriend(StandInAccount& account, int64_t userNo) {
  constexpr std::size_t most = 50;
  const auto person = std::ranges::find(account.guests, userNo, &Friend::FriendSummary::userno);
  if (person == account.guests.end() || account.friends.size() >= most) return false;
  // The date is set before the copy, so that the friend carries it, and the guest is erased last,
  // because erasing ends the iterator. Requests are left alone here; the callers drop them.
  person->friendallowdate = DateTime::Now();
  account.friends.push_back(*person);
  account.guests.erase(person);
  return true;
}
}  // namespace

void StandInAccount::HearFromGuests() {
  constexpr int wait = 60;  // seconds
  // A request sent at 12:00:00 is answered from 12:01:00 on. The predicate may change the other
  // lists, but not sentRequests, which is being walked.
  std::erase_if(sentRequests, [this](auto& request) {
    const int64_t userNo = request.userno;
    DateTime answer = request.requestDate.AddSeconds(wait);
    // The order counts: Befriend moves the guest, so it must not run before the answer is due. If
    // it refuses, as with a full list, the request stays and is tried again at the next call.
    if (!IsDue(answer, DateTime::Now().AddSeconds(wait)) || !Befriend(*this, userNo)) return false;
    Drop(receivedRequests, userNo);
    Write(userNo, "Friends", "Thank you for asking! Take me along whenever you like.");
    return true;
  });
}

// Looks through friends and then guests, and gives null for a stranger. The pointer leads into the
// list itself, so use it before anyone is moved.
const Friend::FriendSummary* StandInAccount::FindPerson(int64_t userNo) const {
  for (auto* people : {&friends, &guests})
    for (auto& person : *people)
      if (person.userno == userNo) return &person;
  return nullptr;
}

void StandInAccount::MeetFriends() {
  // What a person leaves out falls back to these values: an empty name means that no weapon or
  // chip is lent, and a null in linked means no further chip.
  constexpr struct {
    const char *name, *comment;
    Character::ClassType type;
    int16_t level;
    const char *weapon = "", *chip = "";  // that they lend
    int chipLevel = 1;
    std::array<const char*, 2> linked{};  // to this chip
    bool isMan = false;
  } people[]{
      {"Grace", "Always first at the gate.", Character::ClassType::Hunter, 12, "Grey Blade", "Ember", 12},
      {"Charles",
       "Bring your own gears.",
       Character::ClassType::Ranger,
       30,
       "Long Rifle",
       "Relay",
       20,
       {"Zonde"},
       true},
      {"Mary", "Ask me about the stars.", Character::ClassType::Force, 55, "Ash Rod", "Scale", 30, {"Foie", "Ember"}},
      {"Katherine", "New here, be gentle.", Character::ClassType::Hunter, 3},
      {"Joan", "Looking for company.", Character::ClassType::Ranger, 20, "Yew Bow", "Gloom", 15, {"Night"}}};
  constexpr std::size_t firstFriends = 3;
  for (auto& [name, comment, type, level, weapon, chip, chipLevel, linked, isMan] : people) {
    // The first three become friends and the others guests. This counts on both lists being empty
    // at the start.
    auto& met = (friends.size() < firstFriends ? friends : guests).emplace_back();
    // The new entry is already counted, so the numbers run from userNo + 101 to userNo + 105, and
    // no two persons share one.
    met.userno = userNo + 100 + static_cast<int32_t>(friends.size() + guests.size());
    met.charano = 1;
    met.charaname = met.playeridname = name;
    met.vessacomment = comment;
    met.classType = type;
    met.level = level;
    met.racetype = character.racetype;
    met.sextype = isMan ? Character::SexType::Male : Character::SexType::Female;
    met.boostedChip = *chip ? Lend(MakeChip(chip, chipLevel)) : ::New<Item::FriendItemCommon>();
    met.weapon = *weapon ? Lend(MakeWeapon(weapon)) : ::New<Item::FriendItemCommon>();
    // Linked chips have half the level of the main one: 30 gives 15.
    for (const char* child : linked)
      if (child) met.childrenChips.push_back(*Lend(MakeChip(child, chipLevel / 2)));
    met.useable = 1;
    met.getfun = 10;
  }
  // The last guest has already asked to be a friend, so there is a request to answer from the
  // start.
  receivedRequests = {RequestOf(guests.back())};
}

// Checks the chosen companion and notes him for the quest. Nothing is recorded if the call has
// already failed or the companion is refused; 0 stands for going without one.
void StandInCall::Depart() {
  const int64_t companion = Optional("SUPPORTUSERNO");
  // Inside this class a plain Find would name the member that looks up items; the :: reaches the
  // function above.
  const auto friend_ = ::Find(account, companion);
  const bool isFriend = friend_ != account.friends.end();
  if (result != 0) return;
  // A friend who isn't useable is refused, except in a rematch. REMATCH is read for such a friend
  // alone, and at() throws if the field is absent.
  if (isFriend && friend_->useable == 0 && fields.at("REMATCH") != "True")
    result = ResultID::FAILED_SUPPORT_USER_ILLEGAL;
  else if (companion != 0 && !account.FindPerson(companion))
    result = ResultID::FAILED_SUPPORT_USER_MISSING;
  if (result != 0) return;
  account.companion = companion;
  // Guests need no rest, so what follows is for friends.
  if (!isFriend) return;
  // An older rest goes first, so that a friend has one entry and his time starts again.
  std::erase_if(account.rests, [=](auto& rest) { return rest.userNo == companion; });
  account.rests.push_back({friend_->userno, DateTime::Now().AddSeconds(60 * StandInAccount::Rest::Minutes)});
}

void AnswerFriends(StandIn& server) {
  server.On([](StandInCall& call, GetFriendSummaryListResponse& reply) {
    call.account.HearFromGuests();
    // With ONLYGUEST set, the friends are left out of the reply; the guests are sent either way.
    if (call.Number("ONLYGUEST") == 0) reply.friends = call.account.friends;
    reply.guests = call.account.guests;
  });
  server.On([](StandInCall& call, GetSupportUserInfoResponse& reply) {
    StandInAccount& account = call.account;
    const auto* found = account.FindPerson(call.Number("SUPPORTUSERNO"));
    if (!found) {
      call.result = ResultID::FAILED_SUPPORT_USER_MISSING;
      return;
    }
    reply.supportUser->chara = LooksOf(*found, account);
    reply.supportUser->charaParameter = FiguresOf(*found, account);
    // Guests can be asked about here as well, so the reply has to say which of the two this person
    // is.
    reply.supportUser->isFriend = Find(account, found->userno) != account.friends.end();
    reply.supportUser->friendCount = static_cast<int32_t>(account.friends.size());
  });
  server.On([](StandInCall& call, GetFriendInfoResponse& reply) {
    StandInAccount& account = call.account;
    // Unlike the handler for support users, this one treats a guest as not found.
    const auto found = Find(account, call.Number("FRIENDNO"));
    if (found == account.friends.end()) {
      call.result = ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO;
      return;
    }
    auto& card = *reply.friend_;
    card.userno = found->userno;
    card.playeridname = found->playeridname;
    card.chara = LooksOf(*found, account);
    card.charaParameter = FiguresOf(*found, account);
    card.difdateminute = found->difdateminute;
    card.vessacomment = found->vessacomment;
    card.friendAllowDate = found->friendallowdate;
    card.useable = found->useable;
    card.waittime = found->waittime;
  });
  server.On([](StandInCall& call, ReleaseFriendResponse&) {
    const auto released = Find(call.account, call.Number("RELEASEFRIENDNO"));
    if (released == call.account.friends.end()) {
      call.result = ResultID::FAILED_COMMUNITY_CANNOT_FRIENDS_RELEASE;
      return;
    }
    // Copied before the erase, which ends the iterator. As a guest the person can be asked again,
    // and Befriend then sets a new date.
    call.account.guests.push_back(*released);
    call.account.friends.erase(released);
  });
  server.On([](StandInCall& call, GetFriendRequestListForMeResponse& reply) {
    reply.friendRequestParams = call.account.receivedRequests;
  });
  server.On([](StandInCall& call, GetFriendRequestListResponse& reply) {
    call.account.HearFromGuests();
    reply.friendRequestParams = call.account.sentRequests;
  });
  server.On([](StandInCall& call, SearchVessaResponse& reply) {
    const StandInAccount& account = call.account;
    // The address of the list tells which one is being walked, and so whether the person found is
    // a friend.
    for (auto* people : {&account.friends, &account.guests})
      for (auto& person : *people) {
        if (!Contains(person.charaname, call.fields.at("TEXT"))) continue;
        auto& found = reply.searchVessaListParams.emplace_back();
        static_cast<Friend::FriendBase&>(found) = person;
        found.mobilefriendflg = people == &account.friends;
        found.requestFlg = Has(account.sentRequests, person.userno);
        found.responseFlg = Has(account.receivedRequests, person.userno);
      }
  });
  server.On([](StandInCall& call, FriendRequestResponse&) {
    StandInAccount& account = call.account;
    const auto* person = account.FindPerson(call.Number("TOUSERNO"));
    // Each test rules out one way of having the same person twice, so a request is added for a
    // guest with none open in either direction. A sent request that is due but not yet collected
    // still counts as open.
    if (!person)
      call.result = ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO;
    else if (Find(account, person->userno) != account.friends.end())
      call.result = ResultID::FAILED_COMMUNITY_FRIENDS_ALREADY_FRIEND;
    else if (Has(account.sentRequests, person->userno))
      call.result = ResultID::FAILED_COMMUNITY_FRIENDS_ALREADY_REQUEST;
    else if (Has(account.receivedRequests, person->userno))
      call.result = ResultID::FAILED_COMMUNITY_FRIENDS_ALREADY_REQUEST_FOR_ME;
    else
      account.sentRequests.push_back(RequestOf(*person));
  });
  server.On([](StandInCall& call, CancelFriendRequestResponse&) {
    if (!Drop(call.account.sentRequests, call.Number("TOUSERNO")))
      call.result = ResultID::FAILED_COMMUNITY_CANNOT_CANCEL_REQUEST;
  });
  server.On([](StandInCall& call, FriendRequestReplyResponse&) {
    StandInAccount& account = call.account;
    const int64_t userNo = call.Number("TOUSERNO");
    const bool isAccepted = call.Number("ACCEPTFLAG") != 0;
    if (!Has(account.receivedRequests, userNo))
      call.result = ResultID::FAILED_COMMUNITY_FRIENDS_NOT_REQUEST;
    else if (isAccepted && !Befriend(account, userNo))
      call.result = ResultID::FAILED_COMMUNITY_FRIENDS_MAX_MYSELF;
    if (call.result != 0) return;
    Drop(account.receivedRequests, userNo);
    // A request of the player's own to the same person has to go too: HearFromGuests would no
    // longer find a guest for it and would keep it for good.
    if (isAccepted) Drop(account.sentRequests, userNo);
  });
  server.On([](StandInCall& call, GetFriendCharaBasicInfoListResponse& reply) {
    // Unknown or unreadable numbers are passed over, so the reply can be shorter than the list
    // asked for.
    for (auto& number : call.List("REQUSERNO"))
      if (const auto* person = call.account.FindPerson(TryParse<int64_t>(number).value_or(0)))
        reply.friendCharaBasicInfos.push_back(*LooksOf(*person, call.account));
  });
}
