/*
 * Checks the chip dictionary in two ways. DictionaryTest puts single windows into a coroutine of
 * its own and feeds them made-up entries, while the driver presses their controls from outside.
 * DictionarySceneTest opens the whole scene, where Miravel speaks line by line and what has been
 * looked at is recorded on the server. In the first kind the coroutine opens a window, handles
 * presses until CoNext yields nothing, and then ends it.
 */
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "lobby_screen.hpp"
#include "scenes/lobby/dictionary/dict_lists.hpp"
#include "state/global_chip_dictionary.hpp"

using Definition::ChipDictionaryState;

struct DictionaryTest : LobbyScreen {
  // The first chips of the pack: one is new, one is known, of one only the picture, of the others nothing.
  std::vector<DictEntry> Entries() const {
    // The number is the size of the list plus one, so numbers stay without gaps: an item that
    // yields no entry leaves its number to the next. Place 1 gets state 2 (new), place 2 gets
    // state 1 (known) and later ones 0. Place 3 has a detail bit set as well, which gives it the
    // picture.
    std::vector<DictEntry> entries;
    for (auto& item : server.account.details.itemsInPack) {
      Tarvex::Common::O::Item::ChipDictionaryParam param;
      const int place = param.dictionaryNo = static_cast<int>(entries.size()) + 1;
      param.chipState = static_cast<uint8_t>(place == 1 ? 2 : place == 2);
      param.limitDetailBit = place == 3 ? 2 : 0;
      param.baseData = New<Tarvex::Common::O::Item::CharaItemCommon>(item);
      if (auto entry = GlobalChipDictionary::ChipDictionaryParamSerializer(param)) entries.push_back(entry);
    }
    return entries;
  }
};

TEST_F(DictionaryTest, ShowsChipsAsFarAsTheyAreDiscovered) {
  DictEntry told;
  Play([&]() -> Task {
    Interlude<DictChipWindow> chips;
    DictEntry chosen;
    // The callback is no coroutine and can't wait for the detail window. It notes the entry, and
    // the loop below opens the window.
    chips.window->onSelect = [&](auto& chip) { chosen = chips.window->EntryOf(chip); };
    chips.window->Setup("<color=#ff0000>Darkers</color>", Entries());
    co_await chips.CoOpen();
    while (const auto press = co_await chips.CoNext()) {
      chips.window->MessageControl(press->message);
      // The exchange empties chosen before the window opens; otherwise the next press in the list
      // would show the same chip again.
      if (chosen) told = co_await CoShowDictChip(chips.window, std::exchange(chosen, nullptr));
    }
    co_await chips.CoEnd();
  });
  driver.Wait(1);
  driver.Expect("Ember");
  // Two chips count as found, the new one and the known one. Night stays without its name, both
  // here and when the player goes on past Frost.
  driver.Expect("2/");
  driver.ExpectGone("Night");
  driver.Press("Ember");
  driver.Wait(1);
  driver.Press("UINextButton");
  driver.Expect("Frost");
  driver.Press("UINextButton");
  driver.ExpectGone("Night");
  driver.Press("UIPrevButton");
  driver.Press("UICloseButton");
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
}

TEST_F(DictionaryTest, BeginsEachCategoryAtItsTop) {
  Play([&]() -> Task {
    Interlude<DictChipWindow> chips;
    chips.window->Setup("Darkers", Entries());
    co_await chips.CoOpen();
    while (co_await chips.CoNext()) chips.window->Setup("Dragons", Entries());
  });
  driver.Wait(1);
  driver.Flick("Ember", {0, 400});
  driver.Wait(1);
  // Makes sure that the flick has moved the list. Without this the last check would hold even if
  // nothing had ever scrolled.
  driver.ExpectGone("(rows 0 to");
  // Serves as a press like others: the loop answers it by filling the same open window with the
  // next category.
  driver.Press("Filter_Off");
  driver.Expect("(rows 0 to");
}

TEST_F(DictionaryTest, HasCategoriesAndRewards) {
  std::vector<int> opened;
  std::vector<int> viewed;
  Play([&]() -> Task {
    Interlude<ChipDictionaryCategoryWindow> categories;
    // The ids differ from the places in the list, so the 8 expected below can't be a place taken
    // for an id.
    categories.window->Show({{.id = 8, .name = "Sooner", .explain = "All of them"}, {.id = 7, .name = "Later"}});
    co_await categories.CoOpen();
    while (const auto press = co_await categories.CoNext())
      if (const auto* category = categories.window->Touched(*press)) opened.push_back(category->id);
    co_await categories.CoEnd();

    using Present = DictPresentWindow::Present;
    Interlude<DictPresentWindow> presents;
    // The first list holds what is still to be had, the second what has been received, and the 7
    // is the number of chips found.
    presents.window->Setup(
        {{.presentType = Present::PresentType::Chip, .chip = *Entries()[1], .requestNum = 10, .presentNum = 1},
         {.presentType = Present::PresentType::Corran, .requestNum = 20, .presentNum = 5000}},
        {{.presentType = Present::PresentType::PlumkinMedal, .requestNum = 5, .presentNum = 3, .isGet = true}}, 7);
    co_await presents.CoOpen();
    // The window gets the press first, for instance to change its tab. What it doesn't use is
    // looked up as a touched present. Icon0 gives the chip with number 2, and Icon1 gives no
    // entry, so viewed ends up with 2 alone.
    while (const auto press = co_await presents.CoNext())
      if (!presents.window->MessageControl(*press))
        if (const auto entry = presents.window->Touched(*press)) viewed.push_back(entry->dictionaryNo);
    co_await presents.CoEnd();
  });
  driver.Wait(1);
  driver.Press("ChipCategoryListItem0");
  driver.Press("UICloseButton");
  driver.Expect("You have found 7 chips.");
  driver.Wait(1);
  driver.Press("Icon0");
  driver.Press("Icon1");  // money has no details
  driver.Expect("5000 Corran");
  // The other tab replaces the list, so the present of 5000 Corran has to disappear.
  driver.Press("Received");
  driver.Expect("×3");
  driver.Expect("✓");
  driver.ExpectGone("5000 Corran");
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
  EXPECT_THAT(opened, testing::ElementsAre(8));
  EXPECT_THAT(viewed, testing::ElementsAre(2));
}

TEST_F(DictionaryTest, ShowsSingleChips) {
  struct Room : CMotion::Possession {
    Child<DictPickupChip> pickup{this, "Pickup"};
    Child<DictChip> chosen{this, "Chosen"}, secret{this, "Secret"};
    Child<DictMaterialChipList> materials{this, "Materials"};
  };
  Play([&]() -> Task {
    Interlude<Room> room;
    const auto entries = Entries();
    room.window->pickup->Show(entries[0], "<color=red>Darkers</color>");
    room.window->chosen->Show(entries[1], true);
    // Nothing is known of the fourth entry, so question marks stand in place of its name.
    room.window->secret->Show(entries[3], true);
    // An amount of 0 hides the chip at that place, while 5 shows it.
    room.window->materials->Show({0, 5});
    // EXPECT and not ASSERT, because ASSERT leaves with a plain return, which a coroutine doesn't
    // allow.
    EXPECT_FALSE(room.window->materials->chips[0]->object->IsActiveSelf());
    EXPECT_TRUE(room.window->materials->chips[1]->object->IsActiveSelf());
    co_await room.CoOpen();
    co_await room.CoNext();
    co_await room.CoEnd();
  });
  driver.Expect("No.1");
  driver.Expect("Frost");
  driver.Expect("???");
}

struct DictionarySceneTest : LobbyScreen {
  // One press for each line she speaks, with a short wait so that the next press meets the next
  // line. A wrong count leaves her in the middle of her talk or presses a button that is gone.
  void Listen(int lines) {
    for (int line = 0; line < lines; ++line) {
      driver.Press("MiravelTalk");
      driver.Wait(0.3f);
    }
  }
  // Counts chips and not visits: one that is looked at twice still has state 3 once.
  auto Viewed() const { return std::ranges::count(server.account.knownChips, 3, &StandInAccount::KnownChip::state); }
};

TEST_F(DictionarySceneTest, TellsOfNewChipsOnce) {
  Open("LobbyChipDictionary");
  Listen(1);
  driver.Expect("something new");
  Listen(2);
  driver.Expect("A star!");
  driver.Expect("Star");
  Listen(1);
  // Without its first letter the word is found whether it is written with a capital or not.
  driver.Expect("resent");  // for so many chips
  Listen(1);
  driver.Expect("Chips until the next present: 1");
  EXPECT_EQ(server.account.dictionaryPresents, 3);

  // What has been looked at isn't new any more, also when the player sees it twice.
  driver.Expect("● Companions");
  driver.Press("ChipCategoryListItem0");
  driver.ExpectGone("Blaze");
  driver.Press("Ember");
  driver.Press("UINextButton");
  driver.Press("UIPrevButton");
  driver.Press("UICloseButton");
  driver.Press("UIReturnButton");
  driver.Expect("Companions");
  driver.ExpectGone("● Companions");
  driver.Expect("● Rarities");
  for (int visit = 0; visit < 2; ++visit) {
    driver.Press("ChipPickup");
    driver.Press("UICloseButton");
  }
  driver.Press("UIReturnButton");
  Listen(1);  // to her goodbye
  driver.Expect("LobbyScene");
  // Ember, the chip after it and the one from the pickup make 3, though Ember and the pickup were
  // each shown twice.
  EXPECT_EQ(Viewed(), 3);

  Open("LobbyChipDictionary");
  // On this visit a single line comes before the categories, as there is nothing new to tell.
  Listen(1);
  driver.Expect("Companions");
  EXPECT_EQ(Calls("CheckNewChipInfo"), 1);

  OrderToLeave("LobbyEquipmentScene");
  driver.Wait(5);
  driver.Expect("LobbyChipDictionary");  // her goodbye waits for the player
  Listen(1);
  driver.Expect("LobbyEquipmentScene");
}

TEST_F(DictionarySceneTest, MiravelKnowsMoreAboutSomeChips) {
  Open("LobbyChipDictionary");
  Listen(4);
  driver.Expect("resent");
  Listen(1);
  driver.Expect("Companions");
  const std::string shown = driver.Run("show");
  // The first and the last place are the same only if the word isn't on the screen twice. A second
  // one would come from the pickup naming the wrong category.
  EXPECT_EQ(shown.find("Rarities"), shown.rfind("Rarities")) << "the chip belongs to Things first:\n" << shown;
  driver.Press("ChipPickup");
  driver.Press("MiravelNote");
  driver.Expect("Its ability is called Last Light, and its element is light");
  Listen(1);
  driver.Press("UICloseButton");
  driver.Press("ChipCategoryListItem0");
  // A chip that hasn't been found can be opened too, and her note then gives a hint about it.
  driver.Press("???");
  driver.Press("MiravelNote");
  driver.Expect("Spark");
  Listen(1);
  driver.Press("UICloseButton");
  driver.Press("Filter_Off");
  driver.Wait(1);
  driver.ExpectGone("UIReturnButton");  // the panel has its own way back
  driver.Press("UISortReturnButton");
  driver.Press("UIReturnButton");
  driver.Press("MiravelTouch");
  Listen(1);
  driver.Press("ChipCategoryListItem2");
  driver.Expect("Whetstone New 0012");  // its place here, and not how much of it there is
  driver.Press("UIReturnButton");
  driver.Press("MiravelPresent");
  driver.Expect("You have found 14 chips.");
  driver.Press("UIReturnButton");
  driver.Expect("Companions");
}
