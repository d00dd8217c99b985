/*
 * Runs the screen on which the player picks an item and has it ground, fed or awakened. CoShow
 * loops between the list and the page that suits the chosen item, and the ForgeWay that a page
 * returns decides whether the list comes back. The pages share this scene's buttons, its cached
 * odds and the helpers below: CoChooseOption for the extras of a grind, TakeWeapon for putting a
 * server reply into the inventory, and the dialogs and the looping sound.
 */
#include "scenes/lobby/item_lab/lobby_item_lab_scene.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/stack.hpp"
#include "model/player/equipment.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/choose_item.hpp"
#include "scenes/lobby/item_lab/forge_pages.hpp"
#include "scenes/lobby/item_lab/forge_windows.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_player.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/list_window.hpp"

using Contents::Text::Database::GetString_UI;
using Weapon = Parameter::Item::Weapon::BaseData;

// The list window is made once, outside the loop, so the same window serves each return from a
// page. The loop ends when a page answers Leave or when no item was chosen; other answers lead
// back to the list.
Task LobbyItemLabScene::CoShow() {
  co_await CoWindowHelp({"SH2"});
  const Child<ItemGrindListWindow> list{world2D, "ItemGrindListWindow", Hidden};
  for (ForgeWay way = ForgeWay::List; way != ForgeWay::Leave;) {
    decide->object->SetActive(false);
    const auto item = co_await CoChooseItem(*list);
    if (!item) break;
    const auto weapon = std::dynamic_pointer_cast<Weapon>(item);
    // Units and ordinary weapons are ground by level. A gamma weapon goes to the awakening page if
    // it can awaken now, and is fed otherwise.
    if (!weapon || !weapon->Spec.IsGammaWeapon)
      way = co_await CoGrindItem(*this, item->ItemNO);
    else if (GammaGrind::CanAwaken(*weapon))
      way = co_await CoAwakenPotential(*this, weapon);
    else
      way = co_await CoFeedWeapon(*this, weapon);
  }
  co_await CoLeave();
}

namespace {
// Whether an item that is ground step by step is meant.
TaskOf<bool> CoMayChoose(Ref<ItemUIParameter> entry) {
  // Gamma weapons pass before the checks on rarity and lock, which hold for step by step grinding
  // alone.
  const auto* weapon = entry->As<Weapon>();
  if (weapon && weapon->Spec.IsGammaWeapon) co_return true;
  if (entry->IsVeltraneUnSupportedRare()) {
    co_await Tell("labo_dialog_t_09_rarity", "labo_dialog_b_09_rarity");
    co_return false;
  }
  // The question comes up for a locked item only, as an unlocked one settles the condition before
  // Confirm is reached.
  co_return !entry->IsLock() || co_await Confirm("labo_dialog_t_09_favorite", "labo_dialog_b_09_favorite");
}
}  // namespace

TaskOf<Ref<LobbyItemLabScene::Item>> LobbyItemLabScene::CoChooseItem(ItemGrindListWindow& list) {
  SetGuideMessage("labo_guide_05");
  // The reply is kept in the scene, so coming back to the list asks the server again only if odds
  // has been emptied in the meantime.
  if (!odds) {
    const auto reply =
        co_await Global::comm->CoMust(Api::GetGrindPossibleItemList(Global::player->Personal.CharacterNO));
    odds = reply;
  }
  useCorran->Show(0);
  list.Setup(odds);
  co_await CoOpenWindow(Handle<ItemGrindListWindow>(&list));
  for (;;) {
    const Press press = co_await CoTouch(list);
    if (press.IsLeave() || returnButton->Sent(press)) co_return nullptr;
    // Taking the choice out of the list clears it, so that a later press without a choice of its
    // own can't bring up the same entry again.
    const auto entry = std::exchange(list.chosen, nullptr);
    if (!entry || !co_await CoMayChoose(entry)) continue;
    // The item loses its mark as new only once it has passed CoMayChoose; a refused one keeps it,
    // and the list goes on waiting.
    Global::player->NewItemNO.erase(entry->itemID);
    co_return entry->item;
  }
}

TaskOf<Press> LobbyItemLabScene::CoTouch(ForgeList& list) {
  Press press = co_await CoTouchItem(*this, list, true);
  list.KeepSorts();
  co_return press;
}

// Without a reply, or with one that doesn't convert to a weapon, ReplyNews::Expect gets false and
// the inventory stays as it was.
void LobbyItemLabScene::TakeWeapon(int64_t itemNO, const Ref<Tarvex::Common::O::Item::CharaItemCommon>& made) {
  const auto weapon =
      made ? std::dynamic_pointer_cast<Weapon>(ItemSerializer::CommonData::CommonDataConverter(*made)) : nullptr;
  ReplyNews::Expect(weapon != nullptr);
  if (!weapon) return;
  // The number has to be set before the weapon enters the inventory, because the palettes refer to
  // their weapon by it. Palettes that hold this weapon then get their CostDownAbility worked out
  // anew from its new state.
  weapon->ItemNO = itemNO;
  Global::player->Equipment->Inventory->Item.Set(weapon);
  for (auto& palette : Global::player->Equipment->Palette)
    if (palette.Weapon.ItemNO == itemNO)
      palette.CostDownAbility = PlayerSerializer::PlayerInformation::SetupCostDownAbility(weapon.get());
}

void LobbyItemLabScene::TellOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders) {
  // Handed on even when null; only the line of text needs actual orders.
  ReplyNews::TakeOrders(orders);
  if (orders) lineText->OrderProgressLineText(*orders);
}

namespace {
struct OptionRow : Component {
  static constexpr const char* Name = "OptionButton_";
  static constexpr float Height = 90;
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> title{this, "ButtonTitle"};
};
struct ItemGrindOptionSelectWindow : ListWindow<OptionRow> {};
}  // namespace

// Row 0 is an empty option for using nothing, so the caller's first option stands in row 1.
// Touching a row writes to chosen, and row 0 thereby resets it. The return button also answers
// Back but leaves chosen as it was, while leaving the screen answers Leave.
TaskOf<ForgeWay> CoChooseOption(LobbyItemLabScene& lab, std::vector<ForgeItems::Option> options,
                                ForgeItems::Option& chosen) {
  lab.decide->object->SetActive(false);
  // Must be read before the empty option goes in, after which the list is never empty.
  const bool isEmpty = options.empty();
  options.insert(options.begin(), ForgeItems::Option());  // nothing
  const Child<ItemGrindOptionSelectWindow> window{lab.world2D, "ItemGrindOptionSelectWindow", Hidden};
  window->windowTitle->text = isEmpty ? GetString_UI("item_grind_info") : "";
  window->rows.Show(options.size(), [options](OptionRow& row, int place) {
    const auto& option = options[static_cast<std::size_t>(place)];
    constexpr int mostLetters = 12;  // of the usual size
    const auto* stack = dynamic_cast<const Parameter::Item::Stack::BaseData*>(option.item.get());
    row.title->text = option.Name() + (stack ? Format(GetString_UI("({0}個所持)"), stack->Dynamic.Count) : "");
    // A title of 12 letters keeps its size, one of 13 shrinks to 0.85. The count of a stack is
    // part of the length.
    row.title->characterSize = Length(row.title->text) > mostLetters ? 0.85f : 1;
    row.button->Enable(!option.isUseless);
  });
  co_await lab.CoOpenWindow(window);
  for (;;) {
    const Press press = co_await lab.presses.CoNext();
    if (press.IsLeave()) co_return ForgeWay::Leave;
    const int place = window->rows.Touched(press, OptionRow::Name);
    if (place < 0 && !lab.returnButton->Sent(press)) continue;
    if (place >= 0) chosen = options[static_cast<std::size_t>(place)];
    co_return ForgeWay::Back;
  }
}

TaskOf<bool> CoAgreeToOwn() {
  const auto question =
      TextDialog("gamma_weapon_grind_dialog_title", "owner_registration_caution", DialogManager::ButtonID::YesNo);
  question->OnNoCallback = [] { Global::mainAudio->System_InterfaceCancel(); };
  // Closing the dialog in any way but with the yes button counts as a refusal.
  co_return co_await Ask(question) == "UIDialogYesButton";
}

// The loop sounds for as long as the object lives, so it ends on whatever path its scope is left.
LabSound::LabSound() { Global::mainAudio->System_InterfaceLaboLoop(); }
LabSound::~LabSound() { Global::mainAudio->StopSystemSE(); }

Ref<DialogManager::FlexHeight> LongDialog(const std::string& titleKey, const std::string& textKey,
                                          const std::string& more, DialogManager::ButtonID buttons) {
  auto dialog = TextDialog(titleKey, textKey, buttons);
  if (!more.empty()) dialog->Message += "\n" + more;
  return dialog;
}
