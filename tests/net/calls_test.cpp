/*
 * Checks what API calls put on the wire: the exact text of their forms, and the names under which
 * they reach the gateways. FormOf() writes a call into a form with a fixed login, and a table
 * compares the result with the full expected string, so a moved, missing or renamed field fails.
 * The names are read from the call itself without writing a form. One of them depends on the
 * global system state, which is why those cases use a fixture.
 */
#include <gmock/gmock.h>

#include "base/text.hpp"
#include "definitions/global.hpp"
#include "model/event_flag.hpp"
#include "net/calls/account.hpp"
#include "net/calls/chips.hpp"
#include "net/calls/community.hpp"
#include "net/calls/events.hpp"
#include "net/calls/items.hpp"
#include "net/calls/quests.hpp"
#include "net/calls/shops.hpp"
#include "net/messages/character.hpp"
#include "net/messages/darker_blast.hpp"
#include "state/global_system.hpp"
#include "support/state_test.hpp"

namespace {
// As it is sent, but for the escapes of brackets and colons.
std::string FormOf(const auto& call) {
  // User 7, device D, version V and token T reappear in the expected strings.
  ApiLogin login{7, "D", "V", "T"};
  ApiForm form(login);
  call.write(form);
  // Only these three escapes are undone, to keep the expected strings readable. Other escaped
  // characters would stay as they are sent.
  return Replace(Replace(Replace(form.Result().Bytes(), "%5B", "["), "%5D", "]"), "%3A", ":");
}
}  // namespace

TEST(Calls, FormsAsTheServerExpectsThem) {
  // There are two orders of the login fields. In the first the token isn't part of the opening and
  // comes later, often at the very end. In the second it stands before the user number.
  const std::string userFirst = "USERNO=7&DEVICE=D&CLIENTVERSION=V&CHARANO=3&";
  const std::string deviceFirst = "DEVICE=D&CLIENTVERSION=V&TOKEN=T&USERNO=7&CHARANO=3&";
  // An empty list adds no field at all, not even an empty one.
  const std::vector<int64_t> none;
  // An absent optional is left out, but a 0 is sent, as SUPPORTUSERNO=0 shows. Lists differ from
  // call to call: TOFRIENDNOS_ counts from 1, EVENTBATTLECHARAID_ from 0. Truth values differ too,
  // True or False for REMATCH but 1 or 0 for ISCORVANTH_. These forms can't be unified without
  // changing what is sent.
  std::pair<std::string, std::string> cases[] = {
      {FormOf(Api::ReceiveQuestOrder(3, 1001, std::nullopt, true)), userFirst + "QUESTNO=1001&REMATCH=True&TOKEN=T"},
      {FormOf(Api::ReceiveQuestOrder(3, 1001, 0, false)),
       userFirst + "QUESTNO=1001&SUPPORTUSERNO=0&REMATCH=False&TOKEN=T"},
      {FormOf(Api::ReliefRequest(3, 9, std::vector<int32_t>{11, 12})),
       userFirst + "TOKEN=T&QUESTNO=9&TOFRIENDNOS_[1]=11&TOFRIENDNOS_[2]=12"},
      {FormOf(Api::ReliefRequest(3, 9, std::nullopt)), userFirst + "TOKEN=T&QUESTNO=9"},
      {FormOf(Api::GetStoryQuestList(3, 2, 5, 6, true)),
       userFirst + "AREANO=5&QUESTNO=6&GETQUESTTYPE=4&GETCOMPLETEINFO=1&GETEVENTTYPE=0&TOKEN=T"},
      {FormOf(Api::GetEventBattleCharaDetail({5, 9})),
       "DEVICE=D&CLIENTVERSION=V&TOKEN=T&USERNO=7&EVENTBATTLECHARAID_[0]=5&EVENTBATTLECHARAID_[1]=9"},
      {FormOf(Api::GetFriendSummaryList(3, FRIEND_LIST_TYPES::GUEST)), userFirst + "TOKEN=T&ONLYGUEST=1"},
      {FormOf(Api::GetMailList(3, std::nullopt)), userFirst + "TOKEN=T"},
      {FormOf(Api::DeleteMailAsync(3, {true, false}, {2, 2}, {50, 51})),
       userFirst + "ISCORVANTH_[1]=1&ISCORVANTH_[2]=0&MAILNO_[1]=50&MAILNO_[2]=51&KIND_[1]=2&KIND_[2]=2&TOKEN=T"},
      {FormOf(Api::RecycleItem(3, 6, none, {2, 1}, {40, 41}, 1)),
       deviceFirst + "PRODUCTID=6&NUM_[1]=2&NUM_[2]=1&ID_[1]=40&ID_[2]=41&ORDERNUM=1"},
      {FormOf(Api::ChangeEventFlag(3, EventFlag::GroupID::Common, 0, {57}, {1})),
       deviceFirst + "GROUPID=0&QUESTNO=0&DIGITS_[1]=57&FLAGS_[1]=1"},
      {FormOf(Api::RecycleShopItemSearch(3, {true, false})), deviceFirst + "SEARCHFLG_[1]=True&SEARCHFLG_[2]=False"},
      {FormOf(Api::ChangeMobilePalette(3, -1, 0, {{1, 4, 80}, {5, 11, 81}}, {})),
       userFirst + "SELECTNO=-1&ASSISTNO=0&SLOT1_4=80&SLOT5_11=81&TOKEN=T"},
      {FormOf(Api::ChangeCharaMySet(3, {{8, 9}, {7}}, {"a", "b"})),
       deviceFirst + "MYSET0_0=8&MYSET0_1=9&MYSET1_0=7&MYSETNAME[0]=a&MYSETNAME[1]=b"},
      {FormOf(Api::GrindChipLevelMax(3, 5, {{12, 2}, {345, 1}})),
       userFirst + "GRINDCHIP=5&LEVELMAXMATERIALCHIP[0]=12:2&LEVELMAXMATERIALCHIP[1]=345:1&TOKEN=T"},
      {FormOf(Api::GiveFoodDarkerBlast(3, 1, {{70, 5}, {71, 6}})),
       deviceFirst + "TYPE=1&ITEMNO_[0]=70&WISHEXP_[0]=5&ITEMNO_[1]=71&WISHEXP_[1]=6"},
      {FormOf(Api::SaveLinkageExpSettings(3, 2,
                                          {{Tarvex::Common::O::Character::ClassType::Ranger, 40},
                                           {Tarvex::Common::O::Character::ClassType::Force, 60}})),
       deviceFirst + "TYPE=2&PERCENT_1=40&PERCENT_2=60"},
      {FormOf(Api::AuthenticateOneTimePassCorvanthLink(77, "i", "p", "o")),
       "USERNO=77&DEVICE=D&CLIENTVERSION=V&TOKEN=T&KESTROMID=i&PASSWORD=p&ONETIMEPASS=o"},
      {FormOf(Api::ChangeDevice("phrase", "", 4)),
       "USERNO=7&DEVICE=D&DEVICENO=4&CLIENTVERSION=V&PASSPHRASE=phrase&TOKEN=T"},
      {FormOf(Api::ChangeDevice("phrase", "ID", 4)),
       "DEVICE=D&DEVICENO=4&CLIENTVERSION=V&PASSPHRASE=phrase&VELTRANEID=ID&TOKEN=T"},
      {FormOf(Api::GetShipList(3)), ""},
      {FormOf(Api::GetCharaList(2)), "USERNO=7&DEVICE=D&CLIENTVERSION=V&TOKEN=T&SHIP=2"},
      {FormOf(Api::RegistPlayerIDName("Ada")), "USERNO=7&DEVICE=D&CLIENTVERSION=V&PLAYERIDNAME=Ada&TOKEN=T"},
      {FormOf(Api::SetPassPhrase("phrase")), "USERNO=7&DEVICE=D&CLIENTVERSION=V&PASSPHRASE=phrase&TOKEN=T"},
      {FormOf(Api::GetSnsState()), "DEVICE=D&CLIENTVERSION=V&TOKEN=T&USERNO=7"},
      {FormOf(Api::GetClientError(3, "C", "M", 12, "E")),
       userFirst + "CLASSNAME=C&METHODNAME=M&LINE=12&ERRORMESSAGE=E&TOKEN=T"},
      {FormOf(Api::DebugResetUser("X")), "DEVICE=X&CLIENTVERSION=V&USERNO=7"},
      {FormOf(Api::GetFriendInfo(3, 9, 1)), userFirst + "FRIENDNO=9&GETTYPE=1&TOKEN=T"},
      {FormOf(Api::ChangeMag(3, 5)), userFirst + "ITEMNO=5&TOKEN=T"},
  };
  // Some calls change the login part itself. ChangeDevice sends the user number only when no
  // Veltrane ID is given, the one-time password goes with user 77 instead of 7, DebugResetUser
  // names device X, and GetShipList sends an empty form.
  for (auto& [sent, expected] : cases) EXPECT_EQ(sent, expected);
}

// Needs the state fixture because AddiAC looks at Global::system.
struct CallNames : StateTest {};

TEST_F(CallNames, SomeGoToOneGatewayForAllCharacters) {
  const auto credit = [](bool isDetached) {
    // Has to be set before the call is built, since the names are chosen from it.
    Global::system->IsiACDetach = isDetached;
    return Api::AddiAC(3, "t", "p", "r").names;
  };
  // Each pair holds the synchronous name and then the asynchronous one, and an empty name means
  // that this way isn't used. The mail calls are synchronous only. A detached AddiAC is the one
  // case here with both.
  std::pair<ApiNames, ApiNames> cases[] = {
      {Api::SendMail(3, false, 9, "s", "b", 0).names, {"SendMail", ""}},
      {Api::DeleteMail(3, {}, {}, {}).names, {"DeleteMail", ""}},
      {Api::GetMailBody(3, false, 1, {}, {}).names, {"GetMailBody", ""}},
      {Api::SaleItemAsync(3, {}, {}).names, {"", "SaleItemAsync"}},
      {credit(false), {"", "AddiAC"}},
      {credit(true), {"AddiACSync", "AddiAC"}},
  };
  for (auto& [names, expected] : cases) EXPECT_EQ(names, expected) << expected.sync << expected.async;
}

TEST(Calls, ANewCharacterIsSentWithAllItsLooks) {
  Tarvex::Common::O::Character::CharaBasicInfo looks;
  looks.charaname = "Ada";
  looks.figure_body = {-3, 0, 12};
  // Values are set here to prove that they are not passed on: the form must carry 0 for them.
  looks.figure_castbody = {5, 5, 5};  // not of a new character
  // The first component isn't sent. X, Y and Z take the second to fourth, so 2, 3 and 4 are
  // expected.
  looks.color_hair2 = {1, 2, 3, 4};
  const std::string form = FormOf(Api::AddVeltraneChara(looks));
  // The appearance makes 114 fields, as AppearanceFields::AddTo() lists them, and four more go
  // with them.
  EXPECT_EQ(Split(form, "&").size(), 4 + 114u);
  // The & on both sides pins whole fields, so FIGURE_CASTBODY_X=0 can't match a longer value.
  // Parts with several fields check their order as well.
  for (auto part :
       {"&CHARANAME=Ada&", "&FIGURE_BODY_X=-3&FIGURE_BODY_Y=0&FIGURE_BODY_Z=12&",
        "&COLOR_HAIR2_X=2&COLOR_HAIR2_Y=3&COLOR_HAIR2_Z=4&", "&FIGURE_CASTBODY_X=0&", "&SELECTTYPE_ACCCESSORY1=0&"})
    EXPECT_THAT(form, testing::HasSubstr(part));
}
