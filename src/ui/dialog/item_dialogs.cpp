/*
 * Shows seven windows about items, each filled from its own pattern and tied to its prefab at the
 * end. The two on a FlexibleBody fit the message into the layout before they fill in the rest,
 * because its height decides where the parts beneath it go. The others write names, amounts and
 * pictures into a layout that doesn't depend on the message. None of them handles a press itself.
 */
#include "ui/dialog/item_dialogs.hpp"

#include <cmath>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/flexible_body.hpp"
#include "ui/dialog/name_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
struct GetItemWindow : DialogWindow<DialogManager::GetItem> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<SceneObject> buttons{window, "ButtonOffset"};
  NameList items{window, "GetItems"};

  void Fill() override { items.Show(pattern->ItemNameArray); }
};

struct ReceiveFailedWindow : DialogWindow<DialogManager::AcceptBoxAcceptReceiveFailed> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  NameList items{window, "GetItems"};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogOkButton", "button_ok"}})};
  Child<UICommonButton> close{window, "UIDialogCloseButton"};

  void Fill() override {
    items.Show(pattern->ItemNameArray);
    // The row is declared with a text for its OK button; the pattern's own ButtonText is handed
    // over here.
    buttons->SetUp(pattern->ButtonText);
  }
};

struct FlexGetItemWindow : DialogWindow<DialogManager::FlexGetItem> {
  FlexibleBody body{window, "Body/Offset"};
  Child<SceneObject> buttons{window, "Body/Offset/ButtonOffset"};
  NameList items{window, "Body/Offset/GetItems"};

  void Fill() override {
    // This layout has room for 2 lines, not the usual 3. The root of the list and the buttons are
    // passed along so that they move with the end of the message.
    body.Fit(*pattern, {items.Root(), buttons}, 2);
    items.Show(pattern->ItemNames);
  }
};

struct ScratchWindow : DialogWindow<DialogManager::ScratchHeight> {
  FlexibleBody body{window, "Body/Offset"};
  Child<SceneObject> buttons{window, "Body/Offset/ButtonOffset"};
  Child<SceneObject> separator{window, "Body/Offset/AtlasSprite"};
  Child<AtlasSprite> oldIcon{window, "Body/Offset/OldResourceIcon", Hidden};
  Child<AtlasSprite> newIcon{window, "Body/Offset/NewResourceIcon", Hidden};
  Child<TextMesh> resource{window, "Body/Offset/ResourceMessage"}, count{window, "Body/Offset/ResourceCount"};
  Child<TextMesh> limitDate{window, "Body/Offset/LimitDateMessage", Hidden};
  Child<UICommonButton> notice{window, "Body/Offset/SCCButtonOffset/SCCButton_UseAC"};

  void Fill() override {
    const auto lines = static_cast<float>(FlexibleBody::MoreLines(*pattern));
    // Read before Fit, which moves the separator itself. From a place of -100.5 and with 2 more
    // lines this gives -100 - 80 = -180. Both the separator over a date and the resource line are
    // placed from this number.
    float separatorY = std::trunc(separator->localPosition.y) - 40 * lines;
    body.Fit(*pattern, {separator, buttons});
    if (!pattern->limitDate.empty()) {
      int dateLines = LineCount(pattern->limitDate);
      // The date needs room of its own beneath the message. The buttons alone go along, as the
      // separator is placed by hand in the next step.
      body.Stretch(dateLines, {buttons});
      // Counted from separatorY and not from where Fit has put the separator. With separatorY at
      // -180, 2 more lines in the message and a date of one line this is -180 - 40 + 20 = -200.
      separator->localPosition.y = separatorY - 40 * static_cast<float>(dateLines) + 20 * (lines - 1);
      // Built hidden, so the date stays out of sight when there is no limit.
      limitDate->object->SetActive(true);
      limitDate->text = Format(GetString_UI("scrach_dialog_limit_date"), pattern->limitDate);
    }
    // separatorY doesn't include the lines of the date, so the resource has the same height with a
    // limit or without one: -180 gives -127.
    ShowResource(separatorY + 53);
    TakeButtonText(DialogManager::ButtonID::Close);
    // The button is found by the name of its object, so this name has to match the one in the row.
    if (!pattern->canDecline) buttonRow->Enable("UIDialogNoButton", false);
  }

  void ShowResource(float y) {
    // The place in the table is the number of the ResourceType: Medal is 5 and takes the sixth
    // entry. A type added to the enum needs its icon at the same place, or the index runs past the
    // end.
    static constexpr std::string_view icons[] = {"",
                                                 "b_icon_fun_01",
                                                 "b_icon_ac_02",
                                                 "b_icon_ac_02_i",
                                                 "nsc_icon_veltranesc_coin",
                                                 "b_icon_plumkin_03",
                                                 "nsc_icon_pass",
                                                 "nsc_icon_pass",
                                                 "nsc_icon_point",
                                                 "nsc_gearmaidticket_icon"};
    // Types from Point onwards use the other sprite, so the order of the enum matters here too.
    // Both sprites are built hidden and just the chosen one is switched on.
    AtlasSprite& icon = pattern->resourceID >= DialogManager::ScratchHeight::ResourceType::Point ? *newIcon : *oldIcon;
    icon.object->SetActive(true);
    icon.SetIdentifier(icons[static_cast<int>(pattern->resourceID)]);
    resource->text = pattern->resourceText;
    count->text = pattern->resorceCountText;
    auto place = [](Component& part, float x, float y) {
      part.object->localPosition.x = x;
      part.object->localPosition.y = y;
    };
    // The text starts at -270 and is taken to be 24 units wide per character, so that the icon and
    // the count follow its end without measuring it. A length of 12 puts the icon at 288 - 262 =
    // 26 and the count at 54.
    float x = static_cast<float>(24 * Length(pattern->resourceText) - 262);
    place(icon, x, y);
    // Both texts stand 13 units higher than the icon to be in line with it.
    place(*resource, -270, y + 13);
    place(*count, x + 28, y + 13);
  }
};

struct DisplayItemRow : Component {
  Child<TextMesh> name{this, "ItemName"}, price{this, "Corran"};
};

struct DisplayItemWindow : DialogWindow<DialogManager::DisplayItem> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  ScrollArea list{window, "DisplayItemList"};
  Template<DisplayItemRow> row{list.table, "DialogDisplayItemListItem"};
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIDialogYesButton", "button_yes"}, {"UIDialogNoButton", "button_no"}})};

  void Fill() override {
    // Each entry gets a row of its own, in the order of ItemInfo; equal items are not merged. An
    // empty list leaves the table without rows.
    for (auto& item : pattern->ItemInfo) {
      DisplayItemRow* entry = row.Instantiate(list.table->object);
      entry->name->text = item.itemName + " " + Format(GetString_UI("recycle_item_num_format"), item.displayNum);
      // N0 groups the digits and leaves out decimals, so 1234567 reads 1,234,567.
      entry->price->text = Format("{0:N0}", item.sellCorran);
      list.table->Add({entry->object, {680, 50}});
    }
  }
};

struct GrindItemWindow : DialogWindow<DialogManager::GrindItem> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<TextMesh> before{window, "GrindItemBefore"}, after{window, "GrindItemAfter"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  void Fill() override {
    before->text = pattern->GrindItemNameBefore;
    after->text = pattern->GrindItemNameAfter;
    TakeButtonText(DialogManager::ButtonID::OK);
  }
};

struct ExpandChipWindow : DialogWindow<DialogManager::ExpandChip> {
  Child<ItemPicture> chip{window, "Body/Offset/IconChip", [](ItemPicture& part) {
                            part.placeholder = "d_0135";
                            part.object->localScale = {300, 300, 1};
                          }};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogCloseButton", "button_close"}})};
  Child<UIChipAwakeningRankIcon> rankIcon{window, "Body/Offset/AwakeRank"};

  void Fill() override {
    // Comes before the check for a chip, so the quick menu goes away even when there is no chip to
    // show.
    Global::quickMenu->SetVisible(false);
    rankIcon->iconSize = UIChipAwakeningRankIcon::IconSize::Large;
    // Without a chip the picture is cleared and the rank icon isn't initialised, as its rank and
    // icon number come from the chip.
    if (!pattern->chipData) return chip->Clear();
    chip->Show(*pattern->chipData, true);
    rankIcon->Init(pattern->chipData->Awakening, pattern->chipData->IconID, *chip->object);
  }
};
}  // namespace

// The pattern of a window is part of its type, through DialogWindow, so just the path of the
// prefab is given here. A new window needs its own line.
void RegisterItemDialogs() {
  RegisterDialog<GetItemWindow>("Prefabs/DialogGetItem");
  RegisterDialog<ReceiveFailedWindow>("Prefabs/DialogAcceptBoxReceiveFailed");
  RegisterDialog<FlexGetItemWindow>("Prefabs/FlexGetItemDialog");
  RegisterDialog<ScratchWindow>("Prefabs/DialogScratch");
  RegisterDialog<DisplayItemWindow>("Prefabs/DialogDisplayItem");
  RegisterDialog<GrindItemWindow>("Prefabs/DialogGrindItem");
  RegisterDialog<ExpandChipWindow>("Prefabs/ExpandChip");
}
