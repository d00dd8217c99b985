/*
 * Works out how draws from a scratch can be paid for, and takes the player through paying. Each
 * currency is a constant table of buttons, numbers, prices and texts, and a ScratchPayment joins
 * one of them with a scratch and computes everything from current values when asked. PaymentsFor
 * chooses the currencies that suit a scratch. CoPay then makes room, checks the balance, asks the
 * player and hands the order to CoDraw. The result it returns can start the same payment again.
 */
#include "scenes/lobby/scratch/payments.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/purchase/ac_charge_manager.hpp"
#include "scenes/lobby/scratch/offers.hpp"
#include "scenes/lobby/scratch/ordering.hpp"
#include "scenes/lobby/scratch/scratch_texts.hpp"
#include "state/global_account.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Picture = DialogManager::ScratchHeight::ResourceType;
using Scratch = ScratchDraw::Scratch;
using enum Tarvex::Common::O::Response::eGachaType;
using enum Tarvex::Common::O::Response::eTicketType;

// The highest amounts that are displayed. Thousands also marks currencies that are counted in
// pieces, which Question words differently from points.
static constexpr int64_t Millions = 999'999'999, Thousands = 9999;

// Where two stand side by side, the second is for many draws at once.
struct ScratchCurrency {
  // The pairs are indexed with isMany: false takes the first, true the second. A currency that
  // leaves out the second price has a null pointer there and is never offered for many draws.
  std::string_view buttons[2];
  // These point to members of Scratch, so that one table serves every scratch and the values are
  // read from the scratch at hand.
  int32_t Scratch::*numbers[2];  // are sent to draw
  int32_t Scratch::*prices[2];
  // Takes the scratch because some balances are kept on it, while others belong to the account or
  // the pack.
  int64_t (*held)(const Scratch& scratch);
  // Is sent with the order, and rules out a first offer. Medals leave it at true, so they count as
  // tickets in both respects.
  bool isTicket = true, hasCampaign = false;
  int64_t mostShown = Thousands;
  const char* unit = "";  // names the price
  const char* bar = "";   // names the balance on the top
  Picture picture = Picture::None;
  const char *title = "", *question = "", *balance = "";  // of the confirmation
};

namespace {
// Looked up on each call, so that a payment made earlier sees the balance of now.
const Parameter::Account::AccountInfo& Account() { return *Global::account->Account; }

// Currencies are told apart by address, as in currency == &AC. They must stay single constants: a
// copy with the same contents would match none of the special cases.
constexpr ScratchCurrency AC{.buttons = {"PayACButton", "PayAC11Button"},
                             .numbers = {&Scratch::gachaNo, &Scratch::gacha11No},
                             .prices = {&Scratch::gachaPrice, &Scratch::gacha11Price},
                             .held = [](const Scratch&) { return int64_t{Account().ac}; },
                             .isTicket = false,
                             .hasCampaign = true,
                             .mostShown = Millions,
                             .unit = "AC",
                             .bar = "scrach_have_ac",
                             .picture = Picture::AC,
                             .title = "scratch_dialog_t_08",
                             .question = "scratch_dialog_ac",
                             .balance = "scratch_have_ac"};
// Both places hold the same number and price, since the price is for one draw. Price() multiplies
// it by Count().
constexpr ScratchCurrency Fun{.buttons = {"PayFUNButton", "PayAC10Button"},
                              .numbers = {&Scratch::gachaNo, &Scratch::gachaNo},
                              .prices = {&Scratch::gachaPrice, &Scratch::gachaPrice},
                              .held = [](const Scratch&) { return int64_t{Account().fun}; },
                              .isTicket = false,
                              .mostShown = Millions,
                              .unit = "FUN",
                              .bar = "scrach_have_fun",
                              .picture = Picture::Fun,
                              .title = "scratch_dialog_t_09",
                              .question = "scratch_dialog_fun",
                              .balance = "scratch_have_fun"};
// These numbers don't apply to a first draw, for which Number() takes gachaNo instead.
constexpr ScratchCurrency Medal{.buttons = {"PayPlumkinButton", "PayPlumkin11Button"},
                                .numbers = {&Scratch::plumkinNo, &Scratch::plumkin11No},
                                .prices = {&Scratch::needPlumkinMedalNum, &Scratch::needPlumkinMedal11Num},
                                .held = [](const Scratch&) { return int64_t{Account().plumkinCoin}; },
                                .unit = "Coins",
                                .bar = "scrach_have_medal",
                                .picture = Picture::Medal,
                                .title = "scratch_dialog_t_07",
                                .question = "scratch_dialog_plumkin_medal_scratch",
                                .balance = "scratch_have_plumkin_medal"};
constexpr ScratchCurrency OwnTicket{
    .buttons = {"PayVeltraneTicketButton", "PayVeltraneTicket11Button"},
    .numbers = {&Scratch::veltraneTicketNo, &Scratch::veltraneTicket11No},
    .prices = {&Scratch::needVeltraneTicketNum, &Scratch::needVeltraneTicket11Num},
    .held = [](const Scratch& scratch) { return int64_t{scratch.haveVeltraneTicketNum}; },
    .unit = "Tickets",
    .bar = "scrach_have_veltrane_ticket",
    .picture = Picture::Ticket,
    .title = "scratch_dialog_t_10",
    .question = "scratch_dialog_scratch_ticket",
    .balance = "scratch_have_scratch_veltrane_ticket"};
// The price for many draws is the same field that Count() reads as their number, so each of them
// costs one ticket. GoldTicket works the same way and differs in the stack it counts.
constexpr ScratchCurrency NormalTicket{
    .buttons = {"PayTicketButton", "PayTicket11Button"},
    .numbers = {&Scratch::gachaNo, &Scratch::gachaNo},
    .prices = {&Scratch::needMainTicketNum, &Scratch::needMainTicket11Num},
    .held = [](const Scratch&) { return int64_t{CountTickets(ScratchTicket::Normal)}; },
    .hasCampaign = true,
    .unit = "Tickets",
    .bar = "scrach_have_ac_ticket",
    .picture = Picture::ACTicket,
    .title = "scratch_dialog_t_08",
    .question = "scratch_dialog_ac_scratch_ticket",
    .balance = "scratch_have_scratch_ac_ticket"};
constexpr ScratchCurrency GoldTicket{.buttons = {"PayGTicketButton", "PayGTicket11Button"},
                                     .numbers = {&Scratch::gachaNo, &Scratch::gachaNo},
                                     .prices = {&Scratch::needMainTicketNum, &Scratch::needMainTicket11Num},
                                     .held = [](const Scratch&) { return int64_t{CountTickets(ScratchTicket::Gold)}; },
                                     .hasCampaign = true,
                                     .unit = "Gold tickets",
                                     .bar = "scrach_have_ac_gold_ticket",
                                     .picture = Picture::ACTicket,
                                     .title = "scratch_dialog_t_08",
                                     .question = "scratch_dialog_ac_gold_scratch",
                                     .balance = "scratch_have_ac_gold_ticket"};
// For these the player chooses chips first.
constexpr ScratchCurrency PickupTicket{.buttons = {"SPScratchButton"},
                                       .numbers = {&Scratch::gachaNo},
                                       .prices = {&Scratch::needPlumkinMedalNum},
                                       .held = [](const Scratch& scratch) { return int64_t{scratch.haveSpTicketNum}; },
                                       .unit = "Tickets",
                                       .bar = "scrach_have_gearmaid_ticket"};
// Has no second price, so PaymentsFor adds it for a single draw only.
constexpr ScratchCurrency Points{.buttons = {"GPScratchButton"},
                                 .numbers = {&Scratch::gachaNo},
                                 .prices = {&Scratch::gachaPrice},
                                 .held = [](const Scratch&) { return int64_t{Account().GachaPoint}; },
                                 .mostShown = Millions,
                                 .unit = "Points",
                                 .bar = "scrach_have_scrach_point"};
// Has neither numbers, prices nor a balance function, so those pointers are null. Number(),
// Price() and Held() must therefore check rarityTicket before they touch the currency, and a
// payment with this currency must have a ticket number that isn't 0.
constexpr ScratchCurrency RarityTicket{.picture = Picture::RarityTicket,
                                       .title = "scratch_dialog_t_10",
                                       .question = "scratch_dialog_rarity_ticket",
                                       .balance = "scratch_have_rarity_ticket"};

// Premium scratches give items, the others chips; a few give both.
Incoming RoomFor(const ScratchPayment& payment) {
  // The checks go from the currency to the scratch: premium tickets need room for items, and
  // anything else but AC needs it for chips. Only AC depends on the scratch. Without a flag and
  // without being a costume scratch, it gives chips if its ticket type is medals, and otherwise
  // room is needed for both.
  const Scratch& scratch = *payment.scratch;
  if (payment.currency == &NormalTicket || payment.currency == &GoldTicket) return Incoming::Items;
  if (payment.currency != &AC) return Incoming::Chips;
  if (scratch.gachaFlag != 0 || GlobalScrach::IsVeltraneCosutumeScratch(scratch)) return Incoming::Items;
  return scratch.ticketType == static_cast<int>(TICKET_TYPE_PLUMKINMEDAL) ? Incoming::Chips : Incoming::Both;
}

// Only the display is capped: 12,345 tickets appear as 9,999, while paying still goes by the real
// number.
std::string Shown(int64_t amount, const ScratchCurrency& currency) {
  return Format("{0:N0}", std::min(amount, currency.mostShown));
}

const char* KeyOfAC(const char* usual, const char* ofMaker) {
  return Global::system->IsAccountKestromID() ? ofMaker : usual;
}

// Expects a payment that is affordable, as CoPay has checked by then, so the balance after paying
// is never shown below zero.
Ref<DialogManager::ScratchHeight> Question(const ScratchPayment& payment) {
  const ScratchCurrency& currency = *payment.currency;
  const std::string& name = payment.scratch->gachaName;
  const int64_t price = payment.Price(), held = payment.Held();
  const bool isCounted = currency.mostShown == Thousands;
  auto dialog = New<DialogManager::ScratchHeight>();
  dialog->Title = GetString_UI(currency.title);
  // A rarity ticket has its own wording with the ticket's name, and always stands for one ticket
  // and one draw.
  if (payment.rarityTicket != 0)
    dialog->Message = Format(GetString_UI(currency.question), RarityTicketName(payment.rarityTicket), 1, name, 1);
  else
    dialog->Message = Format(GetString_UI(currency.question), Format("{0:N0}", price), name, payment.Count());
  dialog->resourceID = currency.picture;
  dialog->resourceText =
      GetString_UI(&currency == &AC ? KeyOfAC(currency.balance, "scratch_have_availabl_ac") : currency.balance);
  dialog->resorceCountText = Format(GetString_UI(isCounted ? "scratch_show_count" : "scratch_show_point"),
                                    Shown(held, currency), Shown(held - price, currency));
  // Only a first draw with medals or the scratch's own tickets can't be declined; a first draw
  // with AC or FUN still can.
  dialog->canDecline = !payment.isFirstDraw || (&currency != &Medal && &currency != &OwnTicket);
  if (&currency == &AC) {
    dialog->limitDate = TermText(*payment.scratch);
    dialog->isSCCButtonActive = true;
  }
  return dialog;
}

// The player buys premium currency, and chooses anew afterwards.
Task CoTellShortage(int64_t price) {
  auto dialog =
      TextDialog("dialog_title_ac_shortage", KeyOfAC("dialog_body_ac_shortage", "dialog_body_ac_shortage_kestrom_id"),
                 DialogManager::ButtonID::ACCharge);
  dialog->Message = Format(dialog->Message, Format("{0:N0}", price), Account().ACDisp());
  // Any other answer just closes the dialog. The draw isn't tried again after buying, since CoPay
  // returns none in either case.
  if (co_await Ask(dialog) == "UIDialogACChargeButton") co_await Scene::acChargeManager->CoBuy(false, price);
}

}  // namespace

bool IsForBeginners(const Scratch& scratch) {
  static constexpr auto types = {GACHA_TYPE_TUTORIAL_HUNTER, GACHA_TYPE_TUTORIAL_RANGER,  GACHA_TYPE_TUTORIAL_FORCE,
                                 GACHA_TYPE_TUTORIAL_BRAVER, GACHA_TYPE_TUTORIAL_BOUNCER, GACHA_TYPE_PLUMKINMEDAL};
  return std::ranges::count(types, Tarvex::Common::O::Response::eGachaType{scratch.gachaType}) > 0;
}

// The exceptions come before the table. A rarity ticket must be first, as its currency has no
// numbers. For AC after the first draw, a scratch with flag 0 uses acNo or ac11No, while one with
// flag 5 falls through to gachaNo or gacha11No.
int32_t ScratchPayment::Number() const {
  if (rarityTicket != 0) return scratch->acNo;
  if (isFirstDraw && currency == &Medal) return scratch->gachaNo;
  if (!isFirstDraw && currency == &AC && scratch->gachaFlag == 0) return isMany ? scratch->ac11No : scratch->acNo;
  return (*scratch).*currency->numbers[isMany];
}

// For FUN the number follows the balance. At 200 each, 1,500 held gives 7 draws and 5,000 gives
// 10. With 300 it is still 2, which then costs 400 and is not affordable. A price of 0 is divided
// by as 1. Premium tickets and the main AC scratch take their number from the scratch, so it can
// be 0, which IsAffordable() refuses.
int ScratchPayment::Count() const {
  constexpr int fewest = 2, most = 10;
  if (!isMany) return 1;
  if (currency == &Fun)  // as many as the player can pay
    return static_cast<int>(std::clamp<int64_t>(Held() / std::max(scratch->gachaPrice, 1), fewest, most));
  if (currency == &NormalTicket || currency == &GoldTicket) return scratch->needMainTicket11Num;
  if (currency != &AC) return 11;
  switch (Tarvex::Common::O::Response::eGachaType{scratch->gachaType}) {
    case GACHA_TYPE_COSTUME: return 10;
    case GACHA_TYPE_MAIN_AC: return scratch->needMainTicket11Num;
    default: return 11;
  }
}

// The whole price, not that of one draw.
int64_t ScratchPayment::Price() const {
  if (rarityTicket != 0) return 1;
  const int64_t price = (*scratch).*currency->prices[isMany];
  const bool isPremium = currency == &NormalTicket || currency == &GoldTicket;
  // Applies to single draws with premium tickets only: when needMainTicketNum is 0, the price is
  // read from the medal field.
  if (isPremium && !isMany && price == 0) return scratch->needPlumkinMedalNum;  // most say it there
  // Seven draws at 200 FUN make 1,400. Count() reads the balance, so this price changes along with
  // it.
  return currency == &Fun ? price * Count() : price;
}

// The currency of a rarity ticket has no balance function; its balance is looked up on the account
// by the ticket's master number.
int64_t ScratchPayment::Held() const {
  return rarityTicket != 0 ? Account().GetConfirmScratchTicketRarity(rarityTicket) : currency->held(*scratch);
}

// A repeated payment for many draws looks at campaign11Flag alone and skips the check of the
// currency.
bool ScratchPayment::IsCampaign() const {
  if (isRepeated && isMany) return scratch->campaign11Flag == 1;  // whatever pays
  // Medals take part in a campaign only on the first draw. From here on, campaign11Flag counts
  // just for many draws with AC; many draws with tickets go by campaignFlag.
  if (!currency->hasCampaign && !(currency == &Medal && isFirstDraw)) return false;
  return (isMany && currency == &AC ? scratch->campaign11Flag : scratch->campaignFlag) == 1;
}

// Ten draws for a costume scratch have no extra one; eleven do, if paid with AC, medals or the
// scratch's own tickets.
bool ScratchPayment::HasExtraDraw() const {
  return Count() > 10 && (currency == &AC || currency == &Medal || currency == &OwnTicket);
}

// AC and points need only a price, so they are offered even when the balance is too low, and CoPay
// deals with the shortage. All others must be affordable.
bool ScratchPayment::IsOffered() const {
  return currency == &AC || currency == &Points ? Count() > 0 && Price() > 0 : IsAffordable();
}

// Single and many draws have separate first offers. CoPay asks this after the draw, to learn
// whether the price just paid is still good.
bool ScratchPayment::IsFirstOffer() const {
  return !currency->isTicket && (isMany ? scratch->isInitGacha11 : scratch->isInitGacha);
}

// With 300 FUN left at 200 each, two draws would cost 400, so many becomes one. A payment for a
// single draw never turns into many.
ScratchPayment ScratchPayment::Again() const {
  ScratchPayment next = *this;
  next.isRepeated = true;
  if (currency == &Fun) next.isMany &= IsAffordable();
  return next;
}

// Single premium draws are paid for on the top only.
bool ScratchPayment::IsOfferedAgain() const {
  const bool isPremium = GlobalScrach::IsACScratch(*scratch) || GlobalScrach::IsACGoldScratch(*scratch);
  // Asks about the payment as it would be repeated, so many draws with FUN are still offered when
  // the balance pays for just one.
  return (isMany || !isPremium) && Again().IsOffered();
}

std::string_view ScratchPayment::Unit() const { return currency->unit; }
std::string_view ScratchPayment::Button() const { return currency->buttons[isMany]; }

std::string ScratchPayment::HeldText() const {
  const char* key = currency == &AC ? KeyOfAC(currency->bar, "scrach_have_availabl_ac") : currency->bar;
  return GetString_UI(key) + ": " + Shown(Held(), *currency);
}

// A scratch that fits none of the sorts gets no payments, and the list is empty.
std::vector<ScratchPayment> PaymentsFor(const Ref<Scratch>& scratch, bool isFirstDraw) {
  using Sort = GlobalScrach;
  std::vector<ScratchPayment> payments;
  // Adds the single draw first, then many draws if the scratch has a price above 0 for them. The
  // pointer is tested first, as reading through a null one is undefined.
  const auto add = [&](const ScratchCurrency& currency) {
    payments.push_back({.scratch = scratch, .currency = &currency, .isFirstDraw = isFirstDraw});
    const bool hasMany = currency.prices[1] && (*scratch).*currency.prices[1] > 0;
    if (hasMany)
      payments.push_back({.scratch = scratch, .currency = &currency, .isMany = true, .isFirstDraw = isFirstDraw});
  };
  const Scratch& entry = *scratch;
  // The first match decides, so flag 5 means AC alone, whatever sort the scratch would be
  // otherwise.
  if (entry.gachaFlag == 5) {
    add(AC);
  } else if (Sort::IsPointScratch(entry)) {
    add(Points);
  } else if (Sort::IsPickupScratch(entry)) {
    add(PickupTicket);
  } else if (Sort::IsVeltraneTutorialScratch(entry) || Sort::IsVeltraneCollaborationScratch(entry) ||
             Sort::IsVeltraneSpecialScratch(entry) || Sort::IsVeltraneScratch(entry)) {
    add(AC);
    // One ticket is enough to replace medals, even if a draw costs more than that.
    add(entry.haveVeltraneTicketNum > 0 ? OwnTicket : Medal);
  } else if (Sort::IsVeltraneTicketScratch(entry)) {
    add(OwnTicket);
  } else if (Sort::IsVeltraneFunScratch(entry)) {
    add(Fun);
  } else if (Sort::IsVeltraneCosutumeScratch(entry)) {
    add(AC);
  } else if (Sort::IsACScratch(entry) || Sort::IsACGoldScratch(entry)) {
    add(AC);
    add(Sort::IsACGoldScratch(entry) ? GoldTicket : NormalTicket);
  }
  return payments;
}

ScratchPayment PaymentWithTicket(const Ref<Scratch>& scratch, int64_t rarityTicket) {
  return {.scratch = scratch, .currency = &RarityTicket, .rarityTicket = rarityTicket};
}

// The order of steps matters: room and balance are checked before the question, so the player is
// never asked to confirm a draw that can't be made. The payment is taken by value and lives in the
// coroutine while it waits for answers.
TaskOf<Ref<ScratchDraw>> CoPay(ScratchPayment payment) {
  constexpr uint8_t ForRarity = 4;  // in place of the scratch's flag
  if (!co_await CoMakeRoom(RoomFor(payment))) co_return nullptr;
  if (!payment.IsAffordable()) {
    Global::mainAudio->System_InterfaceError();
    if (payment.currency == &AC) co_await CoTellShortage(payment.Price());
    co_return nullptr;
  }
  // Built before the dialog opens, from the same balance that the question shows. For FUN the
  // number of draws depends on that balance, so building it after the answer could send another
  // number than was confirmed.
  const ScratchOrder order{.scratch = payment.scratch,
                           .gachaNo = payment.Number(),
                           .count = payment.Count(),
                           .flag = payment.rarityTicket != 0 ? ForRarity : payment.scratch->gachaFlag,
                           .isTicket = payment.currency->isTicket,
                           .isCampaign = payment.IsCampaign(),
                           .rarityTicket = payment.rarityTicket};
  if (co_await Ask(Question(payment)) != "UIDialogYesButton") co_return nullptr;
  const auto draw = co_await CoDraw(order);
  if (!draw) co_return nullptr;
  // Emptying the list also makes canRepeat answer false below. The scratch itself lives on, as the
  // payment and the draw hold references to it.
  if (payment.IsFirstOffer()) Global::scrach->ScrachList.clear();  // the next price is another one
  // Both functions keep a copy of the payment and not the draw, so the draw doesn't hold itself
  // alive. Again() and IsOfferedAgain() run when they are called, with the balance and prices of
  // that moment.
  draw->again = [payment] { return CoPay(payment.Again()); };
  draw->canRepeat = [payment] { return IsListKnown() && payment.IsOfferedAgain(); };
  co_return draw;
}
