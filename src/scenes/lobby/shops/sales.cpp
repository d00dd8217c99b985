// Where the player sells chips, items and material.
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/item_messages.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/choose_chip.hpp"
#include "scenes/lobby/choose_item.hpp"
#include "scenes/lobby/purchase/premium_end.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/shops/giving_windows.hpp"
#include "scenes/lobby/shops/lobby_corran_shop_scene.hpp"
#include "scenes/lobby/shops/shop_pages.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/wallet.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/lists/item_lists.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::SortFilterScene;

namespace {
// The numbers of their texts.
struct SaleTexts {
  // Each is the end of two keys, one for the title and one for the body: "00" gives
  // mshop_dialog_t_00 and mshop_dialog_b_00.
  std::string question, notice, leaving;
};
const SaleTexts ChipTexts{"00", "01", "04"}, ItemTexts{"02", "03", "05"};
const std::string Title = "mshop_dialog_t_", Body = "mshop_dialog_b_";

// Asks up to three times: with the price and the names, then for rare goods, then for star gems.
// The first refusal ends it, and later questions aren't asked.
TaskOf<bool> CoConfirmSale(const GivenGoods& goods, const SaleTexts& texts) {
  auto question = New<DialogManager::GetItem>();
  question->Title = GetString_UI(Title + texts.question);
  question->Message = Format(GetString_UI(Body + texts.question), Format("{0:N0}", goods.SalePrice()));
  question->ItemNameArray = goods.Names(" × {0}");
  if (co_await Ask(question) != "UIDialogYesButton") co_return false;
  if (goods.HasRare() && !co_await Confirm(Title + texts.question, Body + texts.question + "_rare")) co_return false;
  co_return !goods.HasStarGems() || co_await Confirm(Title + "06", Body + "06");
}

// Afterwards nothing is chosen, and the rest is shown, unless the player has thought better of it.
Task CoSell(GivenGoods& goods, const SaleTexts& texts, std::function<void()> showRest) {
  if (!co_await CoConfirmSale(goods, texts)) co_return;
  // Two lists that belong together by position: the count at an index is for the item at that
  // index.
  std::vector<int64_t> items;
  std::vector<uint32_t> counts;
  for (auto& [item, count] : goods.Entries()) {
    items.push_back(item->ItemNO);
    counts.push_back(static_cast<uint32_t>(count));
  }
  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::SaleItem(Global::player->Personal.CharacterNO, items, counts));
  // Nothing has been taken from the pack or the choice yet, so after a failure the player still
  // has both.
  if (result.ID != 0) co_return co_await CoFail(result, {.stay = {ResultID::FAILED_ITEM_CORRAN_MAX}});
  Global::mainAudio->System_InterfaceShopRegister();
  // The reply holds the new balance, not the proceeds, so it replaces the old one.
  Wallet::Set(static_cast<int64_t>(Definition::Item::KindID::Corran), reply->corran);
  // LeavePack reads the choice, so it comes before Clear. showRest follows both, as it draws the
  // pack and the proceeds from what is left.
  goods.LeavePack();
  goods.Clear();
  ReplyNews::TakeSideStory(reply->isGearmaidNewStory);
  showRest();
  co_await Tell(Title + texts.notice, Body + texts.notice);
}

// With nothing chosen there is nothing to lose, so no question comes.
TaskOf<bool> CoMayLeave(const GivenGoods& goods, const SaleTexts& texts) {
  co_return goods.Sum() == 0 || co_await Confirm(Title + texts.leaving, Body + texts.leaving);
}

// Has to be called after each change of the choice, since the price and the state of the button
// aren't updated by themselves.
void ShowProceeds(LobbyCorranShopScene& screen, const GivenGoods& goods) {
  for (SceneObject* part : {screen.barMoney->object, screen.proceeds->object, screen.decide->object})
    part->SetActive(true);
  screen.proceeds->text = Format("{0:N0}", goods.SalePrice());
  screen.decide->Enable(goods.Sum() > 0);
}

constexpr int MostChips = 100;  // that are sold at once

void Fill(GivingChipWindow& list, bool isMaterial) {
  const GlobalItem& items = *Global::item;
  const auto chips = isMaterial ? items.GetMaterialChip() : items.GetRegularChip();
  list.SetupParameters(chips);
  // Material is counted in pieces, not stacks: two stacks of 30 and 12 are shown as 42. Regular
  // chips are shown against the limit of the pack.
  int pieces = 0;
  for (auto& chip : chips) pieces += chip->Dynamic.Num;
  list.numText->text = isMaterial ? GetString_UI("possess_num") + Format(" {0}", pieces)
                                  : PossessionText(items.GetRegularChipCount(), items.ChipMax());
}
}  // namespace

// The outer loop turns to the other list at each switch, and the inner one handles touches in the
// list that is open. Both lists work on one choice, so regular chips and material are sold
// together and share the limit of MostChips.
Task CoSellChips(LobbyCorranShopScene& screen, bool isMaterial) {
  const Child<ChipSaleWindow> regular{screen.world2D, "WindowSaleChip", Hidden};
  const Child<ChipSaleWindow> material{screen.world2D, "WindowSaleChipStack", Hidden};
  // Held by reference because both windows keep it too; the page changes it and they only read it.
  const auto given = New<GivenGoods>();
  GivenGoods& chosen = *given;
  regular->Setup(ChipGrid::SwitchType::Regular, SortFilterScene::SaleChip, given);
  material->Setup(ChipGrid::SwitchType::Material, SortFilterScene::MaterialChip, given);
  screen.SetGuideMessage("mshop_guide_01");
  for (;; isMaterial = !isMaterial) {
    if (isMaterial) co_await CoTellPremiumEnd();
    const auto& list = isMaterial ? material : regular;
    bool isSwitched = false;
    // The callbacks refer to locals of this round, so they are set again whenever a list is
    // opened.
    list->onSwitch = [&](ChipGrid::SwitchType) { isSwitched = true; };
    list->onReleaseAll = [&] { chosen.Clear(); };
    Fill(*list, isMaterial);
    co_await screen.CoOpenWindow(list);
    while (!isSwitched) {
      ShowProceeds(screen, chosen);
      list->windowTitle->text = GetString_UI(Title + "04") + Format(" {0}/{1}", chosen.Sum(), MostChips);
      // At the limit the list bars further chips, but those already chosen can be changed.
      list->ShowGiven(chosen.Sum() >= MostChips);
      const auto touch = co_await CoTouchChip(screen, *list);
      // Leaving the whole screen drops the choice without a question; only the return button asks.
      if (touch.press.IsLeave()) co_return;
      if (screen.returnButton->Sent(touch.press)) {
        if (co_await CoMayLeave(chosen, ChipTexts)) co_return;
      } else if (screen.decide->Sent(touch.press)) {
        co_await CoSell(chosen, ChipTexts, [&] {
          Fill(*list, isMaterial);
          ShowProceeds(screen, chosen);
        });
      } else if (touch.chosen) {
        // What is already chosen of this chip is given back to the limit, as the new count
        // replaces it: with 95 chosen in all and 10 of this one, up to 15 can be asked for.
        const int count = chosen.CountOf(touch.chosen), most = MostChips - chosen.Sum() + count;
        // A regular chip is a single piece, so a touch turns its count from 0 to 1 or back to 0,
        // which removes it.
        chosen.Put(touch.chosen,
                   isMaterial ? co_await CoAskCount("sale", touch.chosen, count, most) : static_cast<int>(count == 0));
      } else if (touch.viewed) {
        co_await CoShowChip(touch.viewed, {.isImpossibleLock = chosen.CountOf(touch.viewed) > 0});
      }
    }
  }
}

namespace {
void Fill(ItemPackWindow& list) {
  const GlobalItem& items = *Global::item;
  std::vector<ItemList::Entry> entries;
  for (auto& [number, item] : Global::player->Equipment->Inventory->Item) {
    // Chips share the inventory with the items but have their own page.
    if (item->Kind == Definition::Item::KindID::Chip) continue;
    entries.push_back(New<ItemUIParameter>());
    entries.back()->Setup(number);
  }
  list.Fill(std::move(entries));
  list.topNumText->text = PossessionText(items.GetItemCount(), items.ItemMax());
}
}  // namespace

// Here the list itself holds what is picked, unlike the page for chips, where the choice is kept
// outside the lists.
Task CoSellItems(LobbyCorranShopScene& screen) {
  if (Global::player->IsCorvanthCharacter() && Global::item->GetItemCount() > Global::item->ItemMax())
    co_await CoWindowHelp({"LM12"});
  const Child<ItemPackWindow> list{screen.world2D, "WindowSaleItem", Hidden};
  Fill(*list);
  screen.SetGuideMessage("mshop_guide_02");
  co_await screen.CoOpenWindow(list);
  for (;;) {
    // Built anew from the list in every round, so an item that is no longer picked drops out by
    // itself.
    GivenGoods chosen;
    for (auto& entry : list->Picked()) chosen.Put(entry->item, entry->saleNum);
    ShowProceeds(screen, chosen);
    const Press press = co_await CoTouchItem(screen, *list);
    if (press.IsLeave()) co_return;
    if (screen.returnButton->Sent(press)) {
      if (co_await CoMayLeave(chosen, ItemTexts)) co_return;
    } else if (screen.decide->Sent(press)) {
      // Emptying the choice doesn't touch the picks in the list, so the list is filled with new
      // entries. ShowProceeds then finds the choice empty, writes 0 and disables the button.
      co_await CoSell(chosen, ItemTexts, [&] {
        Fill(*list);
        ShowProceeds(screen, chosen);
      });
    }
  }
}
