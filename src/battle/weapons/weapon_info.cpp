/*
 * Holds what a weapon model needs while it is worn: its parameters, its pieces and the places
 * where they sit. Wear takes the model in object apart once, sorting pieces, finding muzzles and
 * letting Adjust pick hands and places on the back. UpdateAttach then puts the pieces where the
 * drawn or stowed state wants them, and Throw moves the heads away from there, so it has to come
 * after. Burn and Trace add the effects and hold no pose of their own.
 */
#include "battle/weapons/weapon_info.hpp"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/change.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/entity_effect.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "resources/asset.hpp"

namespace {
constexpr float Far = WeaponParam::Everywhere;
// Where the loss begins, how long a step is, and the rate of each step. Rates left out are 0,
// which At reads as the end of the list.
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

// Params is indexed by the type, so its rows must keep the order of WeaponType. A type outside it,
// including a negative one, which turns into a huge index, gets the default parameters. Both are
// static, so the reference stays valid.
const WeaponParam& GetWeaponParam(Definition::WeaponType type) {
  static constexpr WeaponParam hands;
  const auto index = static_cast<std::size_t>(type);
  return index < Params.size() ? Params[index] : hands;
}

float Falloff::At(float distance) const {
  // Counted in whole tenths to keep the borders of the steps exact. The distance is rounded up, so
  // with a start of 15 a shot at 15 has 0 tenths and keeps its full rate, while one at 15.05 has 1
  // and already loses.
  const int tenths = To<int>(std::ceil(distance * 10)) - To<int>(std::nearbyint(from * 10));
  // A weapon without rates ends here too, before its step is used as a divisor. It also ensures
  // that the walk back below finds a rate that is not 0.
  if (tenths <= 0 || rates[0] == 0) return 1;
  // The 1 taken off puts the border into the nearer step. For GunSlashShots 20 gives 50 tenths, 49
  // / 50 = 0 and so 0.85; 22 gives 70, 69 / 50 = 1 and so 0.7. At 60 it is 449 / 50 = 8, which is
  // cut to the end of the array and then walks back over the zeros to 0.2.
  auto place = std::min(static_cast<std::size_t>((tenths - 1) / To<int>(step * 10)), rates.size() - 1);
  while (rates[place] == 0) --place;
  return rates[place];
}

namespace {
using Definition::WeaponType;
using Node = WeaponInfo::Node;

struct Pose {
  Vec3 offset, degrees;

  void Put(SceneObject& model, const SceneObject* at) const {
    if (!at) return;
    model.Position(at->LocalToWorld().Point(offset));  // farther out on a broad back
    // Turns do not commute: the degrees in Places and GripOf fit this order of x, y and z and
    // would look wrong in another.
    model.Rotation(at->Rotation() * Quat::AngleAxis(degrees.x, {1, 0, 0}) * Quat::AngleAxis(degrees.y, Up) *
                   Quat::AngleAxis(degrees.z, Forward));
  }
};

// Places on the back, seen from the spine. The records of single models name them by number.
constexpr Pose Places[]{{},
                        {{-0.25f, -0.24f, -0.5f}, {0, 25, 0}},  // 1: double saber
                        {{-0.06f, -0.33f, -0.4f}, {0, -155, 180}},
                        {{0.15f, -0.3f, -0.3f}, {0, -90, 0}},        // assault rifle
                        {{0.02f, -0.28f, -0.32f}, {180, -15, 0}},    // gun slash
                        {{-0.35f, -0.35f, -0.16f}, {0, 23.5f, -2}},  // launcher
                        {{0.12f, -0.3f, -0.18f}, {30, 32, 0}},       // knuckles
                        {{0.12f, -0.3f, 0.18f}, {165, 32, 0}},
                        {{-0.3f, -0.3f, 0.05f}, {0, 113, 180}},     // partizan
                        {{-0.2f, -0.25f, -0.1f}, {0, 120, 8}},      // rod
                        {{-0.63f, -0.32f, -0.3f}, {5, -122, 190}},  // 10: sword
                        {{-0.36f, -0.35f, -0.21f}, {0, -128, 0}},   // twin daggers
                        {{-0.36f, -0.25f, 0.21f}, {0, -58, 180}},
                        {{-0.07f, -0.25f, 0}, {165, 25, 15}},      // talis
                        {{0.03f, -0.27f, -0.18f}, {0, 138, 180}},  // twin machine guns
                        {{0, -0.35f, 0.18f}, {0, 42, 0}},
                        {{0, -0.3f, -0.2f}, {0, 185, 7}},         // wand
                        {{-0.02f, -0.26f, -0.29f}, {0, -63, 0}},  // wired lance
                        {{-0.06f, -0.35f, 0.3f}, {180, -58, 0}},
                        {{0.02f, -0.28f, -0.12f}, {180, -15, 0}},  // 19: other gun slashes
                        {{0.02f, -0.25f, -0.22f}, {180, -15, 180}},
                        {{0.04f, -0.25f, 0.05f}, {180, -20, 180}},
                        {{-0.36f, -0.35f, -0.21f}, {0, -128, -90}},  // 22: other twin daggers
                        {{-0.36f, -0.25f, 0.21f}, {0, -58, 270}},
                        {{0, -0.25f, 0}, {180, 0, 0}},             // katana
                        {{0, -0.15f, 0}, {90, 0, -85}},            // and one with its sheath on the arm
                        {{0, -0.25f, 0}, {}},                      // 26: bullet bow
                        {{0, -0.25f, 0}, {0, 250, 0}},             // its quiver, seen from the back
                        {{-0.5f, -0.25f, -0.15f}, {0, -90, -90}},  // dual blades
                        {{-0.5f, -0.25f, 0.15f}, {0, -90, -90}}};
// An index into Places, counted from the empty pose at 0. A place put in before it would shift
// this, the numbers in Tidy and Others, and those in the content's records, so new ones belong at
// the end.
constexpr int Quiver = 27;
// Those of each type, right and left.
constexpr std::array<int, 2> Tidy[]{{10},     {17, 18}, {8},  {11, 12}, {1, 2},   {6, 7},   {4}, {3},     {5},
                                    {14, 15}, {9},      {13}, {16, 16}, {24, 24}, {26, 26}, {},  {28, 29}};
// Some models hang otherwise.
constexpr struct {
  const char* model;
  // Right and left. Where only one is given the left is 0, the empty pose right at the spine.
  std::array<int, 2> places;
} Others[]{{"gs_07_020", {19}},    {"gs_07_043", {19}}, {"gs_07_044", {19}},     {"gs_07_052", {19}},
           {"gs_07_056", {19}},    {"gs_07_057", {19}}, {"gs_07_051", {20}},     {"gs_07_053", {21}},
           {"gs_07_058", {21}},    {"gs_07_059", {21}}, {"td_04_020", {22, 23}}, {"td_04_033", {22, 23}},
           {"td_04_034", {22, 23}}};

Node::ID HandOf(WeaponType type, bool isLeft) {
  // Boots go on the feet, and both halves of a double saber into the right hand.
  if (type == WeaponType::JetBoots) return isLeft ? Node::LFoot : Node::RFoot;
  return isLeft && type != WeaponType::DoubleSaber ? Node::LWeapon : Node::RWeapon;
}
// Some are held the other way around, and a gun slash askew.
Pose GripOf(WeaponType type, bool isLeft) {
  if (type == WeaponType::TwinDagger || (type == WeaponType::Katana && isLeft)) return {{}, {180, 0, 0}};
  return type == WeaponType::GunSlash ? Pose{{}, {0, -40, 0}} : Pose();
}

SceneObject* FindByEnd(SceneObject& model, std::string_view end) {
  // Looks at the model itself first and then goes down branch by branch, so the first part found
  // in that order wins.
  if (model.name.ends_with(end)) return &model;
  for (auto& part : model.Children())
    if (SceneObject* found = FindByEnd(*part, end)) return found;
  return nullptr;
}

// "eff_wp_jetb_com_blue_lp01" is the blue one.
std::string FindVernier(std::string_view name) {
  if (name.empty()) return "";
  for (const std::string color : {"Blue", "Orange", "Pink", "Purple", "Red", "Yellow"})
    if (name == "eff_wp_jetb_com_" + Lower(color) + "_lp01") return "JetBootsVernierEffect" + color;
  return "JetBootsVernierEffectCyan";
}
}  // namespace

// Expects object to be set already. The type comes first because Adjust and ShowForm read it, and
// the old pieces and muzzles are cleared because the search only adds to them or fills empty
// places.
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
    // Judged by the last five characters, so an "_l" earlier in the name does not count: an ending
    // of "_l_01" is left, "_r_01" is right. "_put" is tested first and goes on the back.
    pieces_.push_back({part.get(), end.ends_with("_put") ? Back : end.find("_l") != end.npos ? Left : Right});
  }
  if (type == WeaponType::Rod || type == WeaponType::Wand) tip = object->FindBelow("Locator0");
  muzzles = {};
  FindMuzzles(*object);
  Adjust(Assets::PlayerModelWeapon(type, model).name);
  ShowForm(false);
}

// What the content says about single models.
void WeaponInfo::Adjust(const std::string& name) {
  const auto type = static_cast<std::size_t>(Type);
  hands_ = {HandOf(Type, false), HandOf(Type, true)};
  tidy_ = type < std::size(Tidy) ? Tidy[type] : std::array<int, 2>();
  isAlwaysDrawn_ = Type == WeaponType::JetBoots;
  extra_ = {};
  // The second of three layers: the type's places, then those of models named in Others, then the
  // content's row below. Each overrides the one before.
  const auto other = std::ranges::find_if(Others, [&](auto& one) { return Contains(name, one.model); });
  if (other != std::end(Others)) tidy_ = other->places;
  hasCover_ = Type == WeaponType::Sword ? Contains(name, "01_026") || Contains(name, "01_032")
                                        : Type == WeaponType::TwinDagger && other != std::end(Others);
  const auto row = Contents::Regulation::Database::GetInformation_WeaponAttachmentSetting(Type, name);
  if (!row) return;
  // Takes only numbers that are valid indices, so UpdateAttach can use them unchecked. -1 keeps
  // what the earlier layers chose, and so does a place of 30, since Places ends at 29.
  const auto set = [](auto& value, int wanted, int end) {
    if (wanted >= 0 && wanted < end) value = static_cast<std::remove_reference_t<decltype(value)>>(wanted);
  };
  set(hands_[0], row->NodeDrawR, Node::Max);
  set(hands_[1], row->NodeDrawL, Node::Max);
  set(tidy_[0], row->LocateTidyR, std::size(Places));
  set(tidy_[1], row->LocateTidyL, std::size(Places));
  isAlwaysDrawn_ |= row->DisableTidy;
  if (row->NodeParts < 0 || row->NodeParts >= Node::Max) return;
  extra_ = {FindByEnd(*object, row->PartsName), static_cast<Node::ID>(row->NodeParts), row->DeactivateDraw};
}

void WeaponInfo::FindMuzzles(SceneObject& model) {
  const auto found = model.name.find("eff_m01");
  if (found != model.name.npos) {
    // Index 1 is the left barrel, told by an "_l" after "eff_m01". The first one found on a side
    // is kept.
    auto& muzzle = muzzles[model.name.find("_l", found) != model.name.npos];
    if (!muzzle) muzzle = &model;
  }
  for (auto& part : model.Children()) FindMuzzles(*part);
}

void WeaponInfo::ShowForm(bool isGun) {
  m_AttackRange = isGun ? Everywhere : GetWeaponParam(Type).AttackRange;
  // Pieces ending in "_01" belong to the blade and those in "_02" to the gun; others show in both
  // forms.
  for (auto& piece : pieces_)
    if (piece.model) piece.model->SetActive(!piece.model->name.ends_with(isGun ? "_01" : "_02"));
}

void WeaponInfo::UpdateAttach(const Node& nodes, bool isDrawn) {
  const auto put = [&](SceneObject& model, bool isLeft) {
    if (!isDrawn && !isAlwaysDrawn_) return Places[tidy_[isLeft]].Put(model, nodes.Nodes[Node::Spine]);
    Pose grip = GripOf(Type, isLeft);
    if (Type == WeaponType::JetBoots) grip.offset = {bootOffset.x, bootOffset.y, bootOffset.z * (isLeft ? -1 : 1)};
    grip.Put(model, nodes.Nodes[hands_[isLeft]]);
  };
  // The whole model goes first. The pieces are its children, and moving it after them would drag
  // them out of their places.
  put(*object, false);
  for (auto& [model, place] : pieces_) {
    if (!model) continue;
    // ShowForm(false) has switched the "_02" pieces off, but on these models they are covers. A
    // sword's is shown in either state, that of twin daggers only while they are stowed.
    if (hasCover_ && model->name.ends_with("_02")) model->SetActive(Type == WeaponType::Sword || !isDrawn);
    if (place == Back)
      Places[Quiver].Put(*model, nodes.Nodes[Node::BackAdd]);
    else
      put(*model, place == Left || (Type == WeaponType::Katana && isSheathed));
  }
  if (extra_.model) {
    Pose().Put(*extra_.model, nodes.Nodes[extra_.node]);
    if (extra_.isOfDrawn) extra_.model->SetActive(isDrawn);
  }
  if (!vernier_.empty()) Burn(isDrawn);
}

// The heads of a model that nobody has drawn fly off whole.
void WeaponInfo::Throw(const Node& nodes, bool isLeft, float reach, Vec3 aim) {
  const char* tip = isLeft ? "anim_l" : "anim_r";
  for (auto& [model, place] : pieces_) {
    if (!model || place != (isLeft ? Left : Right)) continue;
    SceneObject* head = object->FindBelow(tip);
    if (const SceneObject* way = rig ? rig->FindBelow(tip) : nullptr; head && way) {
      head->Position(model->Position() + model->Rotation() * way->localPosition);
      head->Rotation(model->Rotation() * way->localRotation);
    } else if (!head) {
      head = model;
      // Starts from where the piece is now, so UpdateAttach must have put it back in the hand
      // before. Twice in a row without that, a reach of 0.5 would bring it to 0.75 of the way.
      model->Position(Lerp(model->Position(), aim, reach));
    }
    if (reach <= 0)
      wires_[isLeft] = nullptr;
    else if (!wires_[isLeft])
      wires_[isLeft] =
          EffectInstance::Hold("WiredLance_Wire", nodes.Nodes[isLeft ? Node::LHand : Node::RHand], head, 0.025f);
  }
}

void WeaponInfo::Burn(bool isOn) {
  ParticleEffectManager* effects = Global::particleEffectManager;
  constexpr const char* nodes[]{"Eff_Vernier_r", "Eff_Vernier_l"};
  // Trails are set when a vernier is made, so a change of leavesTrails drops both and the loop
  // makes them anew. Otherwise the loop fills only the empty ones, and a node that was not found
  // is looked for again at the next call.
  if (!isOn || ChangeTo(hasTrails_, leavesTrails)) verniers_ = {};
  for (std::size_t i = 0; i < verniers_.size(); ++i) {
    SceneObject* node = isOn && effects && !verniers_[i] ? object->FindBelow(nodes[i]) : nullptr;
    if (!node) continue;
    EntityEffect* vernier =
        effects->CreateLoop_Target({ParticleEffectManager::Category::Weapon, vernier_}, effects->None, node);
    if (vernier && !leavesTrails) vernier->SetActive_Trail(false);
    verniers_[i] = KillAtEnd(vernier);
  }
}

// Pairs of blades are traced together.
void WeaponInfo::Trace(bool left, bool right) const {
  using enum WeaponType;
  if (Type == Talis) return;  // it has no edge
  // One side is enough for a pair: knuckles asked for the left alone trace both. A wired lance
  // keeps the sides as they were asked for.
  if (Type == TwinDagger || Type == DoubleSaber || Type == Knuckle || Type == JetBoots || Type == DualBlade)
    left = right = left || right;
  else if (Type != WiredLance)
    left = false;  // a sheath
  // Pieces on the back, such as a quiver, are neither left nor right and leave no trace.
  for (auto& [model, place] : pieces_)
    if (model && (place == Left ? left : place == Right && right)) EffectInstance::Request("BandTrace", model.Get());
}
