/*
 * Builds a character's model part by part in a coroutine and puts each part on view as soon as it
 * is ready. Show notes the wanted look and starts CoBuild, which walks the table of kinds, keeps
 * what hasn't changed, has CoMake fetch and paint the rest and Place swap it in; the motions come
 * last. look_ is the goal and shown_ the look that was last complete; while shown_ is empty the
 * renderers stay off. Parts are placed in the order of PartID, the skeleton first, and some steps
 * count on that.
 */
#include "character/player_figure.hpp"

#include <algorithm>
#include <utility>

#include "base/change.hpp"
#include "base/format.hpp"
#include "character/accessory_billboard.hpp"
#include "character/figure_placeholders.hpp"
#include "content/records/figure.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "engine/clip_player.hpp"
#include "engine/render.hpp"
#include "net/calls/files.hpp"
#include "net/comm_handler.hpp"
#include "resources/resource_downloader.hpp"
#include "ui/helper.hpp"

using Look = FigureConfiguration;
using ResourceDatabase::PlayerMotionSkeleton;

// A row of the table of parts: whether a look wears it, whether two looks wear the same one, which
// file it is and which textures are painted for it. The functions are plain pointers, so the
// lambdas that fill them can't capture anything.
struct PlayerFigure::Kind {
  const char* name;
  bool (*isWorn)(const Look&);
  bool (*isSame)(const Look&, const Look&);  // apart from its colours
  Asset (*file)(const Look&);
  std::vector<FigureTexture::Part> textures = {};
};

namespace {
// A costume with the structure of a cast moves like one.
PlayerMotionSkeleton SkeletonOf(const Look& look) {
  return look.IsCastStructure ? PlayerMotionSkeleton::CastType : look.MotionSkeleton;
}

// CoBuild keeps a painted part when this holds. A setting that changes the paint but isn't
// compared here would leave the old colours on the figure.
bool IsColoredAlike(const Look& a, const Look& b) {
  const auto colors = [](const Look& look) {
    return std::tie(look.CostumeColor, look.ColorType_Shell, look.LayeringColors, look.CastLooksSubColors,
                    look.IsMainColor, look.HairColorType, look.AccessoryColorRef, look.isBeast, look.EyebrowRate);
  };
  return colors(a) == colors(b);
}

// Nothing of the one fits the other.
bool IsSomebodyElse(const Look& a, const Look& b) {
  // When one of these differs, CoBuild empties shown_, so that new parts aren't seen on the old
  // body.
  const auto person = [](const Look& look) {
    return std::tie(look.CharacterType, look.MotionSkeleton, look.Gender, look.RealGender, look.Race,
                    look.IsCastStructure, look.IgnoreBodyType);
  };
  return person(a) != person(b);
}

// Shader names of the making change to those that show the multi map.
void Wear(SceneObject& model, const FigureTexture& texture, std::string_view otherMaterials, bool isFirstOnly) {
  for (auto* renderer : model.GetAllBelow<MeshRenderer>(true)) {
    Material& material = renderer->material;
    // A model with two textures has materials for each. The face skips "_eye_" with its first
    // texture and "_face_" with its second, so each texture reaches its own materials.
    if (!otherMaterials.empty() && material.name.find(otherMaterials) != std::string::npos) continue;
    // "Making/Light_X" becomes "ShaderEx/Light_X_S". Without a multi map the shader stays as it
    // is, and a shader that has been changed no longer begins with the prefix, so it isn't changed
    // twice.
    constexpr std::string_view making = "Making/Light_";
    if (texture.multi && material.shader.starts_with(making))
      material.shader = "ShaderEx/Light_" + material.shader.substr(making.size()) + "_S";
    material.mainTexture = texture.main.get();
    material.textures["_MultiTex"] = texture.multi.get();
    // Hair and accessories take the texture on their first renderer; the others keep what they
    // came with.
    if (isFirstOnly) return;
  }
}

// What has no texture shows at least its colour, and that light enough for its shape to be seen.
void Tinge(SceneObject& model, PlayerFigure::PartID id, const Look& look) {
  const bool isCast = !look.IsHuman() || look.IsMainColor;
  const auto channel = id == PlayerFigure::Face   ? Look::Skin
                       : id == PlayerFigure::Hair ? Look::Hair
                       : isCast                   ? Look::Main
                                                  : Look::Costume;
  constexpr float darkest = 0.45f;
  const auto& [x, y, z] = look.CostumeColor[channel];
  const auto lightest = static_cast<float>(std::max({x, y, z, 1}));
  // Lifts a dark colour until its strongest channel reaches 0.45: (40, 20, 10) is scaled by 0.45 /
  // 40 and gives 0.45, 0.225 and 0.1125. From 115 on, the plain 1 / 255 is the larger factor and
  // the colour stays true. The 1 in the maximum above keeps black from dividing by zero.
  const float scale = std::max(1 / 255.0f, darkest / lightest);
  const Color color{static_cast<float>(x) * scale, static_cast<float>(y) * scale, static_cast<float>(z) * scale};
  Helper::SetRenderColor(model.GetAllBelow<MeshRenderer>(true), color);
}

// The outer wear covers parts of the body, whose names end in their numbers.
void HideCovered(SceneObject& body, const std::optional<OuterwearFlag>& outer) {
  if (!outer) return;
  // Mesh1 goes with names that hold "01", Mesh8 with "08"; 0 hides, anything else shows. The first
  // number found decides, and a renderer without one is left alone.
  const int shown[]{outer->Mesh1, outer->Mesh2, outer->Mesh3, outer->Mesh4,
                    outer->Mesh5, outer->Mesh6, outer->Mesh7, outer->Mesh8};
  for (auto* renderer : body.GetAllBelow<MeshRenderer>(true))
    for (int number = 1; number <= 8; ++number)
      if (renderer->object->name.find("0" + std::to_string(number)) != std::string::npos) {
        renderer->object->SetActive(shown[number - 1] != 0);
        break;
      }
}

ClipPlayer* AnimationOf(SceneObject* skeleton, const char* child) {
  return skeleton ? skeleton->Demand<ClipPlayer>(child) : nullptr;
}
}  // namespace

// Gives two neighbouring fields of a row, so it has to stand where isWorn and isSame go.
#define WORN(Member)                                    \
  [](const Look& look) { return look.Member.IsExist; }, \
      [](const Look& a, const Look& b) { return a.Member == b.Member; }
// The argument may hold commas and refers to the lambda's parameter, which therefore has to be
// called look.
#define FILE_OF(...) [](const Look& look) { return Assets::__VA_ARGS__; }

// PartID is the index, so the rows have to stand in the order of the enum; a row out of place
// would give a part the file of another. The table is made at the first call and shared by the
// figures.
const std::array<PlayerFigure::Kind, PlayerFigure::PartMax>& PlayerFigure::Kinds() {
  using Texture = FigureTexture::Part;
  constexpr auto always = [](const Look&) { return true; };
  // For parts whose file says everything: they are made again when the path changes and otherwise
  // kept.
  constexpr auto same = [](const Look&, const Look&) { return true; };
  static const std::array<Kind, PartMax> kinds{{
      {"base", always, same, FILE_OF(PlayerModelSkeleton(SkeletonOf(look), look.FakeGender()))},
      {"arm",
       WORN(ArmAssign),
       [](const Look& look) {
         // In layered wear the converter puts the model of the outer wear in the arm's place,
         // hence a wear model here and not an arm.
         return look.IsLayering() ? Assets::PlayerModelWear(PlayerMotionSkeleton::HumanType, look.FakeGender(),
                                                            look.ArmAssign.ID_Model, true)
                                  : Assets::PlayerModelArm(look.FakeGender(), look.ArmAssign.ID_Model);
       },
       {Texture::Arm}},
      {"body",
       [](const Look& look) { return look.BodyAssign.IsExist; },
       [](const Look& a, const Look& b) {
         // The layers are painted into one texture, so another inner wear means a new body even
         // where the model file is the same.
         const auto wear = [](const Look& look) {
           return std::tie(look.BodyAssign, look.BasewearAssign, look.InnerwearAssign, look.OuterwearAssign);
         };
         return wear(a) == wear(b);
       },
       FILE_OF(PlayerModelWear(look.MotionSkeleton, look.FakeGender(), look.BodyAssign.ID_Model, false)),
       {Texture::Body}},
      {"leg",
       [](const Look& look) { return look.LegAssign.IsExist && !look.IsHuman(); },
       [](const Look& a, const Look& b) { return a.LegAssign == b.LegAssign; },
       FILE_OF(PlayerModelLeg(look.FakeGender(), look.LegAssign.ID_Model)),
       {Texture::Leg}},
      {"face",
       WORN(FaceAssign),
       FILE_OF(PlayerModelFace(look.Race, look.RealGender, look.FaceAssign.ID_Model)),
       {Texture::Face, Texture::Eyes}},
      {"hair", WORN(HairAssign), FILE_OF(PlayerModelHair(look.HairAssign.ID_Model)), {Texture::Hair}},
      {"accessory",
       WORN(AccessoryAssign),
       FILE_OF(PlayerModelAccessory(look.AccessoryAssign.ID_Model)),
       {Texture::Accessory}},
      {"weaponbase", [](const Look& look) { return Assets::PlayerModelWeaponBase(look.WeaponType).IsKnown(); }, same,
       FILE_OF(PlayerModelWeaponBase(look.WeaponType))},
      {"weaponSE", WORN(WeaponAssign), FILE_OF(SEWeapon(look.WeaponType, look.WeaponAssign.ID_Model))},
      {"weapon", WORN(WeaponAssign), FILE_OF(PlayerModelWeapon(look.WeaponType, look.WeaponAssign.ID_Model))},
  }};
  return kinds;
}
#undef WORN
#undef FILE_OF

// The converter's IsDefault asks with this whether what a look needs is already cached, so a file
// that CoMake fetches for a part belongs in it.
std::vector<Asset> PlayerFigure::FilesOf(const Configuration& look) {
  std::vector<Asset> files = FigureTexture::FilesOf(look);
  for (auto& kind : Kinds())
    if (kind.isWorn(look)) files.push_back(kind.file(look));
  return files;
}

// The running build is stopped before the goal changes. Parts it has already placed stay in parts_
// with the look they were made for, and the next build compares with those, so just the difference
// is made. If the figure isn't running, OnActivated starts the build later.
void PlayerFigure::Show(Configuration look) {
  building_.Stop();
  look_ = std::make_shared<const Configuration>(std::move(look));
  isBuilt_ = false;
  if (IsRunning()) building_ = Run(CoBuild(look_));
}

// Nothing is built while the character is hidden.
void PlayerFigure::OnActivated() {
  if (look_ && !isBuilt_) building_ = Run(CoBuild(look_));
}

// The look is held by value: the coroutine goes on after its caller has returned, and the
// reference keeps the look alive across each wait.
Task PlayerFigure::CoBuild(Ref<const Configuration> look) {
  std::vector<ResourceWareHouse::OrderTicket> orders;  // the models come side by side
  for (auto& kind : Kinds())
    if (kind.isWorn(*look)) orders.push_back(Global::resourceDB->Order(kind.file(*look)));
  Ref<FigureRoot> faceShape;
  // Robot faces and hidden ones have no shape to ask for. Face 5001 asks for
  // "pl_fc_05001_fig.xml"; if the call fails, faceShape stays null and Fit gets null.
  if (look->FaceAssign.IsExist && !look->IsRobotFace() && !look->IsHiddenFace()) {
    auto shape =
        co_await Global::comm->CoCall(Api::GetFigureParam(Format("pl_fc_{0:00000}_fig.xml", look->FaceAssign.ID_Model)),
                                      {.bHideWindowCommNow = true});
    if (shape.result.ID == 0) faceShape = shape.response;
  }

  for (int i = 0; i < PartMax; ++i) {
    const auto id = static_cast<PartID>(i);
    const Kind& kind = Kinds()[id];
    if (!kind.isWorn(*look)) {
      // The move swaps the models, so the old one is in the temporary and ends with this
      // statement.
      parts_[id] = {};
      continue;
    }
    const WornPart& worn = parts_[id];
    // A part that was never made has no look and is always made. Colours count just for parts with
    // textures: a new hair colour leaves skeleton and weapon alone.
    const bool isSameFile = worn.look && worn.file == kind.file(*look).Path();
    if (isSameFile && kind.isSame(*worn.look, *look) && (kind.textures.empty() || IsColoredAlike(*worn.look, *look))) {
      if (SceneObject* kept = Part(id)) DressDoll(*kept, *look);  // whose shape goes by the whole look
      continue;
    }
    WornPart part = co_await CoMake(id, look);
    // Tested when the first new part has arrived, so the old figure stays in view during that
    // wait. From then on shown_ is null, and the figure appears as a whole with the last Render.
    if (shown_ && IsSomebodyElse(*shown_, *look)) {
      shown_ = nullptr;
      Render();
    }
    Place(id, std::move(part));
    if (shown_) Nodes.Fit(*look, faceShape.get());  // it is seen at once
  }
  // After the parts, because the clips go to players on the skeleton, which may have been
  // exchanged just now.
  co_await CoLoadMotions(look);

  if (SceneObject* body = Part(Body); body && look->IsLayering()) HideCovered(*body, look->PartsHideFlag);
  Nodes.Fit(*look, faceShape.get());
  // Has to be set before Render, which keeps the renderers off while it is null.
  shown_ = look;
  isBuilt_ = true;
  Render();
}

// Makes a part without touching parts_, so a build that is stopped here leaves the old part in
// place. If there is no model, the part still carries its look and path, and the same look doesn't
// make it again.
TaskOf<PlayerFigure::WornPart> PlayerFigure::CoMake(PartID id, Ref<const Configuration> look) {
  const Kind& kind = Kinds()[id];
  const Asset file = kind.file(*look);
  WornPart part;
  part.look = look;
  part.file = file.Path();
  part.ticket = co_await Global::resourceDB->CoReceive(file);
  part.model = Model(Global::resourceDB->Receipt(part.ticket));
  SceneObject* model = part.model.Get();
  if (!model) co_return std::move(part);
  model->name = kind.name;
  model->Parent(object);
  model->Layer(object->layer);
  // Stays inactive until Place, or it would stand beside the old part while its textures are
  // painted.
  model->SetActive(false);
  if (id == Arm && look->IsLayering()) co_return std::move(part);  // the body's texture is for both
  for (auto texture : kind.textures) part.textures.push_back(co_await FigureTexture::CoPaint(texture, look));
  co_return std::move(part);
}

// From now on the new part is seen in place of the old one.
void PlayerFigure::Place(PartID id, WornPart part) {
  // The old model is swapped into the parameter and ends with it, after the new one has taken its
  // place.
  parts_[id] = std::move(part);
  const WornPart& placed = parts_[id];
  SceneObject* model = placed.model.Get();
  if (!model) return;
  model->SetActive(true);
  const bool isLoose = id == Hair || id == Accessory;
  const bool isDoll = DressDoll(*model, *placed.look);
  // A doll gets neither paint nor tint. For the rest, a missing first texture means that the plain
  // colour has to do.
  if (!isDoll && !placed.textures.empty() && !placed.textures.front().main) Tinge(*model, id, *placed.look);
  for (std::size_t i = 0; i < placed.textures.size(); ++i)
    if (placed.textures[i].main && !isDoll)
      Wear(*model, placed.textures[i], id != Face ? "" : i == 0 ? "_eye_" : "_face_", isLoose);

  switch (id) {
    case Base:
      Nodes.TakeSkeleton(*model);
      // The new skeleton has none of the clips yet. With the old names still noted, CoLoadMotions
      // would take them for loaded and leave it without motion.
      motions_.clear();
      break;
    case Body:
      Nodes.TakeBody(*model);
      // The arm comes before the body in the table, so it is already there to take the body's
      // texture; CoMake has painted none for it.
      if (SceneObject* arm = Part(Arm); arm && placed.look->IsLayering() && placed.textures.front().main)
        Wear(*arm, placed.textures.front(), "", false);
      // The shadow is made from the body's model and so changes with it. Type and visibility are
      // kept in the figure and are set again here.
      if (shadow_) shadow_->object->Destroy();
      shadow_ = EntityShadow::Make(*object, *model, 1.3f);
      shadow_->footprintSize = 1.5f;
      if (placed.look->CharacterType == Definition::CharacterType::Player) shadow_->rippleHeight = 0.01f;
      shadow_->Show(shadowType_);
      VisibleShadow(isShadowVisible_);
      break;
    case Leg: Nodes.TakeLeg(*model); break;
    case Face: Nodes.TakeFace(*model); break;
    case Hair: Nodes.TakeHair(*model); break;
    case Accessory:
      Nodes.TakeAccessory(*model);
      if (auto board = Contents::Regulation::Database::GetBuildParameterAccessoryBillboard(
              placed.look->AccessoryAssign.ID_Model))
        model->GetOrAdd<AccessoryBillboard>()->adjustAngle = {board->RotateX, board->RotateY, board->RotateZ};
      break;
    default: break;
  }
  // Brings the new renderers in line with the rest, for the figure may be hidden or not yet
  // complete.
  Render();
}

// Of the weapon first: what it has goes before what all have.
Task PlayerFigure::CoLoadMotions(Ref<const Configuration> look) {
  using ResourceDatabase::PlayerMotionRole;
  constexpr auto common = ResourceDatabase::PlayerMotionWearer::Common;
  const auto skeleton = SkeletonOf(*look);
  std::vector<std::pair<Asset, PlayerMotionRole>> sets;
  std::string names;
  for (auto role : {PlayerMotionRole::Skinning, PlayerMotionRole::Transformation})
    for (auto& set : {Assets::PlayerActionWeapon(common, skeleton, look->FakeGender(), role, look->WeaponType),
                      Assets::PlayerActionDefault(common, skeleton, look->FakeGender(), role)})
      if (set.IsKnown()) {
        sets.emplace_back(set, role);
        names += set.Path() + " ";
      }
  // The paths in their order stand for the whole set; if they are the same, the clips are on this
  // skeleton already.
  if (names == motions_) co_return;

  // The role's number is the index here, and the players below have to stand in the same order.
  std::vector<std::string> clips[2];
  for (auto& [set, role] : sets) {
    const auto ticket = co_await Global::resourceDB->CoReceive(set);
    const Model motion(Global::resourceDB->Receipt(ticket));
    const ClipPlayer* player = motion.Get() ? motion.Get()->GetBelow<ClipPlayer>(true) : nullptr;
    if (!player) continue;
    for (auto& state : player->States()) clips[static_cast<std::size_t>(role)].push_back(state->name);
  }
  ClipPlayer* players[]{SkinningAnimation(), TransformationAnimation()};
  // The old clips go when the new ones have all been asked for, so the players aren't empty during
  // the waits above.
  for (std::size_t i = 0; i < std::size(players); ++i) {
    if (!players[i]) continue;
    while (!players[i]->States().empty()) players[i]->Remove(players[i]->States().front()->name);
    for (auto& clip : clips[i]) players[i]->Add(clip);
  }
  // Noted at the end: a build that is stopped while it waits keeps the old names, and the next one
  // loads again.
  motions_ = std::move(names);
}

ClipPlayer* PlayerFigure::SkinningAnimation() const { return AnimationOf(Part(Base), ""); }
ClipPlayer* PlayerFigure::TransformationAnimation() const { return AnimationOf(Part(Base), "Transformation"); }

void PlayerFigure::VisiblePlayer(ChangeReason reason, bool isVisible) {
  isVisible_.at(static_cast<std::size_t>(reason)) = isVisible;
  // A battle overrides what PhotonArts has said before: showing the figure for BattleScene also
  // lifts a hiding by PhotonArts.
  if (reason == ChangeReason::BattleScene) isVisible_[static_cast<std::size_t>(ChangeReason::PhotonArts)] = isVisible;
  isRendered_ = IsVisiblePlayer(reason);
  VisibleShadow(isRendered_);
  Render();
}

// What hides it in a battle counts together, the rest each for itself.
bool PlayerFigure::IsVisiblePlayer(ChangeReason reason) const {
  if (reason < ChangeReason::BattleScene) return isVisible_[static_cast<std::size_t>(reason)];
  // With PhotonArts hidden, showing it for BattleGhostBlink doesn't bring it back, since the three
  // have to agree. This goes by the order of the enum: a new reason for battles belongs after
  // BattleScene, and isVisible_ needs one more true to begin with.
  return std::all_of(isVisible_.begin() + static_cast<int>(ChangeReason::BattleScene), isVisible_.end(),
                     [](bool isVisible) { return isVisible; });
}

namespace {
// Without a list of them: figures fade and flicker in battles.
template <class Visit>
void EachRenderer(const SceneObject& model, const Visit& visit) {
  for (auto& component : model.Components())
    if (auto* renderer = dynamic_cast<MeshRenderer*>(component.get())) visit(*renderer);
  for (auto& child : model.Children()) EachRenderer(*child, visit);
}
}  // namespace

// Switches the renderers and not the objects, so parts that HideCovered has made inactive stay so
// when the figure is shown again.
void PlayerFigure::Render() {
  for (auto& part : parts_)
    if (const SceneObject* model = part.model.Get())
      EachRenderer(*model, [this](MeshRenderer& renderer) { renderer.Enabled(isRendered_ && shown_); });
}

void PlayerFigure::SetRenderAlpha(float alpha) {
  for (auto& part : parts_)
    if (const SceneObject* model = part.model.Get())
      EachRenderer(*model, [alpha](MeshRenderer& renderer) { renderer.material.color.a = alpha; });
}

// The type is kept even while there is no shadow; Place uses it once a body is there.
void PlayerFigure::SetShadowMode(EntityShadow::ShadowType type) {
  if (ChangeTo(shadowType_, type) && shadow_) shadow_->Show(type);
}
void PlayerFigure::VisibleShadow(bool isVisible) {
  // castsShadow is read here, so a change to it takes effect with the next call.
  isShadowVisible_ = isVisible && castsShadow;
  if (shadow_) shadow_->object->SetActive(isShadowVisible_);
}

void PlayerFigure::OnLateFrame() {
  if (shown_) Nodes.Attach();  // also while it changes: new parts are seen as they come
}
