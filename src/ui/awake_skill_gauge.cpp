/*
 * Turns a skill's level into a list of pip pictures and a text, which reads MAX from the highest
 * level on.
 */
#include "ui/awake_skill_gauge.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"

using Contents::Text::Database::GetString_UI;

void AwakeSkillGauge::SetSkillData(int level, int maxLevel, bool isComparison) {
  std::vector<std::string> pips;
  for (int pip = 1; pip <= maxLevel; ++pip)
    pips.push_back(pip > level ? "awake_pip_off" : pip == maxLevel ? "awake_pip_max" : "awake_pip_on");
  // Level 3 of 5 gives three lit pips and two unlit ones; a comparison passes index 2, the last
  // lit one.
  pips_->Show(pips, "", isComparison ? std::min(level, maxLevel) - 1 : -1);
  std::string text = GetString_UI("chip_awake_skill_dialog_b_decide_b_skilllv") + " " + ToText(level);
  if (isComparison) text = Format(GetString_UI("chip_awake_dialog_b_decide_b_afterchiplv"), text);
  levelText_->text = level >= maxLevel ? "MAX" : text;
  levelText_->object->SetActive(level > 0 && maxLevel > 0);
}
