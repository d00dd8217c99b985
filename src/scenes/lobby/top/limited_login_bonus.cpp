/*
 * Shows the card with the gifts of a login period, puts today's stamp on it and tells what it
 * gave. CoShowLimitedLoginBonus fills the window before it opens, then runs CoDecorate and CoStamp
 * beside its own loop of presses. Stamp and Tell are reached both from CoStamp after its pauses
 * and from an impatient press, so isStamped keeps the stamp from falling twice, and the visible
 * text says that all has been told. The window keeps the bonus itself, as the cells read it again
 * at each refresh.
 */
#include "scenes/lobby/top/limited_login_bonus.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "ui/large_picture.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/touch_pause.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::LoginBonus::BonusItemList;
using Tarvex::Common::O::LoginBonus::LimitedLoginBonus;

namespace {
struct LoginBonusItemIcon : Component {
  Child<TextMesh> countText{this, "Day"};
  Child<RewardItem> item{this, "Item"};
  Child<TextMesh> itemName{this, "Name"};

  void Show(const BonusItemList& bonus, int day, bool isGot) {
    constexpr Color normal, feature{1, 0.6f, 0};
    Parameter::Item::CommonData shown;
    // Writes the MasterNO base part of shown and nothing else; the icon is set separately below.
    static_cast<Parameter::Item::MasterNO&>(shown) = ItemSerializer::MasterNO::LongToMasterNO(bonus.masterNo);
    shown.IconID = bonus.iconID;
    item->Show(shown, bonus.itemNum);
    itemName->text = bonus.name;
    countText->text = ToText(day) + (isGot ? " ✓" : "");
    countText->color = bonus.canPlayFeatureEffect == 1 ? feature : normal;
  }
};

struct LimitedLoginBonusWindow : CMotion::Possession {
  static constexpr int MostColumns = 7;
  Child<LargePicture> bg{this, "Background"}, character{this, "Character"};
  Child<TextMesh> windowBonusTitle{this, "Title"}, windowBonusTerm{this, "Term"};
  ScrollArea list{this, "Board"};
  Template<LoginBonusItemIcon> icon{list.table, "LoginBonusItemIcon"};
  CellList<LoginBonusItemIcon> icons{list, icon};
  Child<TextMesh> getItemListText{this, "Received", Hidden};

  LimitedLoginBonus bonus;
  int columns = 1;
  int days = 0;            // that have their stamp
  bool isStamped = false;  // today's

  void Show(LimitedLoginBonus shown);
  Task CoStamp();
  void Stamp();
  void Tell();
  bool IsTold() const { return getItemListText->object->IsActiveSelf(); }

  Task CoDecorate();
};

std::string TermOf(const LimitedLoginBonus& bonus) {
  // Both dates unset means a period without a term, and its line stays empty.
  if (bonus.startDate.ticks == DateTime::UnsetTicks && bonus.endDate == bonus.startDate) return "";
  const DateTime &start = bonus.startDate, &end = bonus.endDate;
  return GetString_UI("limited_loginbonus_term_title") +
         GetString_UI("limited_loginbonus_term", {{"<%st_month>", start.Month()},
                                                  {"<%st_day>", start.Day()},
                                                  {"<%ed_month>", end.Month()},
                                                  {"<%ed_day>", end.Day()},
                                                  {"<%ed_hour>", end.Hour()},
                                                  {"<%ed_minute>", end.ToText("mm")}});
}

void LimitedLoginBonusWindow::Show(LimitedLoginBonus shown) {
  bonus = std::move(shown);
  const int count = static_cast<int>(bonus.bonusItemList.size());
  // stepNum counts today, whose stamp is still to come: step 3 of 7 opens with two stamps, and
  // Stamp makes them three. The clamp keeps a step of 0, or one past the list, within the gifts
  // there are.
  days = std::clamp(bonus.stepNum - 1, 0, count);
  windowBonusTitle->text = bonus.title;
  windowBonusTerm->text = TermOf(bonus);
  constexpr float width = 128, height = 190;
  // At least one column, as the next line divides by it. Ten gifts give 7 columns and (10 + 6) / 7
  // = 2 lines.
  columns = std::clamp(count, 1, MostColumns);
  const int lines = (count + columns - 1) / columns;
  list.viewport->ScrollRange = {width * static_cast<float>(columns), height * static_cast<float>(std::min(lines, 2))};
  icons.Build({.columns = columns, .rows = std::min(lines, 6), .space = {width, height}});
  // The cells read days when they are filled, not when this is set up, so a Refresh after Stamp is
  // enough to show the new stamp.
  icons.Show(bonus.bonusItemList.size(), [this](LoginBonusItemIcon& cell, int i) {
    cell.Show(bonus.bonusItemList[static_cast<std::size_t>(i)], i + 1, i < days);
  });
  list.viewport->ChangeScrollPositionToIndex(days / columns);
}

// Today's stamp, and then what it gives.
Task LimitedLoginBonusWindow::CoStamp() {
  if (bonus.gearmaidID != 0)
    GearmaidVoicePlayUtility::PlayVoiceByVoiceID(bonus.gearmaidID,
                                                 static_cast<GearmaidVoiceResource::VoiceID>(bonus.gearmaidVoiceID));
  co_await Seconds(0.5f);
  Stamp();
  co_await Seconds(1);
  Tell();
}

void LimitedLoginBonusWindow::Stamp() {
  // Whoever comes second, the pause or the press, finds the stamp in place and doesn't sound it
  // again.
  if (std::exchange(isStamped, true)) return;
  days = std::clamp<int>(bonus.stepNum, 0, static_cast<int>(bonus.bonusItemList.size()));
  icons.Refresh();
  Global::mainAudio->System_PlumkinEncount();
}

void LimitedLoginBonusWindow::Tell() {
  std::string text = GetString_UI("limited_loginbonus_get");
  for (auto& item : bonus.loginGetItems)
    text += "\n" + Format(GetString_UI("sratch_result_item_list_dialog_item"), item.itemName, item.itemNum);
  getItemListText->text = text;
  getItemListText->object->SetActive(true);
  Run(CoLetSee());  // the last tap may have been meant for the stamp
}

// The picture behind the card, and a companion beside it.
Task LimitedLoginBonusWindow::CoDecorate() {
  if (!co_await bg->CoShow(Assets::IllustTutorial(bonus.background)))
    co_await bg->CoShow(Assets::IllustTutorial("loginbg_generic"));
  if (!co_await character->CoShowCompanion(bonus.gearmaidID)) co_return;
  constexpr float place = 140;
  const auto size = Contents::Regulation::Database::GetInformation_GearmaidIllustSize(bonus.gearmaidID);
  if (size) character->object->localPosition = {place, size->PosYForEvent, size->PosZForEvent};
}
}  // namespace

Task CoShowLimitedLoginBonus(LimitedLoginBonus bonus) {
  if (bonus.bonusItemList.empty()) co_return;
  Interlude<LimitedLoginBonusWindow> card;
  card.window->Show(std::move(bonus));
  co_await card.CoOpen();
  card.window->Run(card.window->CoDecorate());
  // The ticket is kept so that a press can stop the pauses.
  Ticket stamp = card.window->Run(card.window->CoStamp());
  for (;;) {
    // A press before the text is up merely hurries: it stops CoStamp and does the rest at once,
    // even if it was meant to close the card. The loop ends with a close that comes when the gifts
    // have been told.
    const bool isClosed = !co_await card.CoNext();
    if (card.window->IsTold() && isClosed) break;
    if (card.window->IsTold()) continue;
    stamp.Stop();  // the player doesn't want to wait
    card.window->Stamp();
    card.window->Tell();
  }
  GearmaidVoicePlayUtility::Stop();
  GearmaidVoicePlayUtility::Release();
  co_await card.CoEnd();
}
