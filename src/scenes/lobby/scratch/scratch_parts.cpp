/*
 * Fills the widgets that tell what the player can pay and draw: a currency bar, a balloon with a
 * count, a button for one scratch and a dialog. Button and dialog find their scratch by its index
 * in Global::scrach->ScrachList, so that list has to be loaded and the index has to lie within it.
 * Both count the affordable draws from the balance in Global::account as it stands at the call,
 * and need to be set up again when it changes.
 */
#include "scenes/lobby/scratch/scratch_parts.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "state/global_scrach.hpp"

namespace {
// 0 for what costs nothing.
int64_t DrawsForFun(const Parameter::Scrach::ScrachList& scratch) {
  // Only whole draws count: 250 fun at a price of 100 give 2.
  return scratch.gachaPrice > 0 ? Global::account->Account->fun / scratch.gachaPrice : 0;
}

// A number without a sprite in the list hides all digits.
void ShowDigit(const std::vector<Handle<AtlasSprite>>& digits, int shown) {
  for (int i = 0; i < std::ssize(digits); ++i) digits[static_cast<std::size_t>(i)]->object->SetActive(i == shown);
}
}  // namespace

void ScratchResorceBar::SetUpIcon(const ScratchMenu::SetUpParm& parm) {
  using namespace Definition::GameSetting;
  using enum ScratchMenu::PriceType;
  constexpr int medals = 999;
  static constexpr struct {
    ScratchMenu::PriceType last;  // of a row
    const char *icon, *title;
    int mostShown;
    bool isPoint;
  } rows[]{
      {None, "", "", 0, false},
      {AC12, "b_icon_ac_02", "scrach_have_iac", ACCounterStop, false},
      {FUN10, "b_icon_fun_01", "scrach_have_fun", FunCounterStop, false},
      {Plumkin11, "b_icon_plumkin_03", "scrach_have_medal", medals, false},
      {NormalTicketMulti, "b_icon_acsg_06", "scrach_have_ac_ticket", TicketCounterStop, false},
      {GoldTicketMulti, "b_icon_acsg_06", "scrach_have_ac_gold_ticket", TicketCounterStop, false},
      {BonusPoint10, "", "bp", BonusPointCounterStop, false},
      {SP, "", "scrach_have_gearmaid_ticket", TicketCounterStop, true},
      {VeltraneTicket11, "b_icon_acsg_07", "scrach_have_veltrane_ticket", TicketCounterStop, false},
      {GP, "", "scrach_have_scrach_point", ScratchPointCounterStop, true},
  };
  // Finds the first row whose last type is not below the wanted one, so AC, AC10 and AC11 all
  // share the row of AC12. The rows must keep the order of the enum and end with its greatest
  // value, or the search would find no row.
  const auto& row = *std::ranges::lower_bound(rows, parm.priceType, {}, [](auto& entry) { return entry.last; });
  for (AtlasSprite* icon : {atlasIcon.Get(), atlasIconShadow.Get()}) {
    icon->object->SetActive(*row.icon);
    icon->SetIdentifier(row.icon);
  }
  atlasIconPoint->object->SetActive(row.isPoint);
  if (*row.title) titleText->text = Contents::Text::Database::GetString_UI(row.title);
  // The cap applies to rows with a title: 1200 medals read as 999. For None the amount is shown in
  // full and the title keeps its former text.
  resorceText->text =
      Format("{0:N0}", *row.title ? std::min(parm.possessionPoint, row.mostShown) : parm.possessionPoint);
}

void TimesBaloon::HideUI() {
  objCount->SetActive(false);
  objOK->SetActive(false);
}

void TimesBaloon::ShowCountUI(int count) {
  objCount->SetActive(true);
  objOK->SetActive(false);
  atlasCount->SetIdentifier("sp_timestxt_" + std::to_string(count));
  atlasCount->UpdateMesh(true);
}

void TimesBaloon::ShowOkUI(int count) {
  objCount->SetActive(false);
  objOK->SetActive(true);
  const bool isLong = count > 9;
  objOKNum1d->SetActive(!isLong);
  objOKNum01d->SetActive(isLong);
  count = std::min(count, 99);
  // All three lists are set, whichever layout is visible. 7 shows the short 7; 42 shows 4 and 2,
  // and 123 is cut to 99. The digits that don't fit belong to the hidden layout.
  ShowDigit(objOKNum1dList, count);
  ShowDigit(objOKNum10dList, count / 10);
  ShowDigit(objOKNum01dList, count % 10);
}

void ScratchButton::Setup(int i) {
  scrachNo = i;
  object->SetActive(true);
  const auto& scratch = *Global::scrach->ScrachList[static_cast<std::size_t>(i)];
  const bool isForFun = scratch.gachaType == 0;
  IconType[0]->SetIdentifier(isForFun ? "b_icon_fun_0" : "b_icon_ac_02");
  IconType[1]->object->SetActive(scratch.needPlumkinMedalNum != 0);
  switch (scratch.ticketType) {
    case 0:
    case 1: IconType[1]->SetIdentifier("b_icon_acsg_06"); break;
    case 2: IconType[1]->SetIdentifier("b_icon_acsg_"); break;
    case 3: IconType[1]->SetIdentifier("b_icon_plumkin_03"); break;
    case 6: IconType[1]->SetIdentifier("b_icon_acsg_07"); break;
    // Other ticket types leave the sprite as it was.
    default: break;
  }
  TextTitle->text = scratch.gachaName;
  IconCampaign->object->SetActive(scratch.campaignFlag != 0);
  IconCount->object->SetActive(isForFun);
  TextCount->object->SetActive(isForFun);
  TextCount->text = std::to_string(DrawsForFun(scratch));
}

void ScratchDialog::ShowFunTenTimes() {
  Show("Fun Scrach Ten Times", {"FUN", "FUN * " + std::to_string(GetFunContinuity()), "Back"}, {"ac_05", "ac_05"});
}

// Ten at most: 730 fun at a price of 100 give 7, and 2500 give 10. The minimum is taken in 64
// bits, before the cast, so a large balance can't overflow the int.
int ScratchDialog::GetFunContinuity() const {
  constexpr int64_t most = 10;
  return static_cast<int>(
      std::min(DrawsForFun(*Global::scrach->ScrachList[static_cast<std::size_t>(scrachID_)]), most));
}

// Texts and icons are matched to the buttons by position, and buttons without a text are hidden. A
// shorter list of icons leaves the last buttons, such as "Back", without one.
void ScratchDialog::Show(const std::string& title, const std::vector<std::string>& buttons,
                         const std::vector<std::string>& icons) {
  windowTitle->text = title;
  message->text = "TODO:UI COMMON TEXT";  // nobody has written it yet
  for (std::size_t i = 0; i < buttons_.size(); ++i) {
    UICommonButton& button = *buttons_[i];
    button.object->SetActive(i < buttons.size());
    if (i < buttons.size()) button.Write(buttons[i]);
    auto* icon = button.object->Demand("Icon")->GetOrAdd<AtlasSprite>();
    icon->object->SetActive(i < icons.size());
    if (i < icons.size()) icon->SetIdentifier(icons[i]);
  }
}
