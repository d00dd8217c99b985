/*
 * Tries to give items away at each listed place, three times over: with everything locked, with
 * everything in use and with everything free. Pieces may leave the server's account only in the
 * last case. The places are plain data in Ways, and the suite makes one test of each row, so a new
 * place needs only a new row. GivingTest prepares the pack, follows the buttons and counts the
 * pieces.
 */
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "state/global_account.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

namespace {
using Definition::Item::KindID;
using Definition::Scene::Request;

// Where players give something away: what leads to a list, an entry of it, and the button that takes it.
struct Way {
  const char* scene;
  std::vector<const char*> controls;
  const char *entry, *give;
  // Handed to the scene before it opens; a row that leaves it out opens the scene without a
  // request.
  Request request = Request::None;
};
const Way Ways[]{
    {"LobbyCorranShopScene", {}, "ChipPaletteIcon1", "UIDecisionButton", Request::DirectGotoChipSale},
    {"LobbyCorranShopScene", {"UIUnitTab"}, "ButtonItem0", "UIDecisionButton", Request::DirectGotoItemSale},
    {"LobbyCorranShopScene",
     {"ShopListItem0", "ButtonItem2", "UIDecisionButton", "UIAllSelectButton"},
     "",
     "UIDecisionButton",
     Request::DirectGotoRecycleShopItemList},
    {"LobbyMyShopScene", {"UIDisplayButton", "UIUnitTab"}, "ButtonItem0", "UIDisplayButton"},
    {"LobbyItemLabScene", {"ButtonItem0"}, "ButtonItem0", "UIDecisionButton"},
    {"LobbyChipLabScene",
     {"ChipPaletteIcon0", "MaterialPalette0", "UISwitchingButton"},
     "ChipPaletteIcon2",
     "UIDecisionButton"},
    {"LobbyChipLabScene", {"ChipPaletteIcon0", "UIAbilityButton"}, "", "UIDecisionButton"},
    {"LobbyMagScene", {"MagList0", "UIDecisionButton"}, "ButtonItem0", "UIGiveButton"},
    {"LobbyMagScene", {"MagList0", "UIDecisionButton", "02_Item"}, "ButtonItem0", "UIGiveButton"},
    {"LobbySummonerScene", {"SummonerPetUI0", "UIEggButton"}, "EggItemUI0", "UIGiveButton"},
    {"LobbySummonerScene", {"SummonerPetUI0", "UIChipButton"}, "ChipPaletteIcon0", "UIGiveButton"},
    {"LobbyDarkerBlastScene", {"DarkerBlast0"}, "ChipPaletteIcon0", "UIGrindButton"}};

struct GivingTest : LobbyScreen, testing::WithParamInterface<Way> {
  // A reference, so that assigning to it restores the server's own account in place.
  StandInAccount& account = server.account;

  // And has nothing else.
  void UseEverything() {
    auto& pack = account.details.itemsInPack;
    // Removed first, so that material chips take no slot from the others below.
    std::erase_if(pack, [](auto& item) { return StandInGoods::IsMaterialChip(item); });
    auto& palettes = account.details.palettes;
    palettes.assign(6, {});
    std::map<KindID, std::size_t> counts;
    for (auto& item : pack) {
      const KindID kind = StandInGoods::SortOf(item).Kind;
      // Counts each kind from 0. Chip 7 goes to palette 7 % 6 = 1, second slot. A seventh weapon
      // or a thirteenth chip starts over at palette 0 and replaces the one there.
      const std::size_t place = counts[kind]++;
      auto& palette = palettes[place % palettes.size()];
      auto& chip = place < palettes.size() ? palette.chipslot0 : palette.chipslot1;
      uint64_t* slot = kind == KindID::Weapon  ? &palette.weapon
                       : kind == KindID::Addon ? &palette.Unit_ARM
                       : kind == KindID::Chip  ? &chip
                                               : nullptr;
      if (slot) *slot = static_cast<uint64_t>(item.itemno);
    }
    // This has to come last: it drops what found no slot or was replaced, so that only things in
    // use remain.
    std::erase_if(pack, [this](auto& item) { return !account.IsInUse(item.itemno); });
  }
  // Counts the pieces of a stack, so that giving away a part of one shows as well.
  int Pieces() const {
    int pieces = 0;
    for (auto& item : account.details.itemsInPack) pieces += StandInGoods::CountOf(item);
    return pieces;
  }
  bool Tries(const std::string& control) {  // false: it isn't there
    // A locked item may rightly have no button, so its absence is no failure here. The brackets
    // make the name match as a whole: ButtonItem1 isn't found in ButtonItem10.
    if (driver.Run("show").find("[" + control + "]") == std::string::npos) return false;
    driver.Press(control);
    driver.Wait(1);
    return true;
  }
};
INSTANTIATE_TEST_SUITE_P(Everywhere, GivingTest, testing::ValuesIn(Ways));
}  // namespace

// The server refuses what the screens let through, which fails too.
TEST_P(GivingTest, WhatIsLockedOrInUseStays) {
  const Way& way = GetParam();
  WithoutPracticeGear();
  account.Give(MakeChip("Star", 1));  // a second one
  const StandInAccount first = account;
  for (const std::string_view state : {"locked", "in use", "free"}) {
    SCOPED_TRACE(testing::Message() << way.scene << ": " << state);
    account = first;
    // Sets or clears the lock on each item, so that in the round "in use" a refusal can't come
    // from a lock.
    for (auto& item : account.details.itemsInPack) StandInGoods::Lock(item, state == "locked");
    if (state == "in use") UseEverything();
    // Counted after UseEverything, which itself removes pieces.
    const int before = Pieces();
    LogIn();
    Global::loginSequence->recvLogin2ndPassFlag = 1;
    Global::player->isUnlock2ndPass = Global::account->Account->passedNewTutorial = true;
    Global::system->SetTutorialProgress(5, false);
    Scene::request = way.request;
    Open(way.scene);
    driver.Wait(1);
    for (auto* control : way.controls) Tries(control);
    Tries(way.entry);
    // Each round presses only the first button that is there. Questions come before the giving
    // button, so an open dialog is answered first.
    for (int step = 0; step < 5; ++step)
      for (auto* control : {"UIDialogYesButton", "UIDialogPlumkinCoinButton", way.give})
        if (Tries(control)) break;
    // The free round must really lose pieces. Without it, a way that leads nowhere would pass the
    // other two rounds unnoticed.
    EXPECT_EQ(Pieces() < before, state == "free");
  }
}
