/*
 * Runs the screen where scratches are chosen, paid for and drawn. CoShow takes one press after
 * another and hands it to CoUse, which carries out the action and then lets CoShowTop bring the
 * screen up to date. What is seen follows from mode_, list_ and chosen_, from which Show builds
 * everything anew. An empty Global::scrach->ScrachList is the sign for CoShowTop to fetch the
 * scratches again. Beginners take the same path, with fewer buttons and a guide running beside it.
 */
#include "scenes/lobby/scratch/lobby_gachan_scene.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item_point.hpp"
#include "framework/scene/interlude.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/purchase/ac_charge_manager.hpp"
#include "scenes/lobby/scratch/offers.hpp"
#include "scenes/lobby/scratch/ordering.hpp"
#include "scenes/lobby/scratch/payments.hpp"
#include "scenes/lobby/scratch/prizes.hpp"
#include "scenes/lobby/scratch/scratch_texts.hpp"
#include "scenes/lobby/scratch/scratch_top_window.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "state/lessons.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/quick_menu.hpp"
#include "ui/tutorial_play_items.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
constexpr auto& Tickets = Definition::Item::ConfirmScratchTicketDef::CONFIRM_SCRATCH_TICKET_LIST;
bool HasTickets() {
  return std::ranges::any_of(Tickets, [](auto ticket) {
    return Global::account->Account->GetConfirmScratchTicketRarity(static_cast<int64_t>(ticket)) > 0;
  });
}
// Decides whether Show offers the ticket button. CoUseTickets does not ask again, so a kind that
// must not take these tickets has to be ruled out here.
bool TakesRarityTickets(const ScratchDraw::Scratch& scratch) {
  using Type = GlobalScrach::Type;
  return !GlobalScrach::IsVeltraneFunScratch(scratch) && !GlobalScrach::IsVeltraneCosutumeScratch(scratch) &&
         Type{scratch.gachaType} != Type::GACHA_TYPE_COSTUME11 && !GlobalScrach::IsPickupScratch(scratch);
}

// Leads a beginner to the draw that his first medal pays.
struct PlayerFirstDraw : GlobalTutorial::Player {
  explicit PlayerFirstDraw(SceneObject* target) : target(target) {}
  // Without a button there is nothing to point at, so the guide does not apply.
  bool isTutorial() const override { return target != nullptr; }
  void Setup() override {
    AddItem(PlayItemMiravelBalloon({GetString_UI("tu_0004_n05_b"), GetString_UI("tu_0004_n06_b")}));
    auto guide = New<DialogManager::TutorialGuide>();
    guide->Targets = {target};
    guide->Reminder = GetString_UI("tu_0004_n06_b");
    AddItem(PlayItemGuide(guide, {target->name}));
  }
  Handle<SceneObject> target;
};
// Tries once a frame until the guide can play. CoShow starts it with Run and does not wait for it,
// so presses are taken meanwhile.
Task CoLeadToDraw(SceneObject* button) {
  GlobalTutorial::PlayerList list;
  list.RegistPlayer(std::make_unique<PlayerFirstDraw>(button));
  while (!list.PlayIfConditionTrue()) co_await NextFrame();
}
}  // namespace

// The tickets for chips of one rarity that the player has.
struct ScratchTicketSelectDialog : CMotion::Possession {
  struct Row : Component {
    Child<TextMesh> name{this, "Name"}, count{this, "Count"};
    Child<UICommonButton> use{this, "Use"};
  };
  // One row for each entry of Tickets, in the same order: Show and TicketOf use one index for
  // both.
  Children<Row> rows{this, "Ticket", static_cast<int>(std::size(Tickets))};

  void Show() {
    for (std::size_t i = 0; i < rows.size(); ++i) {
      const uint32_t held = Global::account->Account->GetConfirmScratchTicketRarity(static_cast<int64_t>(Tickets[i]));
      // Rows without tickets are hidden but keep their place, so the index still fits Tickets.
      rows[i]->object->SetActive(held > 0);
      rows[i]->name->text = RarityTicketName(static_cast<int64_t>(Tickets[i]));
      rows[i]->count->text = Format(GetString_UI("confirm_scratch_num_text"),
                                    Parameter::Account::AccountInfo::ConfirmScratchTicketRarityDisp(held));
      LabelWith(*rows[i]->use, BuiltinText::GetTextString("button_use"));
      // The numbers start at 11, as in RarityTicketName: the first row's button ends in 11, the
      // third in 13.
      rows[i]->use->object->name = "Button_CONFIRM_SCRATCH_TICKET_RARITY" + ToText(11 + i);
    }
  }
  // Gives 0 when the press was for none of the rows, which CoUseTickets takes as no choice.
  int64_t TicketOf(const Press& press) const {
    for (std::size_t i = 0; i < rows.size(); ++i)
      if (rows[i]->use->Sent(press)) return static_cast<int64_t>(Tickets[i]);
    return 0;
  }
};

// The list must be emptied before CoShowTop, which then fetches it, and CanDrawFirst needs the
// scratch that CoShowTop has chosen.
Task LobbyGachanScene::CoShow() {
  constexpr int ScratchMusic = 9;
  if (kind == Kind::Tutorial) Global::quickMenu->SetVisible(false);  // the guide opens it
  Label(*bonus, "scratch_bonus_list_title");
  Label(*ticket, "scratch_have_rarity_ticket");
  Label(*detail, "ac_detail_button_text");
  Label(*charge, "menu_main_button_ac_charge");
  Label(*help, "menu_main_button_help");
  Global::scrach->ScrachList.clear();  // from an earlier visit
  Run(CoPlayScreenMusic(ScratchMusic));
  co_await CoShowTop();
  if (kind == Kind::Tutorial && !CanDrawFirst()) co_return co_await CoLeave();  // the lobby lets him earn the price
  if (kind == Kind::Tutorial)
    Run(CoLeadToDraw(offer->ButtonOf("PayPlumkinButton")));  // meanwhile the top listens
  else
    co_await CoWindowHelp({"LM7"});
  // Each action is awaited to its end before the next press is taken, so two draws cannot overlap.
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (IsBack(press)) break;
    co_await CoUse(press);
  }
  // Only a beginner who leaves without a draw still has this lesson next; CoDrawFor moves it on
  // after the first one.
  if (kind == Kind::Tutorial && Lessons::Next() == Lessons::Drawing) Lessons::PutOff();
  co_await CoLeave();
}

// The guide waits for the button that takes medals. The account's other characters may have spent them. Whoever has
// tickets draws with those. If nothing else is on offer the lobby would lead him here again and again.
bool LobbyGachanScene::CanDrawFirst() const {
  // Medals decide alone where the scratch takes them, even if the player has too few; tickets
  // count only where there is no payment by medals.
  const auto payments = Payments();
  const auto medals = std::ranges::find(payments, "PayPlumkinButton", &ScratchPayment::Button);
  if (medals != payments.end()) {
    // Kept even when the draw cannot be paid, since it is then that the lobby needs the price.
    Global::scrach->firstDrawPrice = medals->Price();
    return medals->IsOffered();
  }
  const auto tickets = std::ranges::find(payments, "PayVeltraneTicketButton", &ScratchPayment::Button);
  const bool canDraw = tickets != payments.end() && tickets->IsOffered();
  if (!canDraw) Lessons::PutOff();
  return canDraw;
}

Task LobbyGachanScene::CoShowTop() {
  // After most actions the list is still there and is only shown again. After a fetch the order
  // matters: Preferred searches the new list_ for the number of the old chosen_, so it runs before
  // Choose replaces that one, and the request is cleared last so that it counts only once.
  if (Global::scrach->ScrachList.empty()) {
    co_await CoFetchScratches(kind == Kind::Tutorial);
    list_ = ListOf(mode_);
    Choose(Preferred());
    request = Request::None;
  }
  Show();
  co_await CoOpenTop(mode_ == ScrachMode::PointScratch ? "scratch_guide_03" : "scratch_guide_00");
}

std::vector<Ref<ScratchDraw::Scratch>> LobbyGachanScene::ListOf(ScrachMode mode) {
  using enum ScrachMode;
  // Flags 0 and 2 belong to Veltrane, 1 to Corvanth and 3 to the points.
  static constexpr ScrachMode modes[]{Veltrane, Corvanth, Veltrane, PointScratch};  // by flag
  std::vector<Ref<Scratch>> list;
  for (auto& scratch : Global::scrach->ScrachList) {
    // Flag 5 is treated as 1 and so lands in Corvanth. Flag 4 lies beyond the table and is listed
    // in no mode.
    const int flag = scratch->gachaFlag == 5 ? 1 : scratch->gachaFlag;
    if (flag < std::ssize(modes) && modes[flag] == mode) list.push_back(scratch);
  }
  return list;
}

int LobbyGachanScene::Preferred() const {
  using Type = GlobalScrach::Type;
  // The first rule that applies decides: beginners, then a request, then the earlier choice. That
  // is compared by number, because a fetch makes new objects.
  const auto found = std::ranges::find_if(list_, [this](auto& scratch) {
    if (kind == Kind::Tutorial) return IsForBeginners(*scratch);
    if (request == Request::GoToScratchForCosutume) return Type{scratch->gachaType} == Type::GACHA_TYPE_COSTUME;
    if (request == Request::GoToScratchForFUN) return Type{scratch->gachaType} == Type::GACHA_TYPE_FUN;
    return chosen_ && scratch->gachaNo == chosen_->gachaNo;  // that was there before
  });
  // Place 0 also stands for an empty list; Choose turns it into no choice.
  return found == list_.end() ? 0 : static_cast<int>(found - list_.begin());
}

// Compares references, not numbers, so chosen_ must come from the present list_. With an empty
// list it gives 0.
int LobbyGachanScene::Place() const { return static_cast<int>(std::ranges::find(list_, chosen_) - list_.begin()); }
void LobbyGachanScene::Choose(int place) {
  // Any place outside the list leaves nothing chosen.
  chosen_ = place >= 0 && place < std::ssize(list_) ? list_[static_cast<std::size_t>(place)] : nullptr;
}

// Made anew at each call, so it follows the present balances. Without a chosen scratch it is
// empty, and Show and CanDrawFirst can go through it without a test.
std::vector<ScratchPayment> LobbyGachanScene::Payments() const {
  return chosen_ ? PaymentsFor(chosen_, kind == Kind::Tutorial) : std::vector<ScratchPayment>();
}

// Changes nothing but the view, so it may be called after any change of mode_, list_ or chosen_.
void LobbyGachanScene::Show() {
  const bool isForPoints = mode_ == ScrachMode::PointScratch, isOwn = mode_ == ScrachMode::Veltrane;
  std::vector<ScratchListWindow::Entry> entries;
  for (auto& scratch : list_) entries.push_back(EntryOf(*scratch));
  ScratchOfferWindow::Offer page;
  std::vector<std::string> lines;
  // Drops empty lines, which lets the calls below pass "" for what does not apply, and repeated
  // ones: two payments from the same balance name it once.
  const auto add = [&](const std::string& line) {
    if (!line.empty() && std::ranges::count(lines, line) == 0) lines.push_back(line);
  };
  if (chosen_) {
    add(isForPoints ? "" : TermText(*chosen_));
    add(BonusText(*chosen_));
    page.bonuses = BonusesOf(*chosen_);
    add(isForPoints ? "" : PointsText());
    if (GlobalScrach::IsPickupScratch(*chosen_))
      add(GetString_UI("scratch_gearmaid_text", {{"<%AC>", Global::account->Account->ACDisp()}}));
  }
  for (auto& payment : Payments()) {
    add(payment.HeldText());
    // In the point mode the button's name ends with the place of the scratch, so the one at place
    // 2 gets a 2 after its usual name.
    const std::string number = isForPoints ? ToText(Place()) : "";
    page.prices.push_back({.button = std::string(payment.Button()) + number,
                           .count = payment.Count(),
                           .price = payment.Price(),
                           .unit = payment.Unit(),
                           .mark = MarkOf(payment),
                           .isOffered = payment.IsOffered()});
  }
  page.text = Join(lines, "\n");
  ShowTop(entries, Place(), "img/scratch/", page);

  const auto show = [](auto& button, bool isShown) { button->object->SetActive(isShown); };
  // Also true when nothing is chosen. The lines below read chosen_ only once this is false or
  // after testing it themselves.
  const bool isGuest = kind == Kind::Tutorial || !chosen_;
  show(bonus, !isGuest && !chosen_->bonusList.empty());
  const int draws = isGuest || !Global::scrach->HasPickupScratch() ? 0 : GlobalScrach::GetPickupCount(*chosen_);
  show(presents, draws > 0);
  LabelWith(*presents, Format(GetString_UI("scratch_pickup_pickup_count"), draws) + " " +
                           GetString_UI("scratch_pickup_pickup_to_count"));
  show(ticket, !isGuest && isOwn && TakesRarityTickets(*chosen_));
  // Without tickets the button stays visible but cannot be used.
  ticket->Enable(HasTickets());
  show(rates, !isGuest);
  // Asks for chosen_ and not for isGuest, so beginners can open this page too.
  show(detail, chosen_ && !isForPoints && !chosen_->lineUpUrl.empty());
  show(help, !isGuest);
  show(points, kind == Kind::Normal);
  show(sister, kind == Kind::Normal);
  // From Corvanth the way to the points is shut, and from the points the way to Corvanth; both
  // lead over Veltrane, which is why the labels below name it there.
  points->Enable(mode_ != ScrachMode::Corvanth);
  sister->Enable(!isForPoints);
  Label(*points, isForPoints ? "scratch_dialog_name_veltrane" : "scratch_guide_03");
  Label(*sister, mode_ == ScrachMode::Corvanth ? "scratch_dialog_name_veltrane" : "scrach_interlocking_corvanth_title");
  charge->Enable(Global::system->IsPossibleBilling);
}

// A press is tried as a price, then as a move in the list, then as one of the buttons. One that
// fits none of them changes nothing.
Task LobbyGachanScene::CoUse(const Press& press) {
  if (const int price = offer->PriceOf(press); price >= 0) {
    // Show added the prices in the order of Payments(), so the place of the pressed price is the
    // place of its payment.
    co_await CoDrawFor(Payments().at(static_cast<std::size_t>(price)));
    // CoDrawFor has already brought up the top again.
    co_return;
  }
  if (const int place = PlaceAfter(press, Place()); place != Place()) {
    Choose(place);
    // Another choice from the same list needs no fetch and no new opening, only a redraw.
    co_return Show();
  }
  if (points->Sent(press))
    co_await CoTurnTo(mode_ == ScrachMode::PointScratch ? ScrachMode::Veltrane : ScrachMode::PointScratch);
  else if (sister->Sent(press))
    co_await CoTurnTo(mode_ == ScrachMode::Corvanth ? ScrachMode::Veltrane : ScrachMode::Corvanth);
  else if (ticket->Sent(press))
    co_await CoUseTickets();
  else if (rates->Sent(press))
    co_await CoShowRates();
  else if (detail->Sent(press))
    co_await CoShowPage(chosen_->lineUpUrl);
  else if (help->Sent(press))
    co_await CoShowPage(URL::Address(URL::SP_SCRATCH_HELP));
  else if (charge->Sent(press))
    co_await acChargeManager->CoBuy();
  else if (bonus->Sent(press))
    co_await CoShowBonuses(*this, chosen_);
  else if (presents->Sent(press))
    co_await CoShowPickupBonuses(*this, chosen_);
  else
    co_return;
  // CoTurnTo closes the window and sets only the state, so the new mode appears through this call.
  co_await CoShowTop();
}

TaskOf<bool> LobbyGachanScene::CoDrawFor(ScratchPayment payment) {
  // Pickup and point scratches have draws of their own and use only the payment's scratch; the
  // kind of payment matters to CoPay alone.
  const auto draw = GlobalScrach::IsPickupScratch(*payment.scratch)  ? co_await CoDrawPickups(*this, payment.scratch)
                    : GlobalScrach::IsPointScratch(*payment.scratch) ? co_await CoDrawForPoints(*this, payment.scratch)
                                                                     : co_await CoPay(payment);
  if (draw) {
    // Done before the prizes are shown, so that the lesson counts as passed however long he looks
    // at them.
    if (kind == Kind::Tutorial && !Global::system->IsTutorialOver()) Lessons::GoOnWith(Lessons::Equipping);
    co_await CoShowPrizes(*this, draw);
  }
  // Also after a draw that came to nothing, as the list may have been emptied on the way and is
  // then fetched here.
  co_await CoShowTop();
  co_return draw != nullptr;
}

// As long as there are some: who has used one is asked again.
Task LobbyGachanScene::CoUseTickets() {
  int64_t ticket = 0;
  do {
    // Made anew in each round, so that the rows show the counts left after the last draw.
    Interlude<ScratchTicketSelectDialog> tickets;
    tickets.window->Show();
    co_await tickets.CoOpen();
    // Without this, closing the second window would leave the ticket of the first round in place
    // and pay with it again.
    ticket = 0;
    while (const auto press = co_await tickets.CoNext())
      if ((ticket = tickets.window->TicketOf(*press)) != 0) break;
    // The window is closed before the draw starts; HasTickets is asked after it, when the used
    // ticket is gone.
    co_await tickets.CoEnd();
  } while (ticket != 0 && co_await CoDrawFor(PaymentWithTicket(chosen_, ticket)) && HasTickets());
}

Task LobbyGachanScene::CoShowRates() {
  // The rates are asked for under the number of the first payment; the scratch's own number is
  // used only when there are no payments.
  const auto payments = Payments();
  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::GetGachaItemRate(Global::player->Personal.CharacterNO, chosen_->gachaFlag,
                                                          payments.empty() ? chosen_->gachaNo : payments[0].Number()));
  if (result.ID != 0) co_await CoFail(result);
  if (reply->gachaItemInfoList.empty()) co_return;
  auto dialog = New<DialogManager::Scroll>();
  dialog->Title = chosen_->gachaName;
  dialog->ButtonID = DialogManager::ButtonID::Close;
  for (auto& [name, rate] : reply->gachaItemInfoList)
    dialog->Message += Format(GetString_UI("scrach_item_rate_dialog_rate"), name, rate) + "\n";
  co_await Ask(dialog);
}

// A list without a scratch is closed for repairs. That of the sibling game is for linked accounts.
Task LobbyGachanScene::CoTurnTo(ScrachMode mode) {
  // Looked up before anything changes, so that a refusal below leaves the present mode and choice
  // as they were.
  const auto list = ListOf(mode);
  // True in both directions, so going to the points or coming back from them needs no linked
  // account.
  const bool isPoint = mode == ScrachMode::PointScratch || mode_ == ScrachMode::PointScratch;
  if (!isPoint && !Global::system->IsAccountKestromID())
    co_return co_await Tell("scrach_interlocking_corvanth_title", "scrach_interlocking_corvanth");
  if (list.empty())
    co_return co_await Tell(isPoint ? "scrach_maintenance_point_scrach_title" : "scrach_maintenance_corvanth_title",
                            isPoint ? "scrach_maintenance_point" : "scrach_maintenance_corvanth");
  co_await CoCloseWindow();
  mode_ = mode;
  list_ = list;
  // Must follow the new list_, from which it picks.
  Choose(0);
}
