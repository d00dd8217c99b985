/*
 * Shows the player's mags, what a chosen item would do to one, and the choice of a skill to lower.
 * A mag's ID is its index in Global::mag->Mags, and the windows keep that index rather than the
 * mag, reading its values anew when they draw. Show has to come before the other calls on
 * MagInfoWindow, as it sets the index they look up. Prediction and result both pass through
 * ShowSkills, which rewrites the whole text, so the later call replaces the marks of the earlier
 * one.
 */
#include "scenes/lobby/mag/mag_windows.hpp"

#include <algorithm>
#include <numeric>

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"

using namespace Contents::Regulation::Database;
using Contents::Text::Database::GetString_UI;

namespace {
// An ID of -1 turns into a huge index, at which at() throws; that is why the OnFrame methods check
// theirs first.
const GlobalMag::Mag& MagOf(int magID) { return Global::mag->Mags.at(static_cast<std::size_t>(magID)); }

std::string LevelText(int level) {
  return level >= GetLevelCap_MagEnergyLevelSetting() ? Format("<color=orange>Lv.{0}</color>", level)
                                                      : Format("Lv.{0}", level);
}
}  // namespace

void MagIcon::Show(int magID) {
  const auto& mag = MagOf(magID).Personal;
  const auto row = GetInformation_MagParameter(mag.Type, mag.ID);
  if (row) icon->Show({ItemIconManager::TargetID::MagSmall, static_cast<uint64_t>(row->ModelID)});
  // The colour stays visible when the mag has no row, and is hidden only when the row forbids
  // changing it.
  magColor->object->SetActive(!row || row->NotChangeColor == 0);
  magColor->ChangeColor(Global::mag->GetMagColor(magID));
}

void MagList::Show(int magID) {
  magID_ = magID;
  magIcon->Show(magID);
  magName->text = MagOf(magID).Personal.Name;
  textLevel->text = LevelText(MagOf(magID).Amass.Level());
}

void MagList::OnFrame() {
  // A row has no mag until its first Show, yet frames may already run.
  if (magID_ < 0) return;
  // Energy is brought up to date before it is read, or the percentage would stand still.
  Global::mag->UpdateMagEnergy();
  textEnergy->text = Format("{0}%", MagFood::Percent(MagOf(magID_).Amass));
}

void MagWindow::Show() {
  magIDs_.resize(Global::mag->Mags.size());
  std::iota(magIDs_.begin(), magIDs_.end(), 0);
  // Highest level first, then the higher ItemNo. Levels 30, 50, 30 with ItemNo 5, 2, 9 give the
  // order 1, 2, 0.
  std::ranges::sort(magIDs_, std::greater(),
                    [](int magID) { return std::pair(MagOf(magID).Amass.Level(), MagOf(magID).Personal.ItemNo); });
  rows.Show(magIDs_.size(), [this](MagList& row, int i) { row.Show(magIDs_[static_cast<std::size_t>(i)]); });
}

int MagWindow::Touched(std::string_view message) const {
  const int touched = rows.Touched(message, MagList::Name);
  // Rows are numbered as sorted, so the row must be translated: in an order of 1, 2, 0 the first
  // row is mag 1.
  return touched < 0 ? -1 : magIDs_[static_cast<std::size_t>(touched)];
}

void MagInfoWindow::Show(int magID) {
  magID_ = magID;
  magIcon->Show(magID);
  magName->text = MagOf(magID).Personal.Name;
  magLv->text = LevelText(MagOf(magID).Amass.Level());
  // Cleared so that the arrow of an earlier meal doesn't appear beside another mag.
  hasEaten_ = false;
  ShowSkills({});
}

void MagInfoWindow::ShowSkills(const std::array<std::string, MagFood::Skills>& changes) {
  const auto table = GetLevelExpTable_MagEnergyLevelSetting();
  const auto& amass = MagOf(magID_).Amass;
  skills->text.clear();
  for (std::size_t i = 0; i < changes.size(); ++i) {
    const MagFood::Skill& skill = MagFood::SkillTable[i];
    // Raised to 0 first, since a negative level would become a huge index.
    const auto level = static_cast<std::size_t>(std::max(amass.*skill.level, 0));
    // The level is the index of the experience it needs. Past the end of the table nothing is
    // needed, and the line reads 0/0.
    const int needed = level < table.size() ? table[level] : 0;
    // Experience is cut to what is needed: 120 of 100 shows as 100/100.
    skills->text += Format("{0}{1}  Lv.{2}  {3}/{4}  {5}", i == 0 ? "" : "\n", GetString_UI(skill.name), level,
                           std::min(amass.*skill.exp, needed), needed, changes[i]);
  }
}

void MagInfoWindow::SetFoodPrediction(Ref<Parameter::Item::CommonData> item) {
  std::array<std::string, MagFood::Skills> changes;
  const auto& mag = MagOf(magID_);
  // Without an item the gains are zeros, which wipes an earlier prediction.
  const auto gains = item ? MagFood::Preview(*item, mag) : std::array<int, MagFood::Skills>{};
  for (std::size_t i = 0; i < changes.size(); ++i) {
    const int gain = std::max(gains[i], -(mag.Amass.*MagFood::SkillTable[i].exp));  // it can't lose more than it has
    // A loss brings its own minus sign, so only the gain's format adds a sign. Zero leaves the
    // column empty.
    if (gain != 0) changes[i] = Format(gain > 0 ? "<color=yellow>+{0}</color>" : "<color=red>{0}</color>", gain);
  }
  ShowSkills(changes);
}

void MagInfoWindow::ShowPowerUpEffect(bool hasEaten) {
  hasEaten_ = hasEaten;
  std::array<std::string, MagFood::Skills> changes;
  const auto &before = Global::mag->BeforeFood.Amass, &now = MagOf(magID_).Amass;
  for (std::size_t i = 0; i < changes.size(); ++i) {
    const MagFood::Skill& skill = MagFood::SkillTable[i];
    // Pairs compare the level first, so going from level 3 with 90 experience to level 4 with 10
    // counts as a rise. BeforeFood must still hold the mag as it was before the meal.
    if (std::pair(now.*skill.level, now.*skill.exp) > std::pair(before.*skill.level, before.*skill.exp))
      changes[i] = "<color=yellow>▲</color>";
  }
  ShowSkills(changes);
}

void MagInfoWindow::OnFrame() {
  Possession::OnFrame();
  // The upper bound matters too: the list of mags may have become shorter since Show.
  if (magID_ < 0 || magID_ >= std::ssize(Global::mag->Mags)) return;
  Global::mag->UpdateMagEnergy();
  textEnergy->text =
      Format("{0} %{1}", MagFood::Percent(MagOf(magID_).Amass), hasEaten_ ? " <color=yellow>▲</color>" : "");
}

namespace {
constexpr Vec2 BesideTheMag{660, 400};
}

void MagMealWindow::OnBuilt() {
  // Set ahead of the base's OnBuilt, so that the base already finds this range.
  list.viewport->ScrollRange = BesideTheMag;
  ItemList::OnBuilt();
}

namespace {
// In the order of SkillTable, with which SetUpDownDevice pairs them by index.
constexpr const char* SkillButtons[]{"00_Strike",  "01_FireArm", "02_Technic", "03_Skill",
                                     "04_Defense", "05_Reflexe", "06_Mental"};
}

void MagDownDevice::SetUpDownDevice(const GlobalMag::Mag& mag) {
  for (std::size_t i = 0; i < skills.size(); ++i) {
    const MagFood::Skill& skill = MagFood::SkillTable[i];
    const int level = mag.Amass.*skill.level;
    skills[i]->object->name = SkillButtons[i];
    skills[i]->Write(Format("{0} Lv.{1}", GetString_UI(skill.name), level));
    // A skill at level 0 has nothing to lower, so its button is disabled.
    skills[i]->Enable(level > 0);
  }
}

// The result is an index into SkillTable, the same count that downDeviceType uses.
int MagDownDevice::Touched(std::string_view message) const {
  const auto touched = std::ranges::find_if(skills, [&](auto& skill) { return skill->Sent(message); });
  return touched == skills.end() ? -1 : static_cast<int>(touched - skills.begin());
}
