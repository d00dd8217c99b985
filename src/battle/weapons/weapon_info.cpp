#include "battle/weapons/weapon_info.hpp"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/number.hpp"
#include "base/text.hpp"
#include "battle/actor/entity_adapter.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"

namespace {
constexpr float Far = WeaponParam::Everywhere;
constexpr Falloff GunSlashShots{15, 5, {0.85f, 0.7f, 0.55f, 0.4f, 0.2f}},
    RifleShots{20, 5, {0.9f, 0.8f, 0.7f, 0.6f, 0.5f, 0.4f, 0.25f}},
    MachineGunShots{15, 5, {0.9f, 0.8f, 0.7f, 0.6f, 0.5f, 0.4f, 0.25f}}, Arrows{30, 10, {0.6f, 0.4f}};

// clang-format off
constexpr std::array<WeaponParam, static_cast<std::size_t>(Definition::WeaponType::Max)> Params{{
    {3, 0.7f, 10, 5, {"05_item_sword_n1", "05_item_sword_n2", "05_item_sword_n3"}},         // sword
    {6, 0.5f, 10, 5, {"05_item_wr_n1", "05_item_wr_n2", "05_item_wr_n3"}, {}, {}, {"", "05_item_wr_n1"}},
    {3, 0.9f, 10, 5, {"05_item_partisan_n", "05_item_partisan_n", "05_item_partisan_n"}},   // partizan
    {2.4f, 0, 10, 3, {"05_item_tdagger_n", "05_item_tdagger_n", "05_item_tdagger_kick"}, {}, {},
     {"", "", "05_item_tdagger_n"}},
    {2.4f, 0.5f, 10, 3, {"05_item_dsaber_n", "05_item_dsaber_n", "05_item_dsaber_n3"}},     // double saber
    {2, 0.2f, 10, 5, {"05_item_knuckle_n", "05_item_knuckle_n", "05_item_knuckle_n"}},      // knuckles
    {2.6f, 0.3f, 10, 5, {"05_item_gs_n", "05_item_gs_n", "05_item_gs_n"}, "05_item_gs_h_n", GunSlashShots},
    {Far, 0.2f, 10, 2, {}, "05_item_a_rifle_n", RifleShots},
    {Far, 0.2f, 10, 5, {}, "05_item_launcher"},
    {Far, 0.2f, 10, 2, {}, "05_item_tsmg_n", MachineGunShots},
    {2.2f, 0.3f, 30, 6, {"05_item_rod_n1", "05_item_rod_n1", "05_item_rod_n3"}},            // rod
    {Far, 0.2f, 30, 4, {"05_item_thalys_n", "05_item_thalys_n", "05_item_thalys_n"}},       // talis
    {2.2f, 0.4f, 30, 7, {"05_item_wand_n", "05_item_wand_n", "05_item_wand_n"}},            // wand
    {2.6f, 0.3f, 10, 5, {"05_item_katana_n1", "05_item_katana_n2", "05_item_katana_n3"}},   // katana
    {Far, 0.2f, 10, 5, {}, "05_item_bow_shot", Arrows},
    {2.4f, 0, 8, 3, {"05_item_jetboots_n", "05_item_jetboots_n", "05_item_jetboots_n"}},    // jet boots
    {1, 0, 8, 3, {"05_item_dualblade_n", "05_item_dualblade_n", "05_item_dualblade_n"}},    // dual blades
}};
// clang-format on
}  // namespace

const WeaponParam& GetWeaponParam(Definition::WeaponType type) {
  static constexpr WeaponParam hands;
  const auto index = static_cast<std::size_t>(type);
  return index < Params.size() ? Params[index] : hands;
}

float Falloff::At(float distance) const {
  const int tenths = To<int>(std::ceil(distance * 10)) - To<int>(std::nearbyint(from * 10));
  if (tenths <= 0 || rates[0] == 0) return 1;
  auto place = std::min(static_cast<std::size_t>((tenths - 1) / To<int>(step * 10)), rates.size() - 1);
  while (rates[place] == 0) --place;
  return rates[place];
}

namespace {
using Definition::WeaponType;
using Node = ActorPartial::SkeletonNode;

struct Pose {
  Vec3 offset, degrees;

  void Put(SceneObject& model, const SceneObject* at) const {
    if (!at) return;
    model.Position(at->Position() + at->Rotation() * offset);
    model.Rotation(at->Rotation() * Quat::AngleAxis(degrees.x, {1, 0, 0}) * Quat::AngleAxis(degrees.y, Up) *
                   Quat::AngleAxis(degrees.z, Forward));
  }
};

// Where the pieces for both hands hang meanwhile, seen from the spine.
constexpr std::array<std::array<Pose, 2>, static_cast<std::size_t>(WeaponType::Max)> Tidy{{
    {{{{-0.63f, -0.32f, -0.3f}, {5, -122, 190}}}},                                           // sword
    {{{{-0.02f, -0.26f, -0.29f}, {0, -63, 0}}, {{-0.06f, -0.35f, 0.3f}, {180, -58, 0}}}},    // wired lance
    {{{{-0.3f, -0.3f, 0.05f}, {0, 113, 180}}}},                                              // partizan
    {{{{-0.36f, -0.35f, -0.21f}, {0, -128, 0}}, {{-0.36f, -0.25f, 0.21f}, {0, -58, 180}}}},  // twin daggers
    {{{{-0.25f, -0.24f, -0.5f}, {0, 25, 0}}, {{-0.06f, -0.33f, -0.4f}, {0, -155, 180}}}},    // double saber
    {{{{0.12f, -0.3f, -0.18f}, {30, 32, 0}}, {{0.12f, -0.3f, 0.18f}, {165, 32, 0}}}},        // knuckles
    {{{{0.02f, -0.28f, -0.32f}, {180, -15, 0}}}},                                            // gun slash
    {{{{0.15f, -0.3f, -0.3f}, {0, -90, 0}}}},                                                // assault rifle
    {{{{-0.35f, -0.35f, -0.16f}, {0, 23.5f, -2}}}},                                          // launcher
    {{{{0.03f, -0.27f, -0.18f}, {0, 138, 180}}, {{0, -0.35f, 0.18f}, {0, 42, 0}}}},          // twin machine guns
    {{{{-0.2f, -0.25f, -0.1f}, {0, 120, 8}}}},                                               // rod
    {{{{-0.07f, -0.25f, 0}, {165, 25, 15}}}},                                                // talis
    {{{{0, -0.3f, -0.2f}, {0, 185, 7}}}},                                                    // wand
    {{{{0, -0.25f, 0}, {180, 0, 0}}, {{0, -0.25f, 0}, {180, 0, 0}}}},                        // katana
    {{{{0, -0.25f, 0}, {}}, {{0, -0.25f, 0}, {}}}},                                          // bullet bow
    {},                                                                                      // jet boots
    {{{{-0.5f, -0.25f, -0.15f}, {0, -90, -90}}, {{-0.5f, -0.25f, 0.15f}, {0, -90, -90}}}},   // dual blades
}};
constexpr Pose Quiver{{0, -0.25f, 0}, {0, 250, 0}};  // seen from the back

Node::ID HandOf(WeaponType type, bool isLeft) {
  if (type == WeaponType::JetBoots) return isLeft ? Node::LFoot : Node::RFoot;
  return isLeft && type != WeaponType::DoubleSaber ? Node::LWeapon : Node::RWeapon;
}
// Some are held the other way around, and a gun slash askew.
Pose GripOf(WeaponType type, bool isLeft) {
  if (type == WeaponType::TwinDagger || (type == WeaponType::Katana && isLeft)) return {{}, {180, 0, 0}};
  return type == WeaponType::GunSlash ? Pose{{}, {0, -40, 0}} : Pose();
}

// "eff_wp_jetb_com_blue_lp01" is the blue one.
std::string FindVernier(std::string_view name) {
  if (name.empty()) return "";
  for (const std::string color : {"Blue", "Orange", "Pink", "Purple", "Red", "Yellow"})
    if (name == "eff_wp_jetb_com_" + Lower(color) + "_lp01") return "JetBootsVernierEffect" + color;
  return "JetBootsVernierEffectCyan";
}
}  // namespace

void WeaponInfo::Wear(WeaponType type, int model) {
  Type = type;
  const auto row = Contents::Regulation::Database::GetRegulationID_WeaponSpecific(type, model);
  isSpinning = !row || row->AttackEff_Spin == 1;
  vernier_ = row ? FindVernier(row->VernierEff_Name) : "";
  verniers_ = {};
  pieces_.clear();
  for (auto& part : object->Children()) {
    const std::string_view name = part->name, end = name.substr(name.size() - std::min<std::size_t>(name.size(), 5));
    if (!name.starts_with("wp_")) continue;
    pieces_.push_back({part.get(), end.ends_with("_put") ? Back : end.find("_l") != end.npos ? Left : Right});
  }
  if (type == WeaponType::Rod || type == WeaponType::Wand) tip = object->FindBelow("Locator0");
  muzzles = {};
  FindMuzzles(*object);
  ShowForm(false);
}

void WeaponInfo::FindMuzzles(SceneObject& model) {
  const auto found = model.name.find("eff_m01");
  if (found != model.name.npos) {
    auto& muzzle = muzzles[model.name.find("_l", found) != model.name.npos];
    if (!muzzle) muzzle = &model;
  }
  for (auto& part : model.Children()) FindMuzzles(*part);
}

void WeaponInfo::ShowForm(bool isGun) {
  m_AttackRange = isGun ? Everywhere : GetWeaponParam(Type).AttackRange;
  for (auto& piece : pieces_)
    if (piece.model) piece.model->SetActive(!piece.model->name.ends_with(isGun ? "_01" : "_02"));
}

void WeaponInfo::UpdateAttach(const Node& nodes, bool isDrawn) {
  const auto put = [&](SceneObject& model, bool isLeft) {
    const auto type = static_cast<std::size_t>(Type);
    if (isDrawn || Type == WeaponType::JetBoots)
      GripOf(Type, isLeft).Put(model, nodes.Nodes[HandOf(Type, isLeft)]);
    else if (type < Tidy.size())
      Tidy[type][isLeft].Put(model, nodes.Nodes[Node::Spine]);
  };
  put(*object, false);
  for (auto& [model, place] : pieces_) {
    if (!model) continue;
    if (place == Back)
      Quiver.Put(*model, nodes.Nodes[Node::BackAdd]);
    else
      put(*model, place == Left || (Type == WeaponType::Katana && isSheathed));
  }
  if (!vernier_.empty()) Burn(isDrawn);
}

void WeaponInfo::Burn(bool isOn) {
  ParticleEffectManager* effects = Global::particleEffectManager;
  constexpr const char* nodes[]{"Eff_Vernier_r", "Eff_Vernier_l"};
  for (std::size_t i = 0; i < verniers_.size(); ++i) {
    SceneObject* node = isOn && effects && !verniers_[i] ? object->FindBelow(nodes[i]) : nullptr;
    if (!isOn) verniers_[i] = nullptr;
    if (node)
      verniers_[i] = KillAtEnd(
          effects->CreateLoop_Target({ParticleEffectManager::Category::Weapon, vernier_}, effects->None, node));
  }
}

void WeaponInfo::Trace(bool left, bool right) const {
  for (auto& [model, place] : pieces_)
    if (model && (place == Left ? left : place == Right && right)) EffectInstance::Request("BandTrace", model.Get());
}
