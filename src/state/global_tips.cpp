/*
 * Keeps a list of tips for each quest and hands them out one at a time. Setup fills the lists from
 * the content database; GetTips returns First tips by lowest number, then Ordinary ones at random,
 * and marks each as shown.
 */
#include "state/global_tips.hpp"

#include <algorithm>

#include "content/regulation_database.hpp"
#include "engine/random.hpp"

using namespace Contents::Regulation::Database;

void GlobalTips::Setup() {
  for (int questNo : GetIDList_QuestTips()) {
    Tips tips;
    // A tip's number is its position in the list: priorities 1, 0, 2 make tip 2 come first and tip
    // 0 next, while tip 1 is not shown.
    for (int priority : GetInformation_QuestTips(questNo)->Priority)
      tips.push_back({static_cast<int>(tips.size()), priority, false});
    questTips_.emplace(questNo, std::move(tips));
  }
  for (auto& quest : GetInformation_QuestTipsGroupTips()) {
    auto group = GetInformation_QuestTipsGroupNo(quest.GroupID);
    if (!group) continue;
    Tips tips;
    if (quest.PriorityTips >= 0) tips.push_back({quest.PriorityTips, First, false});
    for (int tip : group->Tips)
      if (tip >= 0) tips.push_back({tip, Ordinary, false});
    groupingQuestTips_.emplace(quest.ID, std::move(tips));
  }
}

int GlobalTips::GetTips(int questNo) {
  auto group = groupingQuestTips_.find(questNo), own = questTips_.find(questNo);
  if (group == groupingQuestTips_.end() && own == questTips_.end()) return -1;
  Tips& tips = group != groupingQuestTips_.end() ? group->second : own->second;

  const auto unshown = [&](int priority) {
    std::vector<TipsData*> found;
    for (auto& tip : tips)
      if (tip.priority == priority && !tip.status) found.push_back(&tip);
    return found;
  };
  // A new round starts only when both priorities are used up, so First tips lead again in each
  // round.
  if (unshown(First).empty() && unshown(Ordinary).empty())
    for (auto& tip : tips) tip.status = false;

  auto first = unshown(First), ordinary = unshown(Ordinary);
  if (first.empty() && ordinary.empty()) return -1;
  TipsData* tip =
      first.empty()
          ? ordinary[static_cast<std::size_t>(Random::Range(0, static_cast<int>(ordinary.size())))]
          : *std::min_element(first.begin(), first.end(), [](auto* a, auto* b) { return a->tipsId < b->tipsId; });
  tip->status = true;
  return tip->tipsId;
}
