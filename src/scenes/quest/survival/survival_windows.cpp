/*
 * Fills the windows between the phases of a survival battle: the points gained, the player's
 * status and the shop. They only read the run and the player's battle figures and write texts,
 * colours and buttons; buying itself is up to SurvivalRun. The shop's offers follow from the
 * number of purchases, so after each one it has to be shown again. What has been bought appears
 * both as a list in the shop and as coloured figures in the status.
 */
#include "scenes/quest/survival/survival_windows.hpp"

#include <algorithm>
#include <map>

#include "base/format.hpp"
#include "base/rich_text.hpp"
#include "base/text.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/quest/survival/survival_run.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "ui/lists/item_figures.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::StoreSkillID;
using Action = SupportPoints::Action;

namespace {
struct Row {
  Action action;
  const char* caption;
};
// The order of the rows is that of the full list, and decides between equal points in the short
// one. Each action passed to Show needs a row: without one its place would be just past the end,
// and Rows is indexed with it.
constexpr Row Rows[]{{Action::Action_NormalAttack, "SB_Spoint_NormalAttack_Caption"},
                     {Action::Action_StartUp_SpAttackChip, "SB_Spoint_SpAttackChip_Caption"},
                     {Action::Action_StartUp_SupportChip, "SB_Spoint_SChip_Caption"},
                     {Action::Action_StartUp_ActiveChip_Ct, "SB_Spoint_AChip_Caption"},
                     {Action::Action_StartUp_ActiveChip_NonCt, "SB_Spoint_AChipNonCt_Caption"},
                     {Action::Action_MovingDistance, "SB_Spoint_Moving_Caption"},
                     {Action::Action_Avoid, "SB_Spoint_Avoid_Caption"},
                     {Action::Action_JastAttack, "SB_Spoint_JustAttack_Caption"}};

constexpr int FirstIcon = 1000;  // of products, by their numbers

std::string Points(int points) { return Format(GetString_UI("SB_Spoint_pt"), FormatValue(points, "#,0")); }
// Ends with a line break, so whoever puts lines together has to remove the last one.
std::string Line(const char* caption, const std::string& text) { return GetString_UI(caption) + ": " + text + "\n"; }
}  // namespace

// Shows either all actions with the points brought along, or the best three and the sum of the
// others. The total includes the earlier points in both cases.
void SupportPointsWindow::Show(std::vector<SupportPoints::Gain> actions, int before, int phase, bool isAll) {
  title->text = Format(GetString_UI("SB_Spoint_dialog_t"), phase) + "\n" +
                GetString_UI(isAll ? "SB_Spoint_Pointdetails_TitleCaption" : "SB_Spoint_Toppoint_TitleCaption");
  const auto place = [](const SupportPoints::Gain& gain) {
    return std::ranges::find(Rows, gain.action, &Row::action) - std::begin(Rows);
  };
  int sum = before;
  for (auto& gain : actions) {
    constexpr int mostShown = 999;
    // Added before the times are cut to 999, so the total is the full one. 1200 times 2 points add
    // 2400, while the line shows 999 times and 1998.
    sum += gain.Points();
    gain.times = std::min(gain.times, mostShown);
  }
  std::ranges::sort(actions, {}, place);
  // Stable, so actions with equal points stay in the order of the rows from the sort before.
  if (!isAll) std::ranges::stable_sort(actions, std::greater(), &SupportPoints::Gain::Points);

  std::string text = isAll ? Line("SB_Spoint_Carryover_Caption", Points(before)) : "";
  int others = 0;
  for (std::size_t i = 0; i < actions.size(); ++i) {
    constexpr std::size_t best = 3;
    const auto& gain = actions[i];
    const bool isDistance = gain.action == Action::Action_MovingDistance;
    const std::string times =
        Format(GetString_UI(isDistance ? "SB_Spoint_unit_Meter" : "SB_Spoint_unit_count"), gain.times, gain.value);
    // With five actions in the short view, the first three get lines and the last two go into the
    // others.
    if (isAll || i < best)
      text += Line(Rows[place(gain)].caption, times + " = " + Points(gain.Points()));
    else
      others += gain.Points();
  }
  if (!isAll) text += Line("SB_Spoint_Other_Caption", Points(others));
  // There is always a line break to remove: the full view has the line of earlier points, the
  // short one that of the others.
  text.pop_back();
  gains->text = text;
  // Held at the same limit that SupportPoints sets for its points.
  total->text = GetString_UI("SB_Spoint_Getpoint_TitleCaption") + ": <color=#ffff00>" +
                Points(std::min(sum, SupportPoints::Most)) + "</color>";
  allText->text = GetString_UI("SB_Spoint_Allview_ButtonCaption");
  all->object->SetActive(!isAll);
}

void SurvivalStatus::Show(const SurvivalRun& run) {
  constexpr int mostFigure = 9999, mostWeapon = 99999, weaponUp = 1002, defenceUp = 1003;
  // A figure turns orange once the product that raises it has been bought. Without a product, 0 is
  // looked for among the numbers.
  const auto text = [&](float value, int most, int product = 0) {
    const std::string shown = ToText(std::min(To<int>(value), most));
    return std::ranges::count(run.Bought(), product) > 0 ? RichText::Color(shown, RichText::orange) : shown;
  };
  const auto card = Actor::Weapon(Actor::ID::Player);
  weapon->object->SetActive(card != nullptr);
  ItemUIParameter entry;
  entry.Setup(card);
  if (card) weapon->Setup(entry);
  area_.viewport->ScrollRange = {760, 150};  // all of it can be seen
  // Cleared before the check for the player, so that no old figures stay without him.
  rows_.Clear();
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!player) return;
  const auto& attack = player->battleParameter.m_AtkParam;
  const auto& defence = player->battleParameter.m_RcvParam;
  const auto power = ShownStatusOf(entry);
  // Picks the column of the weapon's attack; whatever is neither Strike nor FireArm counts as
  // technic.
  const auto type = power == Definition::StatusType::Strike    ? BattleUtility::eStrike
                    : power == Definition::StatusType::FireArm ? BattleUtility::eFireArm
                                                               : BattleUtility::eTech;
  // All three defences turn orange together, as one product stands for them.
  const auto defend = [&](int kind) {
    return text(defence.m_Base[kind] + defence.m_StoreAdditiveRcv[kind], mostFigure, defenceUp);
  };
  rows_.Line({{"Strike", text(attack.m_Base[BattleUtility::eStrike], mostFigure)},
              {"FireArm", text(attack.m_Base[BattleUtility::eFireArm], mostFigure)},
              {"Technic", text(attack.m_Base[BattleUtility::eTech], mostFigure)},
              {"WeaponAttack", text(attack.m_WepMax[type] + attack.AdditiveWepMax[type], mostWeapon, weaponUp)}});
  rows_.Line({{"StrikeDefence", defend(BattleUtility::eStrike)},
              {"FireArmDefence", defend(BattleUtility::eFireArm)},
              {"TechnicDefence", defend(BattleUtility::eTech)}});
}

// chosen is a place among the current offers, not a product number; below 0 nothing is chosen.
// With 500 points and a price of 220, the points read 500 → 280. If they don't suffice, they turn
// red and the buy button is disabled.
void SurvivalShop::Show(const SurvivalRun& run, int chosen) {
  const int next = run.Phase() + 1, left = run.points.Points() - run.Price();
  title->text = Format(GetString_UI("SB_shop_dialog_t"), next) + "\n" + GetString_UI("SB_shop_dialog_Caption");
  price->text = GetString_UI("SB_shop_point_use") + ": " + Points(run.Price());
  const std::string own = Points(run.points.Points());
  points->text =
      GetString_UI("SB_shop_point_possess") + ": " +
      (left >= 0 ? own + " → <color=#ffff00>" + Points(left) + "</color>" : "<color=#ff0000>" + own + "</color>");
  const auto& player = *Global::questPlayer;
  health->text = Format("HP {0} / {1}", player.GetCurrentHP(), player.GetMaximumHP());

  const auto products = run.Offers();
  for (int i = 0; i < std::ssize(products); ++i) {
    const auto* product = products[static_cast<std::size_t>(i)];
    Offer& offer = *offers[i];
    offer.object->SetActive(product != nullptr);
    if (!product) continue;
    // Product 1006 has picture 6.
    offer.picture->Show({ItemIconManager::TargetID::Survival, static_cast<uint64_t>(product->commodityID - FirstIcon)});
    offer.text->text = product->title + "\n" + product->detail;
    i == chosen ? offer.button->SetSelectColor() : offer.button->SetCancelColor();
  }
  buy->Enable(chosen >= 0 && left >= 0);

  bought->text = TextOfBought(run);
  buyText->text = GetString_UI("SB_shop_Use_ButtonCaption");
  statusText->text = GetString_UI("SB_status_dialog_t");
  endText->text = Format(GetString_UI("SB_shop_PhaseStart_ButtonCaption"), next);
}

// What lasts adds up, and hits that hurt more do so in one sum. HP are shown as they are.
std::string SurvivalShop::TextOfBought(const SurvivalRun& run) {
  constexpr int anyAddDamage = 1010;
  struct Sum {
    std::string title;
    float value = 0;
    bool isElement = false;
  };
  std::map<int, Sum> sums;
  std::vector<std::string> passing;
  // Set at the first call and kept from then on, so passing products bought before it are left
  // out, while later ones appear.
  if (!earlier_) earlier_ = run.Bought().size();
  for (std::size_t i = 0; i < run.Bought().size(); ++i) {
    const auto* product = SurvivalRun::FindProduct(run.Bought()[i]);
    // An unknown number is treated like recovered HP and skipped by the next line, so product
    // can't be null after it.
    const auto skill = product ? static_cast<StoreSkillID>(product->skillID) : StoreSkillID::RecoverHP;
    if (skill == StoreSkillID::MaximumHPUp || skill == StoreSkillID::RecoverHP) continue;
    if (!SurvivalRun::IsLasting(product->commodityID)) {
      // Listed once, however often it was bought.
      if (i >= *earlier_ && std::ranges::count(passing, product->title) == 0) passing.push_back(product->title);
      continue;
    }
    // Products that add damage share one entry whatever their number; the others add up by number.
    // Two purchases with a value of 5 make 10.
    Sum& sum = sums[skill == StoreSkillID::AddDamage ? anyAddDamage : product->commodityID];
    if (product->commodityID != anyAddDamage || sum.title.empty()) sum.title = product->title;  // the stronger one's
    sum.value += product->functionParam1;
    sum.isElement = skill == StoreSkillID::ElementUp;
  }
  std::string lasting;
  // The map is sorted, so the text follows the product numbers and not the order of buying.
  // Elements get a plus sign, the rest a percent sign, with one decimal place at most: 12.5, but
  // 10.
  for (auto& [number, sum] : sums)
    lasting +=
        (lasting.empty() ? "" : ", ") + sum.title + " " + Format(sum.isElement ? "＋{0:0.#}" : "{0:0.#}％", sum.value);
  std::string text;
  if (!lasting.empty()) text = Line("SB_status_LTBuff_TitleCaption", lasting);
  if (!passing.empty()) text += Line("SB_status_STBuff_TitleCaption", Join(passing, ", "));
  if (!text.empty()) text.pop_back();
  return text;
}

// Goes through the wishes first and the offers second, so the place in the shop doesn't matter: of
// 1003, 1002 and 1009 it returns 1, since 1002 comes first in the list.
int SurvivalShop::BestOffer(const SurvivalRun& run) {
  constexpr int wanted[]{1006, 1005, 1002, 1009, 1001, 1011, 1010, 1004, 1012, 1015, 1014, 1013, 1008, 1007, 1003};
  const auto products = run.Offers();
  for (int number : wanted)
    for (int i = 0; i < std::ssize(products); ++i)
      if (const auto* product = products[static_cast<std::size_t>(i)]; product && product->commodityID == number)
        return i;
  // If no offer is on the list, the first product there is will do. Without any it returns -1,
  // with which Show leaves the buy button disabled.
  const auto any = std::ranges::find_if(products, [](auto* product) { return product != nullptr; });
  return any == products.end() ? -1 : static_cast<int>(any - products.begin());
}
