#include "battle/weapons/weapon_info.hpp"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/number.hpp"
#include "battle/actor/entity_adapter.hpp"

const WeaponParam& GetWeaponParam(Definition::WeaponType type) {
  constexpr float far = WeaponParam::Everywhere;
  static constexpr std::array<WeaponParam, static_cast<std::size_t>(Definition::WeaponType::Max)> weapons{{
      {3, 0.7f, 10, 5, {"05_item_sword_n1", "05_item_sword_n2", "05_item_sword_n3"}},        // sword
      {6, 0.5f, 10, 5, {"05_item_wr_n1", "05_item_wr_n2", "05_item_wr_n3"}},                 // wired lance
      {3, 0.9f, 10, 5, {"05_item_partisan_n", "05_item_partisan_n", "05_item_partisan_n"}},  // partizan
      {2.4f, 0, 10, 3, {"05_item_tdagger_n", "05_item_tdagger_n", "05_item_tdagger_n"}},     // twin daggers
      {2.4f, 0.5f, 10, 3, {"05_item_dsaber_n", "05_item_dsaber_n", "05_item_dsaber_n3"}},    // double saber
      {2, 0.2f, 10, 5, {"05_item_knuckle_n", "05_item_knuckle_n", "05_item_knuckle_n"}},     // knuckles
      {2.6f,
       0.3f,
       10,
       5,
       {"05_item_gs_n", "05_item_gs_n", "05_item_gs_n"},
       "05_item_gs_h_n",
       {15, 5, {0.85f, 0.7f, 0.55f, 0.4f, 0.2f}}},                                                        // gun slash
      {far, 0.2f, 10, 2, {}, "05_item_a_rifle_n", {20, 5, {0.9f, 0.8f, 0.7f, 0.6f, 0.5f, 0.4f, 0.25f}}},  // assault
                                                                                                          // rifle
      {far, 0.2f, 10, 5, {}, "05_item_launcher"},                                                         // launcher
      {far, 0.2f, 10, 2, {}, "05_item_tsmg_n", {15, 5, {0.9f, 0.8f, 0.7f, 0.6f, 0.5f, 0.4f, 0.25f}}},  // twin machine
                                                                                                       // guns
      {2.2f, 0.3f, 30, 6, {"05_item_rod_n1", "05_item_rod_n1", "05_item_rod_n3"}},                     // rod
      {far, 0.2f, 30, 4, {"05_item_thalys_n", "05_item_thalys_n", "05_item_thalys_n"}},                // talis
      {2.2f, 0.4f, 30, 7, {"05_item_wand_n", "05_item_wand_n", "05_item_wand_n"}},                     // wand
      {2.6f, 0.3f, 10, 5, {"05_item_katana_n1", "05_item_katana_n2", "05_item_katana_n3"}},            // katana
      {far, 0.2f, 10, 5, {}, "05_item_bow_shot", {30, 10, {0.6f, 0.4f}}},                              // bullet bow
      {2.4f, 0, 8, 3, {"05_item_jetboots_n", "05_item_jetboots_n", "05_item_jetboots_n"}},             // jet boots
      {1, 0, 8, 3, {"05_item_dualblade_n", "05_item_dualblade_n", "05_item_dualblade_n"}},             // dual blades
  }};
  static constexpr WeaponParam hands;
  const auto index = static_cast<std::size_t>(type);
  return index < weapons.size() ? weapons[index] : hands;
}

float Falloff::At(float distance) const {
  const int tenths = To<int>(std::ceil(distance * 10)) - To<int>(std::nearbyint(from * 10));
  if (tenths <= 0 || rates[0] == 0) return 1;
  auto place = std::min(static_cast<std::size_t>((tenths - 1) / To<int>(step * 10)), rates.size() - 1);
  while (rates[place] == 0) --place;
  return rates[place];
}

namespace {
SceneObject* FindMuzzle(SceneObject& model) {
  if (model.name.find("eff_m01") != model.name.npos) return &model;
  for (auto& part : model.Children())
    if (SceneObject* found = FindMuzzle(*part)) return found;
  return nullptr;
}
void ShowParts(SceneObject& model, std::string_view shown, std::string_view hidden) {
  if (model.name.starts_with("wp_") && model.name.ends_with(shown)) model.SetActive(true);
  if (model.name.starts_with("wp_") && model.name.ends_with(hidden)) model.SetActive(false);
  for (auto& part : model.Children()) ShowParts(*part, shown, hidden);
}
}  // namespace

void WeaponInfo::Wear(Definition::WeaponType type) {
  Type = type;
  m_AttackRange = GetWeaponParam(type).AttackRange;
  if (type == Definition::WeaponType::Rod || type == Definition::WeaponType::Wand) tip = object->FindBelow("Locator0");
  muzzle = FindMuzzle(*object);
}

void WeaponInfo::ShowForm(bool isGun) {
  m_AttackRange = isGun ? Everywhere : GetWeaponParam(Type).AttackRange;
  ShowParts(*object, isGun ? "_r_02" : "_r_01", isGun ? "_r_01" : "_r_02");
}

void WeaponInfo::UpdateAttach(const ActorPartial::SkeletonNode& nodes, bool isDrawn) {
  using Node = ActorPartial::SkeletonNode;
  // Where it hangs meanwhile, seen from the spine.
  struct Tidy {
    Vec3 offset, degrees;
  };
  static constexpr std::array<Tidy, static_cast<std::size_t>(Definition::WeaponType::Max)> tidy{{
      {{-0.63f, -0.32f, -0.3f}, {5, -122, 190}},   // sword
      {{-0.02f, -0.26f, -0.29f}, {0, -63, 0}},     // wired lance
      {{-0.3f, -0.3f, 0.05f}, {0, 113, 180}},      // partizan
      {{-0.36f, -0.35f, -0.21f}, {0, -128, 0}},    // twin daggers
      {{-0.25f, -0.24f, -0.5f}, {0, 25, 0}},       // double saber
      {{0.12f, -0.3f, -0.18f}, {30, 32, 0}},       // knuckles
      {{0.02f, -0.28f, -0.32f}, {180, -15, 0}},    // gun slash
      {{0.15f, -0.3f, -0.3f}, {0, -90, 0}},        // assault rifle
      {{-0.35f, -0.35f, -0.16f}, {0, 23.5f, -2}},  // launcher
      {{0.03f, -0.27f, -0.18f}, {0, 138, 180}},    // twin machine guns
      {{-0.2f, -0.25f, -0.1f}, {0, 120, 8}},       // rod
      {{-0.07f, -0.25f, 0}, {165, 25, 15}},        // talis
      {{0, -0.3f, -0.2f}, {0, 185, 7}},            // wand
      {{0, -0.25f, 0}, {180, 0, 0}},               // katana
      {{0, -0.25f, 0}, {}},                        // bullet bow
      {},                                          // jet boots
      {{-0.5f, -0.25f, -0.15f}, {0, -90, -90}},    // dual blades
  }};
  const SceneObject* place = nodes.Nodes[isDrawn ? Node::RWeapon : Node::Spine];
  if (!place) return;
  const auto type = static_cast<std::size_t>(Type);
  const auto& [offset, degrees] = isDrawn || type >= tidy.size() ? Tidy() : tidy[type];
  object->Position(place->Position() + place->Rotation() * offset);
  object->Rotation(place->Rotation() * Quat::AngleAxis(degrees.x, {1, 0, 0}) * Quat::AngleAxis(degrees.y, Up) *
                   Quat::AngleAxis(degrees.z, Forward));
}
