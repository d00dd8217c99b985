/*
 * Grinds weapons through the screens as a player would, by pressing buttons and reading texts,
 * then compares what the game holds with what the server's account holds. A test prepares the
 * server's pack, opens LobbyItemLabScene and follows its pages: the list, then a step, the choice
 * of material or a potential. Handlers set with server.On shape a reply, and server.fault cuts a
 * call off. One test leaves the pages aside and checks the arithmetic of GammaGrind by itself.
 */
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/item/words.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/item_lab.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/item_lab/gamma_grind.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using namespace Tarvex::Common::O::Response;
using Fault = StandIn::Fault;
using Weapon = Parameter::Item::Weapon::BaseData;
using State = Parameter::Item::Weapon::Dynamic;
using testing::ElementsAre;

// Two Bell Wands are gamma weapons and lead the list; an Oak Blade that the player wears follows.
struct ForgeTest : LobbyScreen {
  // The wands take places 0 and 1, so the blade is at 2 as long as the list has its first order.
  static constexpr const char* Blade = "ButtonItem2";

  // Searches the server's pack, not the game's, and takes the first match: of the two Bell Wands
  // it gives the one that comes first there. 0 means that there is none.
  int64_t Find(const std::string& name) {
    for (auto& item : server.account.details.itemsInPack)
      if (ItemSerializer::CommonData::CommonDataConverter(item)->Name == name) return item.itemno;
    return 0;
  }
  // The pack holds a weapon's state packed in words, so it is unpacked, changed and packed again.
  // With an unknown number the callback isn't called and nothing changes. The game's own copy is
  // not touched.
  void Change(int64_t number, const std::function<void(State&)>& change) {
    for (auto& item : server.account.details.itemsInPack) {
      if (item.itemno != number) continue;
      State state;
      ItemSerializer::ReadWords(item, state);
      change(state);
      ItemSerializer::WriteWords(state, item);
    }
  }
  // Reads by way of Change: the callback only copies the state out, and the same state is written
  // back. An unknown number gives a default State.
  State OnServer(int64_t number) {
    State state;
    Change(number, [&](State& found) { state = found; });
    return state;
  }
  // The weapon as the game holds it, the counterpart of OnServer. It is null when the item isn't a
  // weapon or has been used up, which a test below relies on.
  Ref<Weapon> Own(int64_t number) { return std::dynamic_pointer_cast<Weapon>(Global::item->Item(number)); }
  int Tools(ForgeTool tool) { return ForgeItems::CountHeld(MasterNoOf(tool)); }

  // Closes the show early and waits for the result. A test that wants the show to run out waits
  // longer instead.
  void EndShow() {
    driver.Press("UICloseButton");
    driver.Wait(2);
  }
};

TEST_F(ForgeTest, GrindsForExactlyThePriceAndOnlyOnce) {
  // One Corran too few must be refused before anything reaches the server; the exact price must be
  // enough.
  const int64_t blade = Find("Oak Blade"), price = 100;
  for (int64_t held : {price - 1, price}) {
    server.account.details.corran = held;
    Open("LobbyItemLabScene");
    // The game's purse is set after Open, so that nothing loaded on the way in can replace the
    // amount.
    Global::player->Amass.Corran = held;
    driver.Press(Blade);
    driver.Expect("Grinders needed: 1");
    driver.Expect("You have 30");
    driver.Press("UIDecisionButton");
    if (held < price) {
      driver.Expect("enough Corran");
      driver.Press("UIDialogCloseButton");
      EXPECT_EQ(Calls("GrindItemAsync"), 0);
      continue;
    }
    // This goes straight to the scene and not through the driver. The call count of 1 at the end
    // shows that it starts no second step.
    Scene::Message("UIDecisionButton");  // once more
    driver.Expect("Oak Blade＋1");
    driver.Press("UIDialogCloseButton");
    // The page stays open for the next step, but the purse is now empty, so the next decision is
    // refused without a call.
    driver.Expect("Grinding: 1 → 2");
    driver.Press("UIDecisionButton");  // the next step
    driver.Expect("enough Corran");
    driver.Press("UIDialogCloseButton");
  }
  EXPECT_EQ(Calls("GrindItemAsync"), 1);
  EXPECT_EQ(Own(blade)->Dynamic.Grind, 1);
  EXPECT_EQ(Tools(ForgeTool::Grinder), 29);
  ExpectSame();
}

TEST_F(ForgeTest, AStepWhoseReplyWasLostIsNotDoneTwice) {
  const int64_t blade = Find("Oak Blade");
  // std::exchange returns the old value: false for the first GrindItemAsync, which is cut off, and
  // true from then on, so the second try gets through. Calls of other names stop at the first
  // condition and don't use up the one fault. The lambda is mutable because it keeps isCut itself.
  server.fault = [isCut = false](auto& name) mutable {
    return name != "GrindItemAsync" || std::exchange(isCut, true) ? Fault::None : Fault::CutOff;
  };
  Open("LobbyItemLabScene");
  driver.Press(Blade);
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Expect("Oak Blade＋1");
  driver.Press("UIDialogCloseButton");
  // One level, although the step was asked for twice.
  EXPECT_EQ(Own(blade)->Dynamic.Grind, 1);
  ExpectSame();
}

struct ForgeErrorTest : ForgeTest, testing::WithParamInterface<int> {};
// With 0 the call carries none of the two refusals, so there the Lost result alone has to lead to
// the title.
INSTANTIATE_TEST_SUITE_P(OrALostItem, ForgeErrorTest,
                         testing::Values(ResultID::FAILED_TOKEN_MISMATCH, ResultID::FAILED_VELTRANE_MAINTENANCE, 0));

TEST_P(ForgeErrorTest, LeadsToTheTitle) {
  server.On([](StandInCall& call, GrindItemResponse& reply) {
    call.result = GetParam();
    reply.grindResult = GrindResult::Lost;
  });
  Open("LobbyItemLabScene");
  driver.Press(Blade);
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

// A further press there would grind a step further than the player thinks.
TEST_F(ForgeTest, NobodyStaysWhenHisCharacterCannotBeReloaded) {
  // The way out depends on the reason: the first failure still allows the lobby, the second leads
  // back to the title.
  for (const auto& [failure, next] : {std::pair(ResultID::FAILED_ITEM_OP_ALRAEDY_MAX, "LobbyScene"),
                                      std::pair(ResultID::FAILED_CORVANTH_LOGIN_NOW, "TitleScene")}) {
    Open("LobbyItemLabScene");
    driver.Press(Blade);
    // The code is copied into the handler, which therefore stays valid after this round of the
    // loop has ended.
    server.On([result = failure](StandInCall& call, GetVeltraneCharaInfoResponse&) { call.result = result; });
    driver.Press("UIDecisionButton");
    driver.Press("UIDialogCloseButton");
    driver.Expect(next);
  }
}

TEST_F(ForgeTest, TheLobbyFetchesWhatCouldNotBeReloaded) {
  bool isBroken = true;
  // The handler sees isBroken by reference and builds the reply from the account as it is at that
  // moment. Once the flag is cleared, the same handler delivers the ground weapon.
  server.On([&](StandInCall& call, GetVeltraneCharaInfoResponse& reply) {
    if (isBroken) call.result = ResultID::FAILED_ITEM_OP_ALRAEDY_MAX;
    reply.charaDetailInfo = New<Tarvex::Common::O::Character::CharaDetailInfo>(call.account.details);
  });
  Open("LobbyItemLabScene");
  Global::system->IsCommunication = true;
  driver.Press(Blade);
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogCloseButton");
  // The reload after the grind has failed by now; the next one, on the way into the lobby, may
  // succeed.
  isBroken = false;
  driver.Expect("UIGotoMailButton");
  ExpectSame();
}

TEST_F(ForgeTest, HelpIsUsedUpAndTheHighestLevelEndsIt) {
  const int64_t blade = Find("Oak Blade");
  Change(blade, [](State& state) { state.Grind = 3; });
  Open("LobbyItemLabScene");
  driver.Press(Blade);
  driver.Press("01_OptionButton");
  driver.Press("OptionButton_1");
  driver.Expect("Better chance: Steady Oil");
  driver.Press("01_OptionButton");
  driver.Press("OptionButton_2");
  // Two levels in one step, from 3 to 5, where a plain step gains one.
  driver.Expect("Grinding: 3 → 5");
  driver.Press("UIDecisionButton");
  driver.Expect("Oak Blade＋5");
  driver.Press("UIDialogCloseButton");
  // The last Leap Stone has been used up, so the choice falls back to Nothing and the list no
  // longer offers the stone.
  driver.Expect("Better chance: Nothing");
  EXPECT_EQ(Tools(ForgeTool::LeapStone), 0);
  EXPECT_EQ(Tools(ForgeTool::SteadyOil), 3);
  driver.Press("01_OptionButton");
  driver.ExpectGone("Leap Stone");
  driver.Press("UIReturnButton");

  // Lifts the blade to level 10 in the server's pack during the call, which spares the steps in
  // between. Back in the list, it can no longer be pressed.
  server.On([&](StandInCall&, GrindItemResponse&) { Change(blade, [](State& state) { state.Grind = 10; }); });
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Choose what you want to grind");
  EXPECT_ANY_THROW(driver.Press(Blade));
}

TEST_F(ForgeTest, AGammaWeaponTakesInAnother) {
  const int64_t wand = Find("Bell Wand"), blade = Find("Grey Blade");
  // The level makes the blade recognisable later, when the question before the second grind names
  // it as Grey Blade+1.
  Change(blade, [](State& state) { state.Grind = 1; });
  Open("LobbyItemLabScene");
  const int64_t corran = Global::player->Amass.Corran;
  driver.Press("ButtonItem0");
  // The weapon that is being ground doesn't appear among its own material, so the other wand has
  // moved up to place 0.
  driver.Press("ButtonItem0");  // the other wand
  driver.Expect("Grinding: 0 → 5");
  driver.Press("UIDecisionButton");
  driver.Expect("These weapons will be gone");
  driver.Press("UIDialogYesButton");
  driver.Expect("Highest: 30 → 31");
  driver.Press("01_Support");
  driver.Press("OptionButton_1");
  // The support adds three levels to the five that the material alone would give.
  driver.Expect("Grinding: 0 → 8");
  driver.Press("UIDecisionButton");
  driver.Expect("It will be yours for good");
  driver.Press("UIDialogYesButton");
  EndShow();
  driver.Expect("A great success!");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Choose what you want to grind");
  EXPECT_EQ(Own(wand)->Dynamic.Grind, 8);
  // Compared with the server's figure instead of a fixed number, as a great success may count for
  // more than the page promised.
  EXPECT_EQ(Own(wand)->Dynamic.GammaFullExp, OnServer(wand).GammaFullExp);
  EXPECT_EQ(corran - Global::player->Amass.Corran, 1300);
  EXPECT_EQ(Tools(ForgeTool::BrightPolish), 1);
  ExpectSame();

  driver.Press("ButtonItem0");  // the second time it is the player's, and the material worth nothing
  driver.Press("ButtonItem0");
  driver.Press("UIDecisionButton");
  driver.Expect("Grey Blade+1");
  driver.Press("UIDialogYesButton");
  // This press follows the question about the material directly: the wand already belongs to the
  // player, so no second question comes between.
  driver.Press("UIDecisionButton");
  driver.Wait(8);  // the show ends by itself
  driver.Press("UIDialogCloseButton");
  driver.Expect("Choose what you want to grind");
  EXPECT_FALSE(Own(blade));
  ExpectSame();
}

TEST_F(ForgeTest, AwakensAPotentialAtEachLimit) {
  const int64_t wand = Find("Bell Wand");
  // 995 is just below the 1000 at which the tests further down find the wand full, so one more
  // weapon fills it. Ownership is set beforehand to keep that question away.
  Change(wand, [](State& state) {
    state.GammaFullExp = 995;
    state.IsOwnerShip = true;
  });
  auto& pack = server.account.details.itemsInPack;
  // The pack must already hold these stones, because the found entry is used without a check.
  StandInGoods::SetCount(*std::ranges::find(pack, MasterNoOf(ForgeTool::AwakeningStone),
                                            &Tarvex::Common::O::Item::CharaItemCommon::masterno),
                         1);  // exactly enough
  Open("LobbyItemLabScene");
  driver.Press("ButtonItem0");
  driver.Press("ButtonItem1");
  driver.Press("UIDecisionButton");
  driver.Press("UIDecisionButton");
  EndShow();
  driver.Press("UIDialogCloseButton");
  driver.Expect("before its potential is awakened");
  driver.Press("UIDialogCloseButton");
  // The level stops at 10 until the potential is awakened, and the same place in the list now
  // leads to the potential instead of the material.
  EXPECT_EQ(Own(wand)->Dynamic.Grind, 10);

  driver.Press("ButtonItem0");
  driver.Press("Potential1");
  driver.Expect("Clear Stone: 1 (you have 1)");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("has awakened");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Choose what you want to grind");
  EXPECT_EQ(Own(wand)->Dynamic.Potential->Name, "Deep Echo Lv.1");
  // The one stone was the whole price, so having exactly enough is accepted and leaves none.
  EXPECT_EQ(Tools(ForgeTool::AwakeningStone), 0);
  ExpectSame();
  driver.Press("ButtonItem0");  // it grows again
  driver.Expect("Choose up to five weapons");
}

TEST_F(ForgeTest, AWeaponWithoutFurtherPotentialsStaysAsItIs) {
  // A full wand with no further potential on offer has nothing to gain, so the player is told so
  // and sent back to the list.
  Change(Find("Bell Wand"), [](State& state) { state.GammaFullExp = 1000; });
  server.On([](StandInCall&, GammaPotentialInfoResponse&) {});
  Open("LobbyItemLabScene");
  driver.Press("ButtonItem0");
  driver.Expect("This would change nothing");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Choose what you want to grind");
}

TEST_F(ForgeTest, AnOrderToLeaveIsFollowedFromEveryPage) {
  Change(Find("Bell Wand"), [](State& state) { state.GammaFullExp = 1000; });
  // Each row is the presses that lead to one page, and the empty row is the list itself. Only the
  // first wand is full, so ButtonItem0 leads to its potential and ButtonItem1 to the choice of
  // material for the other.
  const std::vector<const char*> ways[]{{},
                                        {Blade},
                                        {Blade, "01_OptionButton"},
                                        {"ButtonItem0"},  // its potential
                                        {"ButtonItem1"},
                                        {"ButtonItem1", "ButtonItem1", "UIDecisionButton"},
                                        {"ButtonItem1", "ButtonItem1", "UIDecisionButton", "02_AttributeChange"}};
  for (auto& way : ways) {
    // Opened anew for each row, so that no way starts from the page where the last one ended.
    Open("LobbyItemLabScene");
    for (auto* control : way) driver.Press(control);
    OrderToLeave("LobbyClassScene");
    driver.Expect("LobbyClassScene");
  }
}

TEST_F(ForgeTest, ListsStaySortedAndSpareWhatIsLocked) {
  Open("LobbyItemLabScene");
  driver.Press("UIItemSortButton");
  driver.Expect("Rarity");
  // The second opening shows that the chosen order outlives the scene.
  Open("LobbyItemLabScene");
  driver.Expect("Rarity");
  driver.Press("ButtonItem0");
  driver.Press("ButtonItem1");
  driver.Expect("Grey Blade: +60");
  driver.Press("Icon1", 1);
  driver.Press("UIFavoriteButton");
  driver.Press("UICloseButton");
  // Made a favourite after it was chosen, the blade drops out of the material, and its +60
  // disappears with it.
  driver.ExpectGone("Grey Blade: +60");
}

TEST_F(ForgeTest, ShowsTheLargestPowerOfAWeapon) {
  // Another scene comes first, so that the game has the weapon before its powers are changed.
  Open("LobbyClassScene");
  auto& powers = Own(Find("Grey Blade"))->Spec;
  // With the two maxima swapped, a list that showed the striking power alone would no longer say
  // 94.
  std::swap(powers.StrikeMax, powers.FireArmMax);
  Open("LobbyItemLabScene");
  driver.Expect("Attack: 94");
}

TEST_F(ForgeTest, KnowsWhatAGammaWeaponGains) {
  Open("LobbyScene");
  auto wand = std::make_shared<Weapon>(), other = std::make_shared<Weapon>();
  wand->Type = Definition::Item::TypeID::WeaponWand;
  wand->Index = 15;
  wand->Rarity = 13;
  wand->Spec.IsGammaWeapon = true;
  wand->Dynamic.Attribute = Definition::MagicAttribute::Ice;
  wand->Dynamic.AttributeValue = 30;
  *other = *wand;
  // The copy differs from the wand only in experience and Magnification. It stays the same kind of
  // weapon with the same attribute, on which the sums below depend.
  other->Dynamic.GammaFullExp = 7;
  other->Dynamic.Magnification = 2;
  GammaGrind grind{.weapon = wand};
  EXPECT_FALSE(grind.ChangesAnything());
  grind.material = {other};
  EXPECT_EQ(grind.Exp(), 60 + 20 + 500 + 5 + 3);
  EXPECT_EQ(grind.LimitAfter(), 33);
  // The attribute values of both weapons add up, 30 + 30, and 60 is also the most that it can
  // have, as the next check shows.
  EXPECT_EQ(grind.AttributeValue(), 60);
  EXPECT_FALSE(grind.IsUseful(GammaGrind::AttributeUp, 5)) << "it can't have more";
  EXPECT_FALSE(grind.IsUseful(GammaGrind::AttributeChange, 2)) << "it has this one";
  EXPECT_TRUE(grind.IsUseful(GammaGrind::AttributeChange, 1));
  EXPECT_TRUE(grind.IsUseful(GammaGrind::Support, 1000));
  EXPECT_FALSE(grind.IsUseful(GammaGrind::Support, 1001)) << "for swords";
  // The five entries share one weapon, so changing it through one entry would change them all.
  grind.material.assign(5, other);
  EXPECT_EQ(grind.LimitAfter(), GammaGrind::HighestLevel);
  // The higher limit doesn't help yet: the level stays at 10 until the potential is awakened.
  EXPECT_EQ(grind.After().level, 10) << "its potential is asleep";

  const struct {
    const char* name;
    // The number after the last "Lv." counts, so "Lv.1 Tone Lv.3" gives 3. A name without that
    // mark, or with no number behind it, gives 0.
    int level;
  } potentials[]{{"Clear Tone Lv.2", 2}, {"Lv.1 Tone Lv.3", 3}, {"Clear Tone", 0}, {"Clear Tone Lv.", 0}};
  for (auto& [name, level] : potentials) {
    auto text = New<Contents::Text::Explain::Information>();
    text->Name = name;
    wand->Dynamic.Potential = text;
    EXPECT_EQ(GammaGrind::PotentialOf(*wand), level) << name;
  }
  wand->Dynamic.GammaFullExp = 3599;  // nothing is left to gain
  grind.material.resize(1);
  // The material is now of another type than the wand, so it no longer counts as the same weapon.
  grind.material[0]->Type = Definition::Item::TypeID::WeaponSword;
  wand->Dynamic.Magnification = 5;
  EXPECT_FALSE(grind.ChangesAnything());
}

TEST_F(ForgeTest, AsksBeforeItGrindsAFavouriteAndBeforeAWeaponIsBound) {
  const int64_t blade = Find("Oak Blade");
  for (auto& item : server.account.details.itemsInPack) {
    if (item.itemno != blade) continue;
    // The lock brings up the question when the blade is chosen, the rarity the one when it is to
    // be ground. Refusing the second must leave the server without a call.
    StandInGoods::Lock(item, true);
    item.rarity = 13;
  }
  Open("LobbyItemLabScene");
  driver.Press(Blade);
  driver.Expect("one of your favourites");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDecisionButton");
  driver.Expect("It will be yours for good");
  driver.Press("UIDialogNoButton");
  EXPECT_EQ(Calls("GrindItemAsync"), 0);
}

TEST_F(ForgeTest, WhoHasLookedAtAGammaWeaponCanGrindAnother) {
  Open("LobbyItemLabScene");
  driver.Press("ButtonItem0");
  EXPECT_ANY_THROW(driver.Press("UIDecisionButton")) << "there is no material yet";
  driver.Press("UIReturnButton");
  driver.Press(Blade);
  // The gamma page was left while its decision was still blocked. The ordinary page uses a button
  // of the same name, which must work here.
  driver.Press("UIDecisionButton");
  driver.Expect("Oak Blade＋1");
}
