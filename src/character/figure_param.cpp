/*
 * Turns slider values into scales and rotations of bones. Stances starts from the first type in
 * the file, the resting stance; each Slide blends one further type into it, and Apply walks the
 * bones and writes the result. The sliders are counted in one run through a body or face, so the
 * order of the calls must match that of the types in the file. Slides and extra scales have to
 * come before Apply, and ApplyRoot after it.
 */
#include "character/figure_param.hpp"

#include <map>

#include "base/text.hpp"
#include "character/figure_configuration.hpp"
#include "content/records/figure.hpp"
#include "engine/scene_object.hpp"

using Parameter::Player::ColorIndexer;

namespace {
// In the file z is up: what it calls y is the bone's z.
struct Stance {
  Vec3 scale, rotation;
};
Vec3 ScaleOf(const FigureNode& node) { return {node.sx, node.sz, node.sy}; }
// Going from z up to y up is a quarter turn about x, so one axis changes its sign. A scale has no
// direction and is only swapped.
Quat RotationOf(const FigureNode& node) { return {node.rx, node.rz, -node.ry, node.rw}; }
Vec3 Times(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
Vec3 Inverse(Vec3 scale) { return {1 / scale.x, 1 / scale.y, 1 / scale.z}; }

constexpr const char* breasts[]{"_breast_null", "_breast", "_breast_top_null",
                                "_breast_top"};  // left, right and centre

class Stances {
 public:
  // Keeps a reference to the types, so the file must outlive this object.
  explicit Stances(const FigureRoot& file) : types_(file.FigureTypeList) {
    if (types_.empty()) return;
    for (auto& node : types_.front().NodeList) stances_[node.Name] = {ScaleOf(node), RotationOf(node).ToEuler()};
    for (std::string bone : breasts)
      if (auto left = stances_.find("l" + bone); left != stances_.end()) stances_["c" + bone] = left->second;
  }

  // A slider has two types in the file, for its lower and its upper end.
  void Slide(std::size_t slider, int value) {
    // Type 0 is the resting stance, so slider 3 has types 7 and 8. A value of 0 picks the lower
    // end with weight 0 and changes nothing.
    const std::size_t type = slider * 2 + (value > 0 ? 2 : 1);
    if (type >= types_.size()) return;
    const float weight = static_cast<float>(std::abs(value)) / 127;
    const auto& nodes = types_[type].NodeList;
    for (auto& node : nodes) Add(node.Name, ScaleOf(node), RotationOf(node), weight);
    for (std::string bone : breasts) {
      const FigureNode *left = Find(nodes, "l" + bone), *right = Find(nodes, "r" + bone);
      if (!left || !right) continue;
      const Quat a = RotationOf(*left), b = RotationOf(*right);
      // The centre gets the mean of both sides, in which mirrored sideways turns cancel out.
      Add("c" + bone, (ScaleOf(*left) + ScaleOf(*right)) / 2,
          {(a.x + b.x) / 2, (a.y + b.y) / 2, (a.z + b.z) / 2, (a.w + b.w) / 2}, weight);
    }
  }

  void Scale(const std::string& bone, Vec3 scale) {
    if (auto found = stances_.find(bone); found != stances_.end())
      found->second.scale = Times(found->second.scale, scale);
  }

  // Bones named null undo the scale of those above.
  void Apply(SceneObject& bone, Vec3 above = {1, 1, 1}) const {
    const std::string name = Lower(bone.name);
    const auto found = stances_.find(name);
    const bool isNull = name.find("_null") != name.npos;
    // Below a null bone the product starts afresh: under scales of 1.2 and 1.5 it gets 1 / 1.8,
    // about 0.56, and its children see 1 again.
    if (isNull) {
      bone.localScale = Inverse(above);
      above = {1, 1, 1};
    } else if (found != stances_.end()) {
      bone.localScale = found->second.scale;
      above = Times(above, found->second.scale);
    }
    // A null bone that the file knows is still turned; only its scale there is ignored.
    if (found != stances_.end()) {
      const Vec3 own = name == "c_breast" ? Vec3() : bone.localRotation.ToEuler();
      bone.localRotation = Quat::Euler(own + found->second.rotation);
    }
    for (auto& child : bone.Children()) Apply(*child, above);
  }

  // The size of the whole, at the bone above the hip.
  void ApplyRoot(SceneObject& bone, float rootScale) const {
    const auto root = stances_.find("root");
    if (root == stances_.end()) return;
    if (bone.Find("hip_null")) {
      const Vec3 scale = root->second.scale;
      // Replaces what Apply wrote to this bone and, in the next line, to its children, which is
      // why ApplyRoot runs second.
      bone.localScale = Vec3{scale.x, scale.z, scale.y} * rootScale;
      for (auto& child : bone.Children()) child->localScale = Inverse(bone.localScale);
      return;
    }
    for (auto& child : bone.Children()) ApplyRoot(*child, rootScale);
  }

 private:
  static const FigureNode* Find(const std::vector<FigureNode>& nodes, const std::string& name) {
    for (auto& node : nodes)
      if (node.Name == name) return &node;
    return nullptr;
  }
  void Add(const std::string& bone, Vec3 scale, Quat rotation, float weight) {
    const auto found = stances_.find(bone);
    if (found == stances_.end()) return;
    Vec3 turn = rotation.ToEuler();
    // 350 degrees become -10, so that half the weight turns the bone by -5 and not by 175.
    for (float* angle : {&turn.x, &turn.y, &turn.z})
      if (*angle > 180) *angle -= 360;
    found->second.scale = Times(found->second.scale, Lerp({1, 1, 1}, scale, weight));
    found->second.rotation += turn * weight;
  }

  const std::vector<FigureType>& types_;
  std::map<std::string, Stance> stances_;
};

// The count runs on from call to call, so leaving out one figure would shift all sliders after it.
void Slide(Stances& stances, const ColorIndexer& sliders, std::size_t& slider) {
  for (int value : {sliders.X, sliders.Y, sliders.Z}) stances.Slide(slider++, value);
}

// A costume whose collar and hair need a slimmer neck.
bool IsMarlisk(const FigureConfiguration& look) {
  // The last digit is dropped, so 11553 counts as 11550.
  const int body = look.AssignIdBody / 10 * 10, hair = look.HairAssign.ID_Model / 10 * 10;
  return (body == 11550 || body == 11850) && (hair == 11610 || hair == 12620);
}

void Shape(Stances& stances, SceneObject& root, const FigureConfiguration& look, float rootScale) {
  if (look.OffsetNodeFlag) {
    const float scale = look.OffsetNodeFlag->Scale;
    stances.Scale("hip", {scale, scale, scale});
  }
  stances.Apply(root);
  stances.ApplyRoot(root, rootScale);
}
}  // namespace

void FigureParam::ShapeBody(SceneObject& skeleton, const FigureRoot& file, const FigureConfiguration& look) {
  Stances stances(file);
  if (!look.IgnoreBodyType) {
    // That makes sliders 0 to 11 for women and 0 to 8 for men. The gender is the costume's, by
    // which FigureNodes also picks the file.
    const std::size_t figures = look.FakeGender() == Definition::Gender::Female ? 4 : 3;  // with the breasts
    for (std::size_t i = 0, slider = 0; i < figures; ++i) Slide(stances, look.Figure[i], slider);
  }
  if (IsMarlisk(look)) stances.Scale("neck", {1, 0.75f, 0.75f});
  Shape(stances, skeleton, look, look.RootScale);
}

void FigureParam::ShapeFace(SceneObject& face, const FigureRoot& file, const FigureConfiguration& look) {
  Stances stances(file);
  std::size_t slider = 0;
  for (int i = look.FaceFigure; i < look.EarFigure; ++i)
    Slide(stances, look.Figure[static_cast<std::size_t>(i)], slider);
  // The six figures before it took sliders 0 to 17, so the ears have 18 to 20, which are types 37
  // to 42.
  Slide(stances, EarsOf(look), slider);
  Shape(stances, face, look, 1);
}

ColorIndexer FigureParam::EarsOf(const FigureConfiguration& look) {
  if (look.isBeast) return {};
  ColorIndexer ears = look.Figure[look.EarFigure];
  if (look.FakeRaceFace() != Definition::Race::Riviru) return ears;
  const auto replace = [&](const FigureConfiguration::AssignModel& part, const ColorIndexer& other) {
    if (!part.IsExist) return;
    // From ten-thousandths to the range of a slider: 10000 becomes 127 and 5000 becomes 63. Zero
    // keeps what the player chose.
    if (other.X != 0) ears.X = other.X * 127 / 10000;
    if (other.Y != 0) ears.Y = other.Y * 127 / 10000;
    if (other.Z != 0) ears.Z = other.Z * 127 / 10000;
  };
  replace(look.AccessoryAssign, look.AccessoryEarParam);
  // Comes last, so hair wins over the accessory where both give a value.
  replace(look.HairAssign, look.HairEarParam);
  return ears;
}
