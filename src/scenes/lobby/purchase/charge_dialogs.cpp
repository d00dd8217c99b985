/*
 * Builds two dialogs, one that asks for the year and month of birth and one that lists the
 * currency products for sale. Each window fills itself from its pattern, writes what was typed or
 * chosen back into it, and closes through CloseWith with the pressed button's name as the answer.
 * In the list, one index ties together the pattern's products, itemList and the numbers in the
 * button names, so all three must keep the same order.
 */
#include "scenes/lobby/purchase/charge_dialogs.hpp"

#include <algorithm>
#include <limits>

#include "base/number.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "framework/scene/scene.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_text_field.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::ChargeContent;

std::optional<BirthMonth> BirthMonth::Read(const std::string& year, const std::string& month) {
  const auto typedYear = TryParse<int>(year), typedMonth = TryParse<int>(month);
  if (!typedYear || !typedMonth || *typedYear < 1900 || *typedMonth < 1 || *typedMonth > 12) return {};
  const DateTime now = DateTime::Now();
  // Pairs compare the year first and the month only within the same year. If it is May 2024, then
  // 2024/6 is refused, while 2023/12 and 2024/5 itself are accepted.
  if (std::pair(*typedYear, *typedMonth) > std::pair(now.Year(), now.Month())) return {};
  return BirthMonth{*typedYear, *typedMonth};
}

namespace {
void CloseWith(DialogManager::BasePattern& pattern, const std::string& answer) {
  if (!Scene::dialogManager->IsPossibleOpen()) return;  // it closes already, with another one
  // The answer is stored before closing, so it is there for whoever waits for the dialog. The
  // return above keeps a second press from replacing it.
  pattern.answer = answer;
  Scene::dialogManager->Close();
}

struct AgeRegisterWindow : DialogWindow<AgeRegisterDialog> {
  Child<TextMesh> title{window, "DialogTitle"};
  Child<TextMesh> yearTitle{window, "YearTitle", [](TextMesh& part) { part.text = "Year of birth"; }};
  Child<UITextField> yearField{window, "Year"};
  Child<TextMesh> monthTitle{window, "MonthTitle", [](TextMesh& part) { part.text = "Month"; }};
  Child<UITextField> monthField{window, "Month"};
  Child<UICommonButton> decide{window, "Age_DecideButton"}, close{window, "Age_CloseButton"};

  void Fill() override {
    yearField->SetText(pattern->year);
    monthField->SetText(pattern->month);
  }
  void OnMessage(const std::string& message, const Any&) override {
    if (!decide->Sent(message) && !close->Sent(message)) return;
    // Both buttons hand back the text, so what was typed survives in the pattern even when the
    // player closes the dialog without deciding. It is unchecked here; BirthMonth::Read does that.
    pattern->year = yearField->textField;
    pattern->month = monthField->textField;
    CloseWith(*pattern, message);
  }
};

// How many pieces of currency a product is, by its name: "1000AC".
std::optional<int> AmountOf(const ChargeContent& product) {
  // "iAC" has to go first. If "AC" went first, "1000iAC" would become "1000i", which is no number.
  return TryParse<int>(Replace(Replace(product.ProductName, "iAC", ""), "AC", ""));
}

bool HasCampaign(const ChargeContent& product) {
  constexpr int none = 99;
  // Both conditions count: a product with a label but with type 99 has no campaign, and neither
  // has one without a label.
  return !product.contentsLimitedLabel.empty() && product.purchaseType != none;
}

struct ACAmount : AtlasNumber {
  ACAmount() {
    prefix = "num_";
    highest = std::numeric_limits<int>::max();
  }
  std::string ShownText() const override { return AtlasNumber::ShownText() + " " + GetString_UI("ac_product_name"); }
};

struct ACChargeListItem : Component {
  Child<UICommonButton> button{this, ""};
  Child<AtlasSprite> bgSprite{this, ""};
  Child<AtlasSprite> aciac{this, "ACIcon", [](AtlasSprite& part) { part.atlasIdentifier = "d_0168_ac"; }};
  Child<ACAmount> numbers{this, "Amount"};
  Child<TextMesh> priceText{this, "Price"};
  Child<Badge> purchasedParent{this, "SoldOut", [](Badge& part) { part.text = "Sold out"; }};
  Child<SceneObject> bonusDetailParent{this, "Bonus", Hidden};
  Child<AtlasSprite> bonusKind{bonusDetailParent, "Kind"};
  Child<TextMesh> bonusTitleText{bonusDetailParent, "Title"}, bonusDateText{bonusDetailParent, "Date"};
  Child<TextMesh> bonusItemText{bonusDetailParent, "Items"};
  Child<UICommonButton> bonusDetailButton{bonusDetailParent, "ac_info_button"};
  Child<TextMesh> bonusDetailButtonText{bonusDetailButton, "Caption"};

  float Setup(const ChargeContent& product, int index);  // its height
  void SetBGSprite(bool isSelect) {
    bgSprite->atlasIdentifier = isSelect ? "ac_buttonbase_select" : "ac_buttonbase";
    isSelect ? button->SetSelectColor() : button->SetCancelColor();
  }

 private:
  float SetupBonus(const ChargeContent& product, int index);
};

float ACChargeListItem::Setup(const ChargeContent& product, int index) {
  constexpr float DefaultHeight = 75;
  object->name = "ac_item_button" + ToText(index);
  // Relies on Fill, which leaves out products whose name gives no amount. Without that check this
  // would read an empty optional.
  numbers->Show(*AmountOf(product));
  priceText->text = Format(GetString_UI("ac_price"), Format("{0:N0}", product.AC));
  purchasedParent->object->SetActive(product.isSoldOut);
  SetBGSprite(false);
  // Select passes over products that are sold out, so the button stays as it is set here.
  if (product.isSoldOut) button->Enable(false);
  return DefaultHeight + (HasCampaign(product) ? SetupBonus(product, index) : 0);
}

float ACChargeListItem::SetupBonus(const ChargeContent& product, int index) {
  constexpr float BonusTitleHeight = 46, BonusPrizeHeight = 21.25f, BonusMinimumHeight = 72;
  constexpr const char* kinds[]{"ac_limited", "ac_lookie", "ac_comeback"};
  bonusDetailParent->SetActive(true);
  // A type from 3 on has no picture of its own. Its bonus still appears, with the title and the
  // items.
  const bool hasKind = product.purchaseType < std::size(kinds);
  bonusKind->object->SetActive(hasKind);
  if (hasKind) bonusKind->atlasIdentifier = kinds[product.purchaseType];
  bonusTitleText->text = product.contentsLimitedLabel;
  // Only type 0 shows an end date.
  if (product.purchaseType == 0)
    bonusDateText->text = Format(GetString_UI("ac_limited"), product.expireContents.ToText("yyyy/MM/dd"));
  std::vector<std::string> lines;
  // A count of 0 gives the bare name: "Ticket" with 3 becomes "Ticket×3", with 0 just "Ticket".
  for (auto& [name, count] : product.bonusList) lines.push_back(count == 0 ? name : name + "×" + ToText(count));
  bonusItemText->text = Join(lines, "\n");
  // The index in the name tells OnMessage, and whoever reads the answer, whose page is wanted: the
  // third product's button is "ac_info_button2".
  bonusDetailButton->object->name = ACChargeListDialog::InfoButton + ToText(index);
  bonusDetailButton->object->SetActive(!product.contentsDetailWebURL.empty());
  bonusDetailButtonText->text = GetString_UI("ac_detail_button_text");
  // One line would need 46 + 21.25 = 67.25 and is raised to 72, while three lines take 109.75.
  // Setup adds its 75 to this, which makes rows of 147 and 184.75.
  return std::max(BonusTitleHeight + BonusPrizeHeight * static_cast<float>(lines.size()), BonusMinimumHeight);
}

struct ACChargeListWindow : DialogWindow<ACChargeListDialog> {
  Child<TextMesh> windowTitle{window, "WindowTitle"}, vessaCash{window, "VessaCash"};
  Child<Badge> atlasCampaign{window, "Campaign", Hidden};
  ScrollArea list{window, "List"};
  Template<ACChargeListItem> ListItemPrefab{list.table, "Product"};
  Child<UICommonButton> legalNotice{window, "SCCButtonOffset/SCCButton_UseAC"};
  Child<UICommonButton> decideButton{window, "AC_DecideButton"}, back{window, "AC_ReturnButton"};
  Child<UICommonButton> close{window, "AC_CloseButton"};
  std::vector<Handle<ACChargeListItem>> itemList;  // none for products that make no sense

  void Fill() override;
  void OnMessage(const std::string& message, const Any&) override;
  void Select(int product);
};

void ACChargeListWindow::Fill() {
  windowTitle->text = GetString_UI("ac_window_title");
  vessaCash->text = GetString_UI("ac_product_name");
  atlasCampaign->text = "Campaign";
  for (auto& product : pattern->products) {
    // The entry is added before the product is checked, so a skipped product leaves an empty
    // handle and the later ones keep their index. If the second of three is skipped, the third is
    // still number 2 in both lists. Whoever uses itemList has to test the handle first.
    auto& item = itemList.emplace_back();
    if (!AmountOf(product)) continue;
    item = ListItemPrefab.Instantiate(list.table->object);
    const float height = item->Setup(product, static_cast<int>(itemList.size()) - 1);
    list.table->Add({item->object, {0, height}});
    // One product with a campaign that can still be bought is enough to show the badge.
    if (HasCampaign(product) && !product.isSoldOut) atlasCampaign->object->SetActive(true);
  }
  // Comes after the loop because it colours the rows made there. It brings back the choice kept in
  // the pattern, and with -1 it switches the decide button off.
  Select(pattern->selected);
}

void ACChargeListWindow::OnMessage(const std::string& message, const Any&) {
  // A number counts only if it lies within the list and its row was really made, so the code below
  // can use it as an index.
  const auto isThere = [this](const std::optional<CellTouch>& touch) {
    return touch && touch->number >= 0 && touch->number < static_cast<int>(itemList.size()) && itemList[touch->number];
  };
  if (const auto touch = TouchOf(message, "ac_item_button"); isThere(touch)) {
    if (pattern->products[touch->number].isSoldOut) return;
    // A second touch on the chosen product takes the choice back: with 2 selected, touching 2
    // gives -1.
    Select(touch->number == pattern->selected ? -1 : touch->number);
  } else if (legalNotice->Sent(message) && Scene::dialogManager->IsPossibleOpen()) {
    pattern->selected = -1;  // the list comes back afresh
  } else if (isThere(TouchOf(message, ACChargeListDialog::InfoButton)) || decideButton->Sent(message) ||
             back->Sent(message) || close->Sent(message)) {
    CloseWith(*pattern, message);
  }
}

void ACChargeListWindow::Select(int product) {
  pattern->selected = product;
  // Goes through all the rows, so the one chosen before loses its background in the same pass.
  // With -1 no row matches and all that can be bought look unchosen.
  for (std::size_t i = 0; i < itemList.size(); ++i)
    if (itemList[i] && !pattern->products[i].isSoldOut) itemList[i]->SetBGSprite(static_cast<int>(i) == product);
  decideButton->Enable(product >= 0);
}
}  // namespace

void RegisterChargeDialogs() {
  RegisterDialog<AgeRegisterWindow>("Prefabs/AgeRegisterWindow", "Prefabs/AgeRegisterWindowMinimum");
  RegisterDialog<ACChargeListWindow>("Prefabs/ACSelectWindow", "Prefabs/ACSelectWindowMinimum");
}
