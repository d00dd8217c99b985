#pragma once
#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "net/messages/accept_box.hpp"
#include "net/messages/character.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/collect_file.hpp"
#include "net/messages/companion.hpp"
#include "net/messages/darker_blast.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/leisure.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/mail.hpp"
#include "net/messages/player_shop.hpp"
#include "net/messages/quest_reward.hpp"
#include "net/messages/raid.hpp"
#include "net/messages/ranking_title.hpp"
#include "net/messages/scratch_ticket.hpp"

namespace Tarvex::Common::O::Chip {
struct ChipDiscoverParam;
}
namespace Tarvex::Common::O::Quest {
struct RematchInfo;
}

// What counts for a month: for its events, and for the orders of the season.
struct StandInMonth {
  struct Raid {  // that has been found and isn't over
    uint32_t quest = 0;
    int32_t finder = 0;  // a friend's user number; 0 for the player
    DateTime found;
    int32_t level = 0;  // of the boss
    int64_t hp = -1;    // untouched
    int32_t orders = 0, triggers = 0;
    int64_t damage = 0;
    std::vector<Tarvex::Common::O::Response::UrgentQuestParticipantInfo> helpers;  // whom the player has asked
    FIELDS(Raid, NoBase, quest, finder, found, hp, orders, triggers, damage, helpers, level)
  };
  DateTime month;               // its first day; none before the first call
  bool hadOtherEvents = false;  // than those that come each month
  int32_t raidFights = 0;
  int64_t raidScore = 0;
  DateTime lastRaidFight;
  Raid damageRun{.quest = 3101001};  // the quest of the damage ranking, which is always there
  int64_t bestDamage = -1;           // in one run; negative for none
  Ref<Tarvex::Common::O::Quest::DPSEquipPalette> bestEquipment;  // with which bestDamage was done
  int64_t toldRank = 0;                                          // that the player has seen last
  int64_t survivalScore = 0, bestSurvivalScore = 0;              // of all survival quests; of one
  int32_t survivalRuns = 0;
  std::vector<Tarvex::Common::O::Response::RewardRequestParam> eventRewards;  // that were claimed
  std::vector<int32_t> rankingRewards;  // events whose ranking of the month before has given some
  struct Tower {                        // both of them
    Tarvex::Common::O::Response::TowerEventStatus status =
        Tarvex::Common::O::Response::TowerEventStatus::OnRankingEvent;
    struct Time {
      int32_t block = 0;
      int64_t milliseconds = 0;  // the player's best
      FIELDS(Time, NoBase, block, milliseconds)
    };
    std::vector<Time> times;
    FIELDS(Tower, NoBase, status, times)
  } tower;
  int32_t diceGames = 0;
  int32_t stamps = 0;  // on the card for whoever comes back
  std::vector<int32_t> ordersDone;
  DateTime End() const {
    const DateTime next = month.AddDays(31);
    return next.AddDays(1 - next.Day());
  }
  FIELDS(StandInMonth, NoBase, month, hadOtherEvents, raidFights, raidScore, lastRaidFight, damageRun, bestDamage,
         bestEquipment, toldRank, survivalScore, bestSurvivalScore, survivalRuns, eventRewards, rankingRewards, tower,
         diceGames, stamps, ordersDone)
};

// What the stand-in server remembers of its one player. It is kept as a file to be edited: a level, a full bag, a story
// just before its end. Whoever needs more of it adds members.
struct StandInAccount : StandInMonth {
  StandInMonth lastMonth{.hadOtherEvents = true,  // in which the player has done a little
                         .raidFights = 4,
                         .raidScore = 3976,
                         .bestDamage = 2000};
  std::string veltraneID;  // none before the player has registered
  int32_t userNo = 1001;
  bool isOnOtherDevice = false;  // from which the player may move it
  bool isWithMaker = false;      // came with the maker's account: the clothes that he wears take no place in his pack
  Tarvex::Common::O::Character::CharaBasicInfo character;  // number 0 before it has been created
  Tarvex::Common::O::Character::CharaDetailInfo details;
  uint32_t fun = 1000, ac = 100, plumkinCoin = 10;
  uint32_t sharedAC = 40;  // of these, with the other games of the maker's account; spent last
  uint32_t recoveryPasses = 1, pointPasses = 3, actionPasses = 0, scapeDolls = 1, shopTickets = 0;
  std::vector<std::string> receipts;  // of the store, that were credited
  std::string paidMonth;              // the latest in which the store was paid, as "202612", and how much
  int32_t paidThisMonth = 0;
  int32_t birthYear = 0, birthMonth = 0;  // 0: the player hasn't told
  std::vector<std::string> tutorialFlags;
  std::vector<int64_t> commonEventFlag;                                      // flag n is bit n % 64 of word n / 64
  std::vector<Tarvex::Common::O::Response::StoryEventFlag> storyEventFlags;  // of the other groups
  std::string comment;
  std::vector<Tarvex::Common::O::Friend::FriendSummary> friends, guests;
  struct Rest {  // of somebody who has helped
    int32_t userNo = 0;
    DateTime end;
    static constexpr int Minutes = 15;
    FIELDS(Rest, NoBase, userNo, end)
  };
  std::vector<Rest> rests;
  bool hasEnteredCode = false;         // of somebody who has invited the player
  std::vector<int64_t> inviteRewards;  // that were received
  bool hasEnteredItemCode = false;
  std::vector<int32_t> greetedCompanions;
  struct Friendship {  // with a companion, also while the player is without her chip
    int32_t companion = 0, level = 0, stage = 0, exp = 0;
    FIELDS(Friendship, NoBase, companion, level, stage, exp)
  };
  std::vector<Friendship> friendships;
  std::vector<int32_t> storyBonuses;  // that all medals of an area have brought
  int32_t loginDays = 0;              // on which a bonus was fetched
  DateTime lastBonus;
  // How the classes share what is earned in the other game; empty before somebody has looked.
  std::vector<Tarvex::Common::O::LinkageExp::LinkageExpSetting> expToVeltrane, expToMain;
  std::vector<Tarvex::Common::O::Item::CharaItemCommon> chipDepot, sharedDepot;  // the pack is among the details
  struct Victory {
    uint32_t quest = 0, medals = 0;  // the most that it has brought
    DateTime last = {};
    FIELDS(Victory, NoBase, quest, medals, last)
  };
  std::vector<Victory> victories;
  std::vector<int32_t> untoldRewards;  // by the quests that have brought them
  uint32_t lastStoryQuest = 0;         // that was won, again too: the lobby tells how the story goes on
  uint32_t orderedQuest = 0;           // that has no result yet
  std::vector<Tarvex::Common::O::Item::CharaItemCommon> finds;  // that lie in the quest or raid under way
  int64_t companion = 0;                                        // on the last order, by his user number
  DateTime driveTime, extraDriveTime;                           // up to which drive has come back
  int32_t orderedBlock = 0;                                     // of a tower
  std::vector<Raid> raids;
  uint32_t orderedRaid = 0;
  std::vector<Tarvex::Common::O::Response::UrgentQuestLobbyInfo> endedRaids;  // that the player hasn't heard of
  std::vector<int64_t> triggers{1, 3, 1};                                     // super, absolute, underworld
  uint32_t gachaPoints = 0, scratchTickets = 0, pickupTickets = 1;
  std::vector<uint32_t> rarityTickets;  // for 11, 12 and 13 stars
  struct Drawn {
    int32_t gachaNo = 0, count = 0;
    FIELDS(Drawn, NoBase, gachaNo, count)
  };
  std::vector<Drawn> scratches;
  int64_t raidPoints = 0;
  struct Box {
    int32_t number = 0, stage = 1, drawn = 0;  // of this stage
    int64_t points = 100;                      // of an earlier raid: those of this one are raidPoints
    FIELDS(Box, NoBase, number, stage, drawn, points)
  };
  std::vector<Box> boxes;
  struct PickupChoice {  // master numbers of the chips that come first, and how many of each have come
    std::vector<int64_t> chips;
    std::vector<int32_t> counts;
    FIELDS(PickupChoice, NoBase, chips, counts)
  } pickupChoice;
  std::vector<Tarvex::Common::O::AcceptBox::AcceptBoxParams> acceptBox;
  Tarvex::Common::O::Quest::AutoSellSetting autoSell, tradeSetting;  // what is sold by itself, and given in trades
  std::vector<Tarvex::Common::O::DarkerBlast::DarkerBlastList> darkerBlasts;
  std::vector<Tarvex::Common::O::Pet::PetParam> pets;
  int32_t linkageExp = 0;  // for the other game, that pets have brought
  static constexpr int32_t LinkageExpCap = 10'000;
  Tarvex::Common::O::Leisure::LeisureInfo leisure{.coin = 100, .spTicket = 1};
  DateTime leisureRefill;           // when there are new games
  DateTime digested;                // up to which time mags have got hungry
  std::vector<int32_t> loadedDice;  // that fall next: three of the challenger, three of the player, and so on
  Tarvex::Common::O::Leisure::VidedoDudaResult diceRound;  // number 0 before the first
  int64_t eternalJewels = 20, companionPoints = 0, rareEnemyPoints = 0;
  struct Exchange {  // how often the player has got a product of the exchange shops
    int32_t product = 0, count = 0;
    FIELDS(Exchange, NoBase, product, count)
  };
  struct Letter {
    Tarvex::Common::O::Mail::MailListParam head;
    Tarvex::Common::O::Response::GetMailBody body;
    bool isSent = false;  // by the player
    FIELDS(Letter, NoBase, head, body, isSent)
  };
  std::vector<Letter> letters;
  int64_t lastLetter = 0;  // its number, also when it has been deleted
  std::vector<Tarvex::Common::O::Friend::FriendRequestParam> receivedRequests, sentRequests;  // for friendship
  std::string helperComment;  // beside the comment on the player's card
  int32_t balloonType = 0;
  bool isSocialLinked = false;  // with the account of a social service
  DateTime lastPost;
  std::vector<std::string> posts;
  std::string marketPassword = "1234";
  std::vector<Tarvex::Common::O::Shop::SearchMyShopParam> offers;     // on the market, the player's own too
  std::vector<Tarvex::Common::O::Shop::UserShopSalesLogParam> sales;  // of the player
  int64_t lastOffer = 0;
  struct CounterDay {  // what the player has done at the counters of the lobby since midnight
    DateTime date;
    std::vector<int32_t> expeditions{0, 0, 0};  // by quest
    int32_t sent = 0, searches = 0, meals = 0;
    std::vector<int32_t> ordersDone;
    int32_t marketMisses = 0;  // wrong passwords in a row
    int64_t raidReward = 0;    // what a fight against a raid boss has brought: medicine, or a grinder for want of room
    bool hasHeardOfFriends = false;  // who have taken the character along
    FIELDS(CounterDay, NoBase, date, expeditions, sent, searches, meals, ordersDone, marketMisses, raidReward,
           hasHeardOfFriends)
  } counterDay;
  struct CounterWeek {  // and since Monday
    DateTime monday;
    int32_t victories = 0, draws = 0, chipsGrown = 0, weaponsGrown = 0;
    std::vector<int32_t> ordersDone;
    bool hasSeenOrders = false;
    std::vector<Exchange> exchanges;
    FIELDS(CounterWeek, NoBase, monday, victories, draws, chipsGrown, weaponsGrown, ordersDone, hasSeenOrders,
           exchanges)
  } counterWeek;
  std::vector<std::string> doneOrders;  // since the player has looked at his orders
  int32_t expeditionsToBonus = 3;
  std::vector<Tarvex::Common::O::CollectFile::CollectSheet> collectSheets;
  DateTime lastExtremePass, lastCoinPass;
  struct KnownChip {  // to the dictionary, which has announced it at 2 and was read at 3
    int64_t masterNo = 0;
    int32_t state = 1;
    FIELDS(KnownChip, NoBase, masterNo, state)
  };
  std::vector<KnownChip> knownChips;
  int32_t dictionaryPresents = 0;  // that were received
  int64_t lastGone = 0;            // the highest number of an item that was given away: sets may still name it
  int32_t premiumTime = 0;         // until when the account has premium status, in Unix seconds
  std::vector<Tarvex::Common::O::Response::RankingTitle> titles;  // that the player has earned in rankings
  bool hasNewTitles = false;
  std::optional<int32_t> utcOffset;  // of the local clock at the last call, in minutes
  FIELDS(StandInAccount, StandInMonth, eternalJewels, companionPoints, rareEnemyPoints, titles, hasNewTitles, leisure,
         leisureRefill, digested, diceRound, loadedDice, pets, linkageExp, darkerBlasts, acceptBox, autoSell,
         tradeSetting, veltraneID, userNo, isOnOtherDevice, isWithMaker, character, details, fun, ac, plumkinCoin,
         recoveryPasses, pointPasses, actionPasses, scapeDolls, shopTickets, receipts, paidMonth, paidThisMonth,
         birthYear, birthMonth, tutorialFlags, commonEventFlag, storyEventFlags, comment, friends, guests,
         hasEnteredCode, inviteRewards, loginDays, lastBonus, expToVeltrane, expToMain, chipDepot, sharedDepot,
         victories, untoldRewards, orderedQuest, finds, companion, driveTime, orderedBlock, raids, orderedRaid,
         endedRaids, triggers, gachaPoints, scratchTickets, pickupTickets, rarityTickets, scratches, raidPoints, boxes,
         pickupChoice, letters, receivedRequests, sentRequests, helperComment, balloonType, isSocialLinked, lastPost,
         posts, marketPassword, offers, sales, lastOffer, counterDay, doneOrders, expeditionsToBonus, collectSheets,
         lastExtremePass, lastCoinPass, knownChips, dictionaryPresents, premiumTime, greetedCompanions, extraDriveTime,
         lastGone, lastMonth, counterWeek, friendships, storyBonuses, lastStoryQuest, lastLetter, rests, sharedAC,
         utcOffset, hasEnteredItemCode)

  static StandInAccount New(bool hasCharacter);
  void CreateCharacter();
  void Dress();  // a man in clothes of his own, and a cast in a body
  void MeetFriends();
  void HearFromGuests();  // who agree to become friends a while after they were asked
  // A friend or somebody else whom the player has met.
  const Tarvex::Common::O::Friend::FriendSummary* FindPerson(int64_t userNo) const;
  uint32_t SharedAC() const { return isWithMaker ? std::min(sharedAC, ac) : 0; }
  bool IsPremium() const { return premiumTime > DateTime::Now().ToUnixTime(); }
  // The guided start: at 0 a newcomer has to win the first quest, at 2 to draw, at 3 to equip and at 4 to grind a chip.
  // At 5 it is over.
  int Progress() const;
  // For this evening at least: whoever puts lessons off gets into the lobby, and there his login bonus.
  bool IsTutorialOver() const { return Progress() == 5 || loginDays > 0; }
  void Pass(int stage);  // if the player is there
  bool HasWon(uint32_t quest) const { return std::ranges::count(victories, quest, &Victory::quest) > 0; }
  // Whether it is time for what comes again and again; its next time is told then. A clock that was set back locks
  // nobody out.
  static bool IsDue(DateTime& time, DateTime next);
  // The towers' ranking begins anew with each month, but not before that of last month has paid.
  Tarvex::Common::O::Response::TowerEventStatus TowerStatus() const;
  bool IsLastMonthOver() const { return lastMonth.month < month; }  // unless the clock was set back
  void UpdateGoods();                                               // of an older version
  void Renew();                                                     // what has begun anew by now: before each call
  void LogIn(bool isMakersAccount);
  // As time has passed. Answers how many seconds it takes until all has come back.
  uint32_t RecoverDrive();
  uint32_t RecoverExtraDrive();
  void TellRematch(Tarvex::Common::O::Quest::RematchInfo& info);  // after a quest: whether it can be played again
  bool IsBonusDue() const;                                        // the one of the day, which waits until it is fetched
  static constexpr int HighestLevel = 75;
  bool Learn(uint32_t exp);  // whether the level has risen
  // Puts it into the pack, a stack to those of its kind as far as there is room. What came of it: nothing when it is
  // full. Rewards may exceed the pack's capacity. What the player takes or buys may not: see HasRoomFor.
  std::optional<Tarvex::Common::O::Item::CharaItemCommon> Give(Tarvex::Common::O::Item::CharaItemCommon item);
  int64_t* PurseOf(int64_t masterNo);     // of what isn't kept in the pack; none for goods
  int CountHeld(int64_t masterNo) const;  // of one kind, in a stack
  bool HasRoomFor(const Tarvex::Common::O::Item::CharaItemCommon& item) const;  // for all of it
  bool IsPackOver(bool isChips) const;  // more than it should hold: nobody draws or sends expeditions then
  bool FitPalettes();  // takes out chips that they can't hold any more, from the last one on; whether there were any
  bool IsInUse(int64_t item) const;  // worn, on any palette, or lent
  bool MayWear(const Tarvex::Common::O::Item::CharaItemCommon& clothes) const;
  bool IsToBeSold(const Tarvex::Common::O::Item::CharaItemCommon& goods) const;  // by the player's rules
  // Uses up as many of it. False when there aren't so many: nothing is taken then.
  bool Take(int64_t itemNumber, int count = 1);
  int64_t NewItemNumber() const;
  // Puts something into the accept box. Of money the item says only which.
  void Deliver(const Tarvex::Common::O::Item::CharaItemCommon& goods, int64_t count, const std::string& reason);
  void DeliverFirst();
  Letter& Write(int64_t friendNo, const std::string& subject, const std::string& text);  // 0: not from a friend
  void WriteFirst();
  // With which a player invites others.
  static std::string InviteCodeOf(int32_t userNo);
  void RewardCollections();  // that are full: no sibling game is there to pick up what was found
  int32_t CountNewChips();   // that the dictionary hasn't announced
  int32_t CountDiscoveries(std::vector<Tarvex::Common::O::Chip::ChipDiscoverParam>& categories);  // that it has
  std::vector<Tarvex::Common::O::Response::ConfirmScratchTicketParam> TellRarityTickets() const;
  void AddMag();
  void AddPets();
  void OpenMarket();                                   // with what others offer
  int32_t LinkedUserNo() const { return userNo + 1; }  // of the maker's account to which the character may go
};
