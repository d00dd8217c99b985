#include "enemies/enemy_maker.hpp"

#include <algorithm>
#include <set>

#include "base/format.hpp"
#include "base/number.hpp"
#include "enemies/enemy_assets.hpp"
#include "model/quest/encount.hpp"

#define SCRIPT(name) EnemyAct* MakeEnemy##name(SceneObject&);
#include "enemies/scripts/names.inc"
#undef SCRIPT

namespace {
struct Script {
  std::string_view name;
  EnemyAct* (*make)(SceneObject&);
};
constexpr Script Scripts[]{
#define SCRIPT(name) {#name, &MakeEnemy##name},
#include "enemies/scripts/names.inc"
#undef SCRIPT
};

const EnemyMaker::MakeData* Find(uint32_t enemyID) {
  auto row =
      std::find_if(EnemyMaker::Rows.begin(), EnemyMaker::Rows.end(), [&](auto& one) { return one.enemyID == enemyID; });
  return row == EnemyMaker::Rows.end() ? nullptr : row;
}

std::string_view ScriptOf(uint32_t enemyID, int form) {
  const auto* row = Find(enemyID);
  if (!row) return "";
  std::string_view rest = row->scripts;
  const std::string_view common = rest.substr(0, rest.find(' '));
  const std::string own = " " + ToText(form) + ":";
  const auto place = rest.find(own);
  if (place == rest.npos) return common;
  rest.remove_prefix(place + own.size());
  return rest.substr(0, rest.find(' '));
}

const EnemyMaker::CameraSetting* FindCamera(uint32_t enemyID, int form) {
  const EnemyMaker::CameraSetting* found = nullptr;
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
  std::string name(ScriptOf(enemyID, form));
  if (isTutorial && enemyID == 1116) name += "_T";
  auto script = std::find_if(std::begin(Scripts), std::end(Scripts), [&](auto& one) { return one.name == name; });
  return script == std::end(Scripts) ? nullptr : script->make(object);
}

std::string_view EnemyMaker::GetDeathEffect(uint32_t enemyID) {
  const auto* row = Find(enemyID);
  return row ? row->deathEffect : "";
}
std::vector<std::string> EnemyMaker::GetEffects(uint32_t enemyID, int form, bool hasChip, bool hasAttachment) {
  const auto* row = Find(enemyID);
  if (!row) return {};
  std::vector<std::string> effects;
  const auto add = [&](const auto& names) { effects.insert(effects.end(), std::begin(names), std::end(names)); };
  std::set<std::string> models{std::string(row->scripts.substr(0, 4)), Format("{0:D4}", enemyID),
                               std::string(ScriptOf(enemyID, form).substr(0, 4))};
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
  return AnotherTypeCategory(serverID) == 0 && std::any_of(Locks.begin(), Locks.end(), [&](const Lock& lock) {
           return lock.enemyID == ServerEnemyIDToEnemyID(serverID) && lock.form == Form(serverID) &&
                  std::find(lock.variations.begin(), lock.variations.end(), ParameterVariation(serverID)) !=
                      lock.variations.end();
         });
}
