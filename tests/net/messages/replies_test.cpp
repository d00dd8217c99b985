/*
 * Checks how replies turn into records. Small MessagePack maps are built by hand with Text and
 * Map, and Read decodes one straight into a given class, so that a test can look at single
 * members. The Replies tests go through ResponseFromObject, which also picks the class from the
 * name of the call and reports a fault with its text when that fails. Two tests read XML instead,
 * where members travel by name and not by short key.
 */
#include <gmock/gmock.h>

#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip_lab.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/friend_list.hpp"
#include "net/messages/gacha.hpp"
#include "net/messages/item_extras.hpp"
#include "net/messages/item_lab.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/response.hpp"
#include "net/messages/survival.hpp"
#include "records/codec.hpp"

using namespace Tarvex::Common::O;
using Response::ReplyFault;

namespace {

// Small maps as the server sends them. Numbers stand for themselves up to 127.
std::string Text(std::string_view text) { return static_cast<char>(0xa0 + text.size()) + std::string(text); }
std::string Map(std::initializer_list<std::pair<std::string_view, std::string>> entries) {
  // The one-byte heads limit these helpers to 15 entries and 31 letters: a sixteenth entry would
  // make 0x90, the head of an empty list. {{"eq", "\x07"}} becomes 81 a2 65 71 07.
  std::string map(1, static_cast<char>(0x80 + entries.size()));
  // Values go in already encoded. One made from a literal ends at its first zero byte, so "\x00"
  // would add nothing and leave the key without a value.
  for (auto& [key, value] : entries) map += Text(key) + value;
  return map;
}

template <class R>
Ref<R> Read(const std::string& map) {
  auto [record, error] = MessagePack.Read<R>(map);
  EXPECT_EQ(error, "");
  // After a failed read the test goes on with a fresh record, so callers can follow the pointer
  // without a check.
  return record ? record : New<R>();
}

}  // namespace

TEST(Records, KeysFollowTheOrderOfTheMembers) {
  EXPECT_EQ(Read<Friend::FriendListParam>(Map({{"eq", "\x07"}}))->gearmaidID, 7);
  EXPECT_EQ(Read<Response::GetLobbyInfoResponse>(Map({{"cj", "\x07"}}))->rankingRewardCount, 7);

  // A derived record's own members come first.
  auto item = Read<Quest::QuestResultItem>(Map(
      {{"a", "\x03"}, {"d", "\x05"}, {"ag", "\x01"}, {"aj", Map({{"s", "\x09"}})}, {"aj0", Text("WeaponExParams")}}));
  // Keys a to c belong to the derived class, so itemno moves from a, its key in CharaItemCommon,
  // to d, and exparams from ag to aj. The key with the class name moves along, to aj0.
  EXPECT_EQ(item->resultType, Quest::ResultType::AreaMedalBonus);
  EXPECT_EQ(item->itemno, 5);
  EXPECT_EQ(item->corvanthEquipment, 1);
  auto weapon = std::dynamic_pointer_cast<Item::WeaponExParams>(item->exparams);
  ASSERT_TRUE(weapon);
  EXPECT_EQ(weapon->extendlevel, 9);
  auto companion = Read<Friend::FriendSummary>(Map({{"a", "\x07"}, {"i", "\x08"}}));
  // A date arrives as a bare count of ticks.
  EXPECT_EQ(companion->friendallowdate.ticks, 7);
  EXPECT_EQ(companion->userno, 8u);
}

TEST(Records, AMemberMayTravelUnderAWordOfTheLanguage) {
  auto [reply, error] = Xml.Read<Response::GetFriendInfoResponse>(
      "<GetFriendInfoResponse><friend><userno>7</userno></friend></GetFriendInfoResponse>");
  // friend is a keyword of C++, so the member is friend_ while its element has no underscore. An
  // ordinary name such as tarvBillingMode_ keeps its underscore in XML.
  ASSERT_TRUE(reply && reply->friend_) << error;
  EXPECT_EQ(reply->friend_->userno, 7);
}

TEST(Records, TheClassOfAnItemTravelsBesideIt) {
  auto itemOf = [](const char* name) {
    return Read<Response::GachaItemInfo>(Map({{"a", Map({{"a", "\x05"}})}, {"a0", Text(name)}}))->gachaItem;
  };
  EXPECT_EQ(itemOf("CharaItemCommon")->itemno, 5);
  EXPECT_EQ(itemOf("RewardItem")->itemno, 5);
  // In this class key a is the result type and no longer itemno, so the same 5 now reads as
  // ClearTimeBonusNormal.
  auto result = std::dynamic_pointer_cast<Quest::QuestResultItem>(itemOf("QuestResultItem"));
  ASSERT_TRUE(result);
  EXPECT_EQ(result->resultType, Quest::ResultType::ClearTimeBonusNormal);
  // A class of extras is no item. The member stays null, and Read still expects no error.
  EXPECT_EQ(itemOf("ChipExParams"), nullptr);
}

TEST(Records, AClassThatIsNotKnownLeavesTheMemberAsItWasMade) {
  auto unknown = Text("Weapon");
  // An unknown class is passed over without an error, which Read checks. materialItem is set from
  // the start and stays so; the two members below start as null.
  EXPECT_TRUE(Read<Item::WeaponPotentialInfo>(Map({{"c", Map({})}, {"c0", unknown}}))->materialItem);
  EXPECT_FALSE(Read<Item::FriendItemCommon>(Map({{"l", Map({})}, {"l0", Text("WeaponExParams")}}))->exparams);
  EXPECT_FALSE(Read<Quest::AreaSummary>(Map({{"k", Map({})}, {"k0", Text("AreaClearState")}}))->areaClearState);
}

TEST(Records, EveryKindOfExtrasIsKnown) {
  const auto& kinds = Records::InfoOf<Item::CharaItemExParams>().kinds;
  // The loop below would still pass with a kind missing from the list, so the count is checked as
  // well.
  EXPECT_EQ(kinds.size(), 28u);
  for (auto kind : kinds) {
    std::string name(kind().name);
    EXPECT_TRUE(Read<Item::CharaItemCommon>(Map({{"ag", Map({})}, {"ag0", Text(name)}}))->exparams) << name;
  }
}

TEST(Replies, TheNameOfTheCallSelectsTheResponse) {
  // R cannot be deduced from the argument, hence the calls through operator(). A failed ASSERT
  // leaves just the lambda, and the names after it are still tried.
  auto answers = []<class R>(std::string_view api) {
    auto reply = Response::Response::ResponseFromObject(api, Map({}));
    ASSERT_TRUE(reply.response) << api << ": " << reply.error;
    // The static type here is the base, so ClassOf has to find the class of the record itself.
    EXPECT_EQ(Records::ClassOf(*reply.response).name, Records::InfoOf<R>().name) << api;
  };
  answers.operator()<Response::LoginResponse>("LoginForVeltraneData");
  answers.operator()<Response::GetServiceStateResponse>("GetServiceState.php");
  answers.operator()<Response::GrindChipResponse>("GrindChipLevelMaxAsync");
  answers.operator()<Response::ReceiveSBattleRankingRewardResponse>("ChangeCharaMySet");
  // This call is answered by the plain base class.
  answers.operator()<Response::Response>("CheckMainUrgencyQuestMail");
}

TEST(Replies, HeaderAndBody) {
  auto reply = Response::Response::ResponseFromObject("GetTutorialPalette",
                                                      Map({{"head", Map({{"a", Text("000")}, {"e", "\x01"}})},
                                                           {"b", Map({{"a", "\x05"}})},
                                                           {"b0", Text("RewardItem")}}));
  ASSERT_TRUE(reply.response) << reply.error;
  EXPECT_EQ(reply.response->Header->ResultCode, "000");
  EXPECT_EQ(reply.response->Header->tarvBillingMode_, Response::TarvBillingMode::Enable);
  // This cast is not checked at run time. It relies on the name of the call having selected this
  // very class.
  EXPECT_EQ(std::static_pointer_cast<Response::GetTutorialPaletteResponse>(reply.response)->weapon->itemno, 5);
}

TEST(Replies, EveryFaultIsTold) {
  struct {
    std::string api, body;
    ReplyFault fault;
    std::string error;
  } cases[] = {
      {"Login", "", ReplyFault::NoMap, "the reply is no map"},
      {"Login", "\x05", ReplyFault::NoMap, "the reply is no map"},
      {"CheckVersion", Map({}), ReplyFault::UnknownApi, "no response answers CheckVersion"},
      {"login", Map({}), ReplyFault::UnknownApi, "no response answers login"},
      {"Login", Map({{"head", Map({{"a", "\x05"}})}}), ReplyFault::Malformed,
       "LoginResponse.Header.ResultCode: expected text"},
  };
  // Names are matched with their case: Login is known, login is not. The path in an error starts
  // at the selected class and uses the names of members, so the keys head and a show up as
  // Header.ResultCode.
  for (auto& c : cases) {
    auto reply = Response::Response::ResponseFromObject(c.api, c.body);
    EXPECT_EQ(reply.response, nullptr);
    EXPECT_EQ(reply.fault, c.fault);
    EXPECT_EQ(reply.error, c.error);
  }
}

TEST(Replies, TheServiceHostAnswersInXml) {
  auto [result, error] = Xml.Read<Result>(R"(<?xml version="1.0"?>
<Result xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">
  <succeeded>true</succeeded>
  <response xsi:type="GetServiceStateResponse">
    <Header><ResultCode>000</ResultCode><tarvBillingMode_>Enable</tarvBillingMode_></Header>
    <veltraneServiceState>true</veltraneServiceState>
  </response>
</Result>)");
  ASSERT_TRUE(result) << error;
  // xsi:type names the class here, as b0 does beside b in MessagePack. The enumeration comes as
  // the word Enable, where MessagePack carries 1.
  auto state = std::dynamic_pointer_cast<Response::GetServiceStateResponse>(result->response);
  ASSERT_TRUE(state);
  EXPECT_TRUE(state->veltraneServiceState);
  EXPECT_EQ(state->Header->tarvBillingMode_, Response::TarvBillingMode::Enable);
}
