/*
 * Answers what belongs to an enemy's number and form: the function that adds its action component,
 * its effects, its camera setting, and whether it is kept from disappearing. One include file of
 * rows is expanded twice, so declarations and table can't drift apart. The lookups walk the table
 * and the camera list from front to back and prefer a row made for the form to a general one.
 * IsDisappearLocked stands apart, as it takes a server ID and splits it itself.
 */
#include "enemies/enemy_maker.hpp"

#include <algorithm>
#include <set>

#include "base/format.hpp"
#include "base/number.hpp"
#include "enemies/enemy_assets.hpp"
#include "model/quest/encount.hpp"

// In this first pass a row shrinks to its scripts and each script to a declaration, since the
// table below takes the addresses of these functions.
#define ENEMY_ROW(number, effect, scripts) scripts
#define SCRIPT(form, name) EnemyAct* MakeEnemy##name(SceneObject&);
#include "enemies/scripts/rows.inc"
#undef SCRIPT
#undef ENEMY_ROW

// The second pass turns the same rows into initialisers. The name is kept as text because
// GetEffects reads a model number from its first four characters.
const std::vector<EnemyMaker::MakeData> EnemyMaker::Rows{
#define ENEMY_ROW(number, effect, scripts) {number, effect, {scripts}},
#define SCRIPT(form, name) {form, #name, &MakeEnemy##name},
#include "enemies/scripts/rows.inc"
#undef SCRIPT
#undef ENEMY_ROW
};

namespace {
using EnemyMaker::Script;

const EnemyMaker::MakeData* Find(uint32_t enemyID) {
  auto row =
      std::find_if(EnemyMaker::Rows.begin(), EnemyMaker::Rows.end(), [&](auto& one) { return one.enemyID == enemyID; });
  return row == EnemyMaker::Rows.end() ? nullptr : &*row;
}

// A form without one of its own has that of all.
const Script* ScriptOf(uint32_t enemyID, int form) {
  const Script* found = nullptr;
  // An exact form replaces whatever was found, a general one counts only while nothing was, so the
  // order of a row's scripts doesn't matter.
  if (const auto* row = Find(enemyID))
    for (const Script& script : row->scripts)
      if (script.form == form || (script.form == EnemyMaker::AllForms && !found)) found = &script;
  return found;
}

const EnemyMaker::CameraSetting* FindCamera(uint32_t enemyID, int form) {
  const EnemyMaker::CameraSetting* found = nullptr;
  // Here -1 marks the general row: enemy 1329 gets a fixation time of 3 in form 3 and 0 in its
  // other forms.
  for (auto& row : EnemyMaker::Cameras)
    if (row.enemyID == enemyID && (row.form == form || (row.form == -1 && !found))) found = &row;
  return found;
}

constexpr std::string_view ChipEffects[]{
    "Enemy_EWChip_Barrier_Belt01",     "Enemy_EWChip_Barrier_Belt01_End", "Enemy_EWChip_Barrier_Belt02",
    "Enemy_EWChip_Barrier_Belt02_End", "Enemy_EWChip_Barrier_Belt03",     "Enemy_EWChip_Barrier_Belt03_End",
    "Enemy_EWChip_Barrier_Sphere",     "Enemy_EWChip_Barrier_Sphere_End", "Enemy_EWChip_Guard",
    "Enemy_EWChip_Bit_Bullet",         "Enemy_EWChip_Bit_Gate",           "Enemy_EWChip_Bit_Hit"};
constexpr std::string_view AttachmentEffects[]{"Enemy_Generic_Attachment_01", "Enemy_Generic_Attachment_02"};

// Bosses in raids, by their numbers and the variations of their figures.
struct Lock {
  uint32_t enemyID;
  int form;
  std::initializer_list<int> variations;
};
const std::initializer_list<Lock> Locks{
    {309, 1, {0, 9}},  {309, 2, {0, 9}},  {309, 3, {0, 9}},  {520, 1, {1, 9}},  {520, 2, {2, 8}},
    {1119, 3, {1, 9}}, {1119, 4, {2, 8}}, {1329, 3, {1, 9}}, {1518, 4, {0, 9}}, {1531, 6, {1, 9, 2, 8}},
    {1531, 7, {3, 7}}, {1531, 8, {4, 6}}, {1541, 3, {1, 9}}, {1541, 4, {2, 8}}, {1708, 3, {1, 9}},
    {1720, 6, {1, 9}}, {1720, 7, {2, 8}}, {1931, 1, {0, 9}}};
}  // namespace

EnemyAct* EnemyMaker::AddEnemyActionComponent(SceneObject& object, uint32_t enemyID, int form, bool isTutorial) {
  const Script* script = ScriptOf(enemyID, form);
  // ScriptOf falls back to the general script, so the form must be compared again; otherwise a
  // general script would displace the one made for this form.
  const Script* lesson = isTutorial ? ScriptOf(enemyID, InTutorial) : nullptr;
  if (lesson && lesson->form == InTutorial) script = lesson;
  return script ? script->make(object) : nullptr;
}

std::string_view EnemyMaker::GetDeathEffect(uint32_t enemyID, int form) {
  const auto* row = Find(enemyID);
  // Enemy 9122 has its death effect only up to form 0.
  const bool isWithout = enemyID == 9122 && form > 0;
  return row && !isWithout ? row->deathEffect : "";
}
std::vector<std::string> EnemyMaker::GetEffects(uint32_t enemyID, int form, bool hasChip, bool hasAttachment) {
  const auto* row = Find(enemyID);
  if (!row) return {};
  std::vector<std::string> effects;
  const auto add = [&](const auto& names) { effects.insert(effects.end(), std::begin(names), std::end(names)); };
  // The models are the first script's, the enemy's own number padded to four digits (309 becomes
  // 0309) and that of this form's script. The set drops duplicates, so a model shared by them adds
  // its effects once.
  std::set<std::string> models{std::string(row->scripts.front().name.substr(0, 4)), Format("{0:D4}", enemyID),
                               std::string(ScriptOf(enemyID, form)->name.substr(0, 4))};
  for (auto& model : models) add(EnemyAssets::Effects(model, form));
  if (!row->deathEffect.empty()) effects.emplace_back(row->deathEffect);
  if (hasChip) add(ChipEffects);
  if (hasAttachment) add(AttachmentEffects);
  return effects;
}

BattleCam::CameraType EnemyMaker::GetBattleCameraType(uint32_t enemyID, int form) {
  const auto* camera = FindCamera(enemyID, form);
  return camera ? camera->type : BattleCam::CameraType::A;
}
float EnemyMaker::GetBattleCameraFixationTime(uint32_t enemyID, int form) {
  const auto* camera = FindCamera(enemyID, form);
  return camera ? camera->fixationTime : 0;
}

bool EnemyMaker::IsDisappearLocked(uint32_t serverID) {
  using namespace EnemySerializer::Encount;
  // Category, number, form and variation must all fit: enemy 520 in form 2 is locked with
  // variation 2 or 8, but not with 9.
  return AnotherTypeCategory(serverID) == 0 && std::any_of(Locks.begin(), Locks.end(), [&](const Lock& lock) {
           return lock.enemyID == ServerEnemyIDToEnemyID(serverID) && lock.form == Form(serverID) &&
                  std::find(lock.variations.begin(), lock.variations.end(), ParameterVariation(serverID)) !=
                      lock.variations.end();
         });
}
