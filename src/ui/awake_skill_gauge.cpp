#include "ui/awake_skill_gauge.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"

using Contents::Text::Database::GetString_UI;

void AwakeSkillGauge::SetSkillData(int level, int maxLevel, bool isComparison) {
  std::string text =
      level >= maxLevel ? "MAX"
                        : GetString_UI("chip_awake_skill_dialog_b_decide_b_skilllv") + " " + ToText(std::max(level, 0));
  if (isComparison) text = "<color=yellow>" + text + "</color>";
  levelText_->text = Format("{0} <color=\"#688ca7\">/</color> {1}", text, maxLevel);
  levelText_->object->SetActive(maxLevel >= 1);
}
