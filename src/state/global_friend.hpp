#pragma once
#include <string>
#include <vector>

#include "definitions/ranking_title.hpp"
#include "model/player/avatar.hpp"
#include "model/player/equipment.hpp"
#include "model/player/status_values.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/friend.hpp"

// The friend or guest who comes along on the next quest.
class GlobalFriend {
 public:
  int Companion = 0;     // how many come along: 0 or 1
  bool IsGests = false;  // a guest, not a friend
  Parameter::Player::Personal Personal{
      .CharacterName = "フレンド", .Nickname = "ニックネーム", .UserNO = 1, .CharacterNO = 1};
  Parameter::Player::Point PointCurrent{.HP = 200, .CP = 100, .DP = 100}, PointMaximum = PointCurrent;
  Parameter::Player::Amass Amass{.Level = 1, .Corran = 1'000'000, .ChipCostMax = 100};
  Parameter::Player::Status Status{100, 100, 100, 100, 100, 100, 100};
  Ref<Parameter::Player::Equipment> Equipment = New<Parameter::Player::Equipment>();  // what is lent is the inventory
  Parameter::Player::Avatar Avatar = InitializeParameterAvatar();

  // From the entry of the list that was chosen.
  uint32_t userno = 0;
  int islocked = 0;
  uint8_t useable = 0;
  int waittime = 0;
  int getfun = 0;  // what it costs
  uint32_t difdateminute = 100;
  std::string vessacomment = "ヴェッサカードコメント";
  RankingTitleDefinition::RankingQuestType RankingTitleType = RankingTitleDefinition::RankingQuestType::None;
  uint32_t RankingTitleNumber = 0;
  uint32_t RankingTitleJoinRankingNumber = 1000;

  // From the player's card.
  std::string friendAttackComment;
  Tarvex::Common::O::Response::BalloonType friendAttackBallonType{};

  bool isFriendRequest = false;  // the player may ask for friendship
  int FriendCount = 0, FriendReceivedFriendRequestCount = 0, SentFriendRequestCount = 0;

  std::vector<Tarvex::Common::O::Friend::FriendSummary> Friends, Guests;  // who could come along

  // Whom the quest counter has chosen; -1 for nobody.
  int nSelectedPlayerUserNo = -1;
  bool bIsGuestPlayerSelected = false;
  Definition::VessaClass nSelectedPlayerVessaClass = Definition::VessaClass::None;

  void Initialize();  // nobody comes along

  void ResetFriendsWaitTime();

 private:
  static Parameter::Player::Avatar InitializeParameterAvatar();
};
