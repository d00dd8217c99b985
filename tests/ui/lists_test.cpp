/*
 * Tests the chip grids, the item list with its tabs, the filter panel for awakening and the chip
 * sort orders. Windows are put into the scene of DialogScreen; a press goes through the driver,
 * arrives as a message at the fixture and is handed to the window's MessageControl by the test.
 * Grids reuse a few cells for many entries, so a control's number names a cell and not a chip. The
 * last test needs no window: it compares the sort keys with a comparison written out in full.
 */
#include <gmock/gmock.h>

#include "base/sort.hpp"
#include "definitions/global.hpp"
#include "dialog_screen.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/lists/chip_lists.hpp"
#include "ui/lists/item_lists.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
using Chip = Parameter::Item::Chip::BaseData;

struct ListScreen : DialogScreen {
  ListScreen() { Global::account->Account->passedNewTutorial = true; }  // newcomers have no filters
  template <class Window>
  Window* Make() {
    return SceneObject::New("Window", Scene::scene->world2D)->Add<Window>();
  }
  // Numbers the chips from 1 in list order, so in an unscrolled grid cell 5 shows chip 6.
  static std::vector<Ref<Chip>> Chips(int count) {
    std::vector<Ref<Chip>> chips;
    for (int i = 1; i <= count; ++i) {
      auto chip = New<Chip>();
      chip->Kind = Definition::Item::KindID::Chip;
      chip->ItemNO = i;
      chips.push_back(chip);
    }
    return chips;
  }
};
}  // namespace

TEST_F(ListScreen, AChipGridShowsWhatCanBeSeen) {
  auto* window = Make<ChipDepotWindow>();
  window->chipMaxNum = 50;
  window->SetupParameters(Chips(53));
  driver.Frame();
  std::vector<int64_t> details;
  window->onDetail = [&](auto& chip) { details.push_back(chip->ItemNO); };
  // Presses are received by the fixture, so they have to be passed on to the window by hand.
  auto press = [&](const char* control, float seconds = 0.08f) {
    driver.Press(control, seconds);
    for (auto& message : Received()) window->MessageControl(message);
  };
  press("ChipPaletteIcon5");
  press("ChipPaletteIcon2");
  // The second press on chip 6 takes it out again, which leaves chip 3. The next press is held for
  // a second: it asks for the details of chip 8 and selects nothing.
  press("ChipPaletteIcon5");
  press("ChipPaletteIcon7", 1);
  EXPECT_THAT(window->SelectedChipNoList(), ElementsAre(3));
  EXPECT_THAT(details, ElementsAre(8));
  // After scrolling, cell 2 shows chip 23 where it showed chip 3. The selection is kept by chip,
  // so 3 stays selected while out of sight.
  window->list.table->Offset(170 * 5);
  driver.Frame();
  press("ChipPaletteIcon2");  // shows another chip now
  EXPECT_THAT(window->SelectedChipNoList(), ElementsAre(3, 23));
  // Sorting goes back to the top but keeps the selection, so cell 2 is chip 3 again and the press
  // removes it.
  window->Sort();  // from the top
  driver.Frame();
  press("ChipPaletteIcon2");
  EXPECT_THAT(window->SelectedChipNoList(), ElementsAre(23));
  // New chips clear the selection. With two chips, cell 2 is empty and cell 99 does not exist;
  // messages from either must be ignored.
  window->SetupParameters(Chips(2));
  window->MessageControl("ChipPaletteIcon2");
  window->MessageControl("ChipPaletteIcon99");
  EXPECT_THAT(window->SelectedChipNoList(), IsEmpty());
}

TEST_F(ListScreen, CardsTellOnlyWhatTheirScreenWants) {
  auto* card = Make<ChipPalette>();
  ChipPaletteParameter entry;
  entry.chip = Chips(1)[0];
  entry.chip->Type = Definition::Item::TypeID::StrengthMaterial;
  entry.chip->Dynamic.IsLock = true;
  entry.chip->Dynamic.Num = 47;
  // Gives the card something to show for each sign: a count, a lock, an awakening and an equal
  // ability.
  entry.isAwake = entry.isSameAbility = true;
  card->Setup(entry);
  driver.Frame();
  driver.Expect("47");
  driver.Expect("Awaken");
  EXPECT_TRUE(card->iconLock->object->IsActive());
  EXPECT_GT(card->sameAbility->color.a, 0);

  // The chip itself stays locked; just this card is told not to show it.
  card->signs.isLocked = false;
  // Without an entry around it the chip stands for a single piece, so the count of 47 and the
  // awakening mark left over from before must disappear.
  card->SetUp(entry.chip);  // alone: one of them
  driver.Frame();
  driver.ExpectGone("47");
  driver.ExpectGone("Awaken");
  EXPECT_FALSE(card->iconLock->object->IsActive());
}

TEST_F(ListScreen, TheFirstPlaceOfAGridCanHoldAButton) {
  auto* window = Make<ChipWindow>();
  std::vector<int64_t> chosen;
  window->onSelect = [&](auto& chip) { chosen.push_back(chip->ItemNO); };
  window->SetupParameters(Chips(40));
  driver.Frame();
  driver.Press("UIChipReleaseButton");
  EXPECT_THAT(Received(), ElementsAre("UIChipReleaseButton"));
  // The button takes place 0, so place n holds chip n: cell 0 chooses nothing, cells 1 and 5 give
  // chips 1 and 5.
  for (int cell : {0, 1, 5}) window->MessageControl("ChipPaletteIcon" + std::to_string(cell));
  window->list.table->Offset(170 * 6);
  EXPECT_FALSE(window->release->object->IsActive());
  // The button has scrolled away, and its cell now serves place 25, which is chip 25.
  window->MessageControl("ChipPaletteIcon0");
  EXPECT_THAT(chosen, ElementsAre(1, 5, 25));
}

TEST_F(ListScreen, AnItemListHasTabs) {
  auto* window = Make<ItemPackWindow>();
  for (int i = 0; i < 40; ++i) {
    auto item = New<Parameter::Item::CommonData>();
    item->ItemNO = i + 1;
    // Even items go to the Other tab and odd ones to the Unit tab.
    item->ItemID = i % 2 ? Definition::Item::ItemID::Addon : Definition::Item::ItemID::StackRecovery;
    item->Name = "item " + std::to_string(i);
    item->SortOrder = i;
    auto entry = New<ItemUIParameter>();
    entry->Setup(item);
    entry->maxSelectNum = 2;
    window->all.push_back(entry);
  }
  // Counts entries, while the limit of 2 on an entry counts pieces of its stack.
  window->maxSelectNum = 2;
  auto press = [&](const char* control) {
    driver.Press(control);
    for (auto& message : Received()) EXPECT_TRUE(window->MessageControl(message));
  };
  driver.Frame();
  driver.ExpectGone("item 1");
  press("UIOtherTab");
  driver.Expect("item 0");
  // Raises entry 1 from 0 to 1. Left on entry 2 goes round from 0 to its maximum of 2, so two
  // entries are picked now and a third cannot be pressed.
  press("ButtonRight1");
  press("ButtonLeft2");
  EXPECT_ANY_THROW(driver.Press("ButtonItem3")) << "two are picked";
  // Entry 1 is already picked, so it may still grow from 1 to 2.
  press("ButtonItem1");
  press("UIUnitTab");
  driver.Expect("item 1");
  EXPECT_ANY_THROW(driver.Press("UIUnitTab")) << "it is open";
  // The picks outlive the change of tab. Both stand at 2, hence the sum of 4.
  ASSERT_EQ(window->Picked().size(), 2u);
  EXPECT_EQ(window->Picked()[0]->saleNum + window->Picked()[1]->saleNum, 4) << "more of a stack takes no place";
}

TEST_F(ListScreen, ChipsToAwakenAreFilteredByTheMaterials) {
  auto& saved = Global::system->UserData;
  // The two storage lists belong together by position. The current character needs an entry in
  // both, so that the choice made in the first window is found by the second.
  saved.storage.charaNo.push_back(saved.charaNo);
  saved.storage.charaData.emplace_back();
  auto chips = Chips(3);
  for (auto& chip : chips) {
    chip->Index = static_cast<uint16_t>(chip->ItemNO);
    chip->Awakening.AllSkills.resize(1);
    chip->Awakening.MaxAwakeningNum = 1;
  }
  auto open = [&] {
    auto* window = Make<SelectAwakeChipWindow>();
    auto* panel = window->SetupChipSortFilterInfo<ChipAwakeSortFilterWindow>({});
    // Chip 2 has its material and chip 3 has not, while chip 1 is not listed. The filter CanAwake
    // therefore leaves chip 2 alone, in cell 0.
    panel->SetDecisionList(
        {{.masterID = *chips[1], .skillAwake = {true}}, {.masterID = *chips[2], .skillAwake = {false}}});
    window->SetupParameters(chips);
    driver.Frame();
    return window;
  };
  auto* window = open();
  auto press = [&](const char* control) {
    driver.Press(control);
    for (auto& message : Received()) window->MessageControl(message);
  };
  // The button is called Filter_Off while no filter is set and Filter once there is one, as the
  // second window shows.
  press("Filter_Off");
  press("CanAwake");
  press("High_awakeLevel");
  press("UISortDecisionButton");
  driver.Wait(1);
  EXPECT_TRUE(window->filterOn->object->IsActive());
  int64_t chosen = 0;
  window->onSelect = [&](auto& chip) { chosen = chip->ItemNO; };
  window->MessageControl("ChipPaletteIcon1");
  EXPECT_EQ(chosen, 0);  // there is only one
  window->MessageControl("ChipPaletteIcon0");
  EXPECT_EQ(chosen, 2);
  window->object->Destroy();

  window = open();  // the second time, the choice is there
  EXPECT_TRUE(window->filterOn->object->IsActive());
  // No text is set for this key, so the key itself is shown.
  EXPECT_EQ(window->sortTypeText->text, "chip_simple_details_awake_level");
  press("Filter");  // all the other ways too, and back to the first
  press("High_rarity");
  press("New");
  press("Fire");
  press("UISortDecisionButton");
  driver.Wait(1);
  EXPECT_NE(window->sortTypeText->text, "chip_simple_details_awake_level");
}

// The written rules of the older lists, as they stand.
TEST_F(ListScreen, TheOlderOnesAreTheNewerOnesWithAnotherRest) {
  using enum Definition::Item::ChipSortType;
  // A fixed start gives the same chips in every run, so a failure can be repeated.
  unsigned state = 1;
  // Unsigned arithmetic wraps without harm. The upper bits are taken, as the low ones of such a
  // generator repeat quickly. From state 1 the next is 1103527590, shifted 16838, and random(3)
  // gives 2.
  auto random = [&](int count) { return static_cast<int>((state = state * 1103515245 + 12345) >> 16) % count; };
  // Compares instead of subtracting, which could overflow or lose bits when a 64-bit difference
  // becomes an int.
  auto sign = [](int64_t a, int64_t b) { return a < b ? -1 : a > b ? 1 : 0; };
  std::vector<Ref<ChipPaletteParameter>> chips;
  for (int i = 0; i < 60; ++i) {
    auto entry = New<ChipPaletteParameter>();
    entry->chip = New<Chip>();
    auto& chip = *entry->chip;
    chip.ItemNO = i + 1;
    // Three values for 60 chips cause many ties, so the later rules are reached as well.
    chip.Rarity = random(3);
    chip.SortOrder = random(3);
    chip.Type = random(4) ? Definition::Item::TypeID{1} : Definition::Item::TypeID::Mag;
    chip.Spec.Cost = random(3);
    chip.Spec.Element = static_cast<Definition::MagicAttribute>(random(3));
    chip.Dynamic.Level = random(3);
    chip.Dynamic.AbilityType = random(3);
    chip.Dynamic.IsLock = random(2);
    chip.Dynamic.ElementAdd = random(3);
    chip.Dynamic.HpAdd = random(3);
    chip.Dynamic.CpAdd = random(3);
    if (random(2)) chip.ChildSkillEffect = {.SkillCost = random(3)};
    chips.push_back(entry);
  }
  for (int type = 0; type < static_cast<int>(Max); ++type) {
    // Three-way comparison: a negative result puts a first. The rule of the sort type comes first,
    // then the rest shared by the types.
    auto written = [type, sign](const Ref<ChipPaletteParameter>& a, const Ref<ChipPaletteParameter>& b) {
      auto &x = *a->chip, &y = *b->chip;
      int result = 0;
      // Keeps the first result that is not 0, so a later step counts just when the earlier ones
      // tie.
      auto step = [&](int next) { result = result ? result : next; };
      switch (static_cast<Definition::Item::ChipSortType>(type)) {
        case GainOrderDesc: step(sign(y.ItemNO, x.ItemNO)); break;
        case GainOrderAsc: step(sign(x.ItemNO, y.ItemNO)); break;
        case RarityDesc: step(sign(y.Rarity, x.Rarity)); break;
        case RarityAsc: step(sign(x.Rarity, y.Rarity)); break;
        case CostDesc: step(sign(b->CalcCost(), a->CalcCost())); break;
        case CostAsc: step(sign(a->CalcCost(), b->CalcCost())); break;
        case LevelDesc: step(sign(y.Dynamic.Level, x.Dynamic.Level)); break;
        case LevelAsc: step(sign(x.Dynamic.Level, y.Dynamic.Level)); break;
        case Category: step(sign(x.SortOrder, y.SortOrder)); break;
        case AttributeValue: step(sign(b->AddAttributeValue(), a->AddAttributeValue())); break;
        case HP: step(sign(b->AddHPValue(), a->AddHPValue())); break;
        case CP: step(sign(b->AddCPValue(), a->AddCPValue())); break;
        case SlotCostDesc: step(sign(b->LinkSkillCost(), a->LinkSkillCost())); break;
        case SlotCostAsc: step(sign(a->LinkSkillCost(), b->LinkSkillCost())); break;
        case Attribute: step(sign((int)x.Spec.Element, (int)y.Spec.Element)); break;
        case Favorite: step(x.Dynamic.IsLock == y.Dynamic.IsLock ? 0 : x.Dynamic.IsLock ? -1 : 1); break;
        case ActionType:
          // Two chips with an ability are ordered by it. If one has none, it goes behind; if both
          // have none, the step is a tie.
          if (x.Dynamic.AbilityType && y.Dynamic.AbilityType)
            step(sign(x.Dynamic.AbilityType, y.Dynamic.AbilityType));
          else
            step(x.Dynamic.AbilityType ? -1 : y.Dynamic.AbilityType ? 1 : 0);
          break;
        // A type without a rule of its own is ordered by the shared rest alone.
        default: break;
      }
      step(sign((int)x.Spec.Element, (int)y.Spec.Element));
      step(sign((int)x.Type, (int)y.Type));
      step(sign(y.Rarity, x.Rarity));
      step(sign(x.SortOrder, y.SortOrder));
      // Item numbers are unique, so two different chips never tie here. There is one right order,
      // whatever the sort does with equal elements.
      step(sign(y.ItemNO, x.ItemNO));
      bool isXMag = x.Type == Definition::Item::TypeID::Mag, isYMag = y.Type == Definition::Item::TypeID::Mag;
      // Mags go last for both directions of cost, even when they are the cheapest under CostAsc.
      // This overrides the steps above, so it has to come after them and cannot be a step itself.
      if ((type == (int)CostDesc || type == (int)CostAsc) && isXMag != isYMag) result = isXMag ? 1 : -1;
      return result;
    };
    auto sorted = chips, expected = chips;
    // SortBy takes the order made by OrderOf, Sort the comparison above; both lists start from the
    // same sequence.
    SortBy(sorted, OrderOf(static_cast<Definition::Item::ChipSortType>(type)));
    Sort(expected, written);
    ASSERT_EQ(sorted, expected) << type;
  }
}
