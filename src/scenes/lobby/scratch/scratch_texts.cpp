/*
 * Puts the state of a scratch into the words, marks and picture names of the top: EntryOf makes a
 * whole row of the list, the other functions single texts for the offer. They read the scratch,
 * and in places the balance and the points' grade from the global state, at the moment of the
 * call. After a draw the texts therefore have to be made anew. An empty string means that there is
 * nothing to say.
 */
#include "scenes/lobby/scratch/scratch_texts.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/stack.hpp"
#include "scenes/lobby/scratch/offers.hpp"
#include "state/global_account.hpp"
#include "state/global_scrach.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Scratch::VeltraneType;
using Scratch = ScratchDraw::Scratch;
using Tarvex::Common::O::Response::ePointGachaGrade;

namespace {
// How many draws the player can pay without premium currency. -1: the list doesn't tell.
int64_t DrawsOf(const Scratch& scratch) {
  const auto draws = [](int64_t held, int64_t price) { return price > 0 ? held / price : 0; };
  // Veltrane tickets decide as soon as the player holds one, even if they don't suffice: 3 tickets
  // at 5 each give 0 draws, and the fun is not looked at. A pickup scratch without tickets gives
  // -1 instead of 0, so that no count is shown.
  if (scratch.haveVeltraneTicketNum > 0) return draws(scratch.haveVeltraneTicketNum, scratch.needVeltraneTicketNum);
  if (GlobalScrach::IsPickupScratch(scratch)) return scratch.haveSpTicketNum > 0 ? scratch.haveSpTicketNum : -1;
  if (GlobalScrach::IsVeltraneFunScratch(scratch)) return draws(Global::account->Account->fun, scratch.gachaPrice);
  return -1;
}

// The first match wins: the veltrane type and the beginners' scratches go before the flag, the
// flag before the kind of gacha, and the ticket type decides only when none of these did. An empty
// name makes the list hide the picture.
const char* PictureOf(const Scratch& scratch) {
  using enum Tarvex::Common::O::Response::eGachaType;
  using enum Tarvex::Common::O::Response::eTicketType;
  if (scratch.veltraneType != VeltraneType::None || IsForBeginners(scratch)) return "nsc_menubutton_veltrane";
  if (scratch.gachaFlag == 5) return "nsc_menubutton_pre";
  switch (Tarvex::Common::O::Response::eGachaType{scratch.gachaType}) {
    case GACHA_TYPE_FUN: return "nsc_menubutton_fun";
    case GACHA_TYPE_COSTUME: return "nsc_menubutton_cos";
    case GACHA_TYPE_PICKUPFIX: return "nsc_menubutton_gearmaid";
    default: break;
  }
  switch (Tarvex::Common::O::Response::eTicketType{scratch.ticketType}) {
    case TICKET_TYPE_GPGACHA:
      // For scratches paid with points, gachaNo holds the grade, as in EntryOf.
      return ePointGachaGrade{scratch.gachaNo} == ePointGachaGrade::GradeSP ? "nsc_menubutton_gearmaid" : "";
    case TICKET_TYPE_GOLD: return "nsc_menubutton_acgold";
    case TICKET_TYPE_NORMAL: return "nsc_menubutton_ac";
    default: return "";
  }
}

std::string RarityOf(ePointGachaGrade grade) {
  static constexpr const char* rarities[]{"", "SP", "14", "13", "12", "11"};
  const auto place = static_cast<std::size_t>(grade);
  // The grade serves as index, so the texts must follow the values of the enum. A grade beyond
  // them gives an empty text.
  return place < std::size(rarities) ? rarities[place] : "";
}
}  // namespace

ScratchListWindow::Entry EntryOf(const Scratch& scratch) {
  ScratchListWindow::Entry entry{.name = scratch.gachaName,
                                 .title = scratch.gachaName,
                                 .banner = scratch.bannerUrl,
                                 .picture = PictureOf(scratch)};
  // Only the name grows from here on; the title, which the pages show, stays the plain one.
  if (scratch.veltraneType > VeltraneType::Type1) entry.name += " " + ToText(static_cast<int>(scratch.veltraneType));
  if (GlobalScrach::IsPointScratch(scratch)) entry.name += " ★" + RarityOf(ePointGachaGrade{scratch.gachaNo});
  if (GlobalScrach::IsVeltraneSpecialScratch(scratch) || GlobalScrach::IsVeltraneCollaborationScratch(scratch))
    entry.name += " ★";
  // "New" hides "Bonus", while an offer is added to either: a new scratch with a campaign reads
  // "New, offer".
  entry.mark = scratch.newFlag != 0 ? "New" : scratch.bonusList.empty() ? "" : "Bonus";
  if (scratch.campaignFlag == 1 || scratch.campaign11Flag == 1 || scratch.isInitGacha || scratch.isInitGacha11 ||
      GlobalScrach::GetPickupCount(scratch) > 0)
    entry.mark += entry.mark.empty() ? "Offer" : ", offer";
  const int64_t draws = DrawsOf(scratch);
  // -1 leaves the count empty, 0 reads "0 draws", 1 reads "1 draw" and 150 reads "99+ draws".
  entry.count = draws < 0 ? "" : Format(draws == 1 ? "{0} draw" : "{0} draws", draws > 99 ? "99+" : ToText(draws));
  return entry;
}

std::string MarkOf(const ScratchPayment& payment) {
  const Scratch& scratch = *payment.scratch;
  std::string mark = payment.HasExtraDraw() ? GetString_UI("scratch_featured_count", {{"<%count>", 1}}) : "";
  if (payment.isFirstDraw && payment.Button() != "PayPlumkinButton") return mark;  // a newcomer sees one offer only
  // A first offer goes before a campaign, so the two are never named together.
  if (payment.IsFirstOffer())
    mark += " Once only";
  else if (payment.IsCampaign())
    mark +=
        " " + Format(GetString_UI("scratch_message_01"), payment.isMany ? scratch.campaign11Num : scratch.campaignNum);
  // Without an extra draw the mark begins with the space put before the second part.
  return Trim(mark);
}

// Words that fade with what they stand on name how far they are seen.
std::string GiftText(const std::string& key) { return GetString_UI(key, {{"<%alpha>", "FF"}}); }

std::string BonusText(const Scratch& scratch) {
  if (scratch.bonusList.empty()) return "";
  const auto* next = NextBonus(scratch);
  // There are bonuses, but none is left to reach.
  if (!next) return GetString_UI("scratch_bonus_menu_complete");
  const std::string when = Format(GetString_UI("scratch_bonus_menu_new_info"), next->remainCount);
  if (next->itemParam.empty()) return when;
  const auto& first = *next->itemParam[0];
  const int kinds = static_cast<int>(next->itemParam.size());
  const char* key = kinds == 1               ? "scratch_get_item_name_count"
                    : scratch.gacha11No != 0 ? "scratch_bonus_menu_multi_bonus_ac"
                                             : "scratch_bonus_menu_multi_bonus";
  // The number means different things: for a single kind it is the pieces of it, say 5 of one
  // item; for three kinds it is 3, next to the name of the first.
  return when + " " + Format(GetString_UI(key), first.Name, kinds == 1 ? CountOf(first) : kinds);
}

// Keeps the order of the list and takes each name once, so an item that several bonuses give
// appears where it comes first. Bonuses with no draws remaining are left out.
std::vector<Ref<Parameter::Item::CommonData>> BonusesOf(const Scratch& scratch) {
  std::vector<Ref<Parameter::Item::CommonData>> items;
  for (auto& bonus : scratch.bonusList)
    for (auto& item : bonus.itemParam)
      if (bonus.remainCount > 0 && std::ranges::none_of(items, [&](auto& each) { return each->Name == item->Name; }))
        items.push_back(item);
  return items;
}

int CountOf(const Parameter::Item::CommonData& item) {
  const auto* stack = dynamic_cast<const Parameter::Item::Stack::BaseData*>(&item);
  // What isn't a stack counts as one piece.
  return stack ? stack->Dynamic.Count : 1;
}

std::string TermText(const Scratch& scratch) {
  static constexpr const char* days[]{"scrach_term_sunday",    "scrach_term_monday",   "scrach_term_tuesday",
                                      "scrach_term_wednesday", "scrach_term_thursday", "scrach_term_friday",
                                      "scrach_term_saturday"};
  const DateTime end = scratch.endDate;
  // An end in 1900 or earlier counts as no end at all, so no term is shown.
  if (end.Year() <= 1900 || GlobalScrach::IsVeltraneFunScratch(scratch)) return "";
  return GetString_UI(scratch.isEndMaintenance ? "scrach_term_maintenance" : "scrach_term_day",
                      {{"<%month>", end.Month()},
                       {"<%day>", end.Day()},
                       {"<%week>", GetString_UI(days[end.DayOfWeek()])},
                       {"<%hour>", end.Hour()},
                       {"<%minute>", end.Minute()}});
}

std::string PointsText() {
  // A grade without a rarity, such as 0, means that there is nothing to announce.
  const std::string rarity = RarityOf(Global::scrach->gpGachaPopup);
  return rarity.empty() ? "" : GetString_UI("scratch_get_rare_chip", {{"<%num>", rarity}});
}
