#include "scenes/quest/survival/survival_windows.hpp"

#include <algorithm>
#include <map>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "scenes/quest/survival/survival_run.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"

using Contents::Text::Database::GetString_UI;
using Action = SupportPoints::Action;

namespace {
struct Row {
  Action action;
  const char* caption;
};
constexpr Row Rows[]{{Action::Action_NormalAttack, "SB_Spoint_NormalAttack_Caption"},
                     {Action::Action_StartUp_SpAttackChip, "SB_Spoint_SpAttackChip_Caption"},
                     {Action::Action_StartUp_SupportChip, "SB_Spoint_SChip_Caption"},
                     {Action::Action_StartUp_ActiveChip_Ct, "SB_Spoint_AChip_Caption"},
                     {Action::Action_StartUp_ActiveChip_NonCt, "SB_Spoint_AChipNonCt_Caption"},
                     {Action::Action_MovingDistance, "SB_Spoint_Moving_Caption"},
                     {Action::Action_Avoid, "SB_Spoint_Avoid_Caption"},
                     {Action::Action_JastAttack, "SB_Spoint_JustAttack_Caption"}};

std::string Points(int points) { return Format(GetString_UI("SB_Spoint_pt"), FormatValue(points, "#,0")); }
std::string Line(const char* caption, const std::string& text) { return GetString_UI(caption) + ": " + text + "\n"; }
}  // namespace

void SupportPointsWindow::Show(std::vector<SupportPoints::Gain> actions, int before, int phase, bool isAll) {
  title->text = Format(GetString_UI("SB_Spoint_dialog_t"), phase) + "\n" +
                GetString_UI(isAll ? "SB_Spoint_Pointdetails_TitleCaption" : "SB_Spoint_Toppoint_TitleCaption");
  const auto place = [](const SupportPoints::Gain& gain) {
    return std::ranges::find(Rows, gain.action, &Row::action) - std::begin(Rows);
  };
  std::ranges::sort(actions, {}, place);
  if (!isAll) std::ranges::stable_sort(actions, std::greater(), &SupportPoints::Gain::Points);

  std::string text = isAll ? Line("SB_Spoint_Carryover_Caption", Points(before)) : "";
  int sum = before, others = 0;
  for (std::size_t i = 0; i < actions.size(); ++i) {
    constexpr std::size_t best = 3;
    constexpr int mostShown = 999;
    const auto& gain = actions[i];
    sum += gain.Points();
    const bool isDistance = gain.action == Action::Action_MovingDistance;
    const std::string times = Format(GetString_UI(isDistance ? "SB_Spoint_unit_Meter" : "SB_Spoint_unit_count"),
                                     std::min(gain.times, mostShown), gain.value);
    if (isAll || i < best)
      text += Line(Rows[place(gain)].caption, times + " = " + Points(gain.Points()));
    else
      others += gain.Points();
  }
  if (!isAll) text += Line("SB_Spoint_Other_Caption", Points(others));
  text.pop_back();
  gains->text = text;
  total->text = "<color=#ffff00>" + Points(std::min(sum, SupportPoints::Most)) + "</color>";
  allText->text = GetString_UI("SB_Spoint_Allview_ButtonCaption");
  all->object->SetActive(!isAll);
}

void SurvivalShop::Show(const SurvivalRun& run, int chosen) {
  const int next = run.Phase() + 1, left = run.points.Points() - run.Price();
  title->text = Format(GetString_UI("SB_shop_dialog_t"), next) + "\n" + GetString_UI("SB_shop_dialog_Caption");
  price->text = GetString_UI("SB_shop_point_use") + ": " + Points(run.Price());
  points->text = GetString_UI("SB_shop_point_possess") + ": " + Points(run.points.Points()) +
                 (left >= 0 ? " → <color=#ffff00>" + Points(left) + "</color>" : "");
  const auto& player = *Global::questPlayer;
  health->text = Format("HP {0} / {1}", player.GetCurrentHP(), player.GetMaximumHP());

  const auto products = run.Offers();
  for (int i = 0; i < std::ssize(products); ++i) {
    const auto* product = products[static_cast<std::size_t>(i)];
    UICommonButton& offer = *offers[i];
    offer.object->SetActive(product != nullptr);
    if (!product) continue;
    offer.object->Demand<TextMesh>("Text")->text = product->title + "\n" + product->detail;
    i == chosen ? offer.SetSelectColor() : offer.SetCancelColor();
  }
  buy->Enable(chosen >= 0 && left >= 0);

  std::map<int, int> counts;
  for (int number : run.Bought()) ++counts[number];
  bought->text = "";
  for (auto& product : Global::quest->SurvivalInformation->storeSkillList)
    if (const auto count = counts.find(product.commodityID); count != counts.end())
      bought->text += (bought->text.empty() ? "" : ", ") + product.title + " × " + ToText(count->second);
  buyText->text = GetString_UI("SB_shop_Use_ButtonCaption");
  statusText->text = GetString_UI("SB_status_dialog_t");
  endText->text = Format(GetString_UI("SB_shop_PhaseStart_ButtonCaption"), next);
}

int SurvivalShop::BestOffer(const SurvivalRun& run) {
  constexpr int wanted[]{1006, 1005, 1002, 1009, 1001, 1011, 1010, 1004, 1012, 1015, 1014, 1013, 1008, 1007, 1003};
  const auto products = run.Offers();
  for (int number : wanted)
    for (int i = 0; i < std::ssize(products); ++i)
      if (const auto* product = products[static_cast<std::size_t>(i)]; product && product->commodityID == number)
        return i;
  return 0;
}
