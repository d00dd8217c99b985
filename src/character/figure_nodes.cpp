/*
 * Joins the separately loaded parts of a figure. The Take methods remember each part and what Fit
 * needs of its first pose; Fit goes back to the stored poses, shapes the bones and works out
 * scales, attachments and heel heights. Its steps depend on each other: FitBody finds and scales
 * the neck and head that FitFace and FitHair read. Attach then puts the parts in their places,
 * once at the end of Fit and again whenever the animation has moved the bones.
 */
#include "character/figure_nodes.hpp"

#include <algorithm>

#include "battle/effects/render_info.hpp"
#include "character/figure_configuration.hpp"
#include "character/figure_param.hpp"
#include "content/records/figure.hpp"
#include "content/serializer.hpp"
#include "engine/scenes.hpp"

using Definition::Gender;
using Definition::Race;

namespace {
// Visits a node before its children and in a fixed order, which lets Pose pair stored nodes with
// objects by index.
template <class Visit>
void ForEach(SceneObject& root, Visit visit) {
  visit(root);
  for (auto& child : root.Children()) ForEach(*child, visit);
}
Vec3 Inverse(Vec3 scale) { return {1 / scale.x, 1 / scale.y, 1 / scale.z}; }
void Align(SceneObject& object, const SceneObject& place) {
  object.Rotation(place.Rotation());
  object.Position(place.Position());
}

// The root bone has no name that counts.
std::string BoneName(const SceneObject& bone) { return bone.Find("hip_null") ? "root" : bone.name; }

// The gender is that of the costume, not of the wearer. Null when the text is empty, and FitBody
// then leaves the bones unshaped.
Ref<FigureRoot> BodyShape(const FigureConfiguration& look) {
  const bool isCast = !look.IsHuman() || look.IsCastStructure, isFemale = look.FakeGender() == Gender::Female;
  const auto file =
      Resources::Text(std::string("PROTO/FIGURE_") + (isCast ? "CAST" : "HUMAN") + (isFemale ? "_FEMALE" : "_MALE"));
  return file.empty() ? nullptr : Contents::Serializer::DeserializeMemory<FigureRoot>(file);
}
}  // namespace

void FigureNodes::Pose::Store(SceneObject& root) {
  ForEach(root, [this](SceneObject& node) {
    nodes_.push_back({node.name, node.localPosition, node.localRotation, node.localScale});
  });
}

void FigureNodes::Pose::Restore(SceneObject& root) const {
  std::vector<SceneObject*> objects;
  ForEach(root, [&](SceneObject& node) { objects.push_back(&node); });
  const auto isSame = [](const Node& node, const SceneObject* object) { return node.name == object->name; };
  // Names, order and number must all agree, or nothing is put back. An empty pose doesn't match
  // either, since the root itself is visited too.
  if (!std::equal(nodes_.begin(), nodes_.end(), objects.begin(), objects.end(), isSame)) return;
  for (std::size_t i = 0; i < nodes_.size(); ++i) {
    objects[i]->localPosition = nodes_[i].position;
    objects[i]->localRotation = nodes_[i].rotation;
    objects[i]->localScale = nodes_[i].scale;
  }
}

void FigureNodes::TakeSkeleton(SceneObject& skeleton) {
  skeleton_ = &skeleton;
  skeletonPose_ = Pose(skeleton);
  neck_ = skeleton.FindBelow("neck");
  head_ = skeleton.FindBelow("head");
}

// The body comes with bones of its own, whose places the skeleton takes over.
void FigureNodes::TakeBody(SceneObject& body) {
  bodyBones_.clear();
  ForEach(body, [this](SceneObject& bone) {
    bodyBones_.try_emplace(BoneName(bone), Bone{bone.localPosition, bone.localRotation});
  });
  const auto offset = bodyBones_.find("offset");
  bodyHeel_ = offset == bodyBones_.end() ? 0 : offset->second.position.z;
  // Only now may the bones go: their places and the heel have been read above.
  if (SceneObject* bones = body.FindBelow("hip_null")) bones->Destroy();
}

void FigureNodes::TakeLeg(SceneObject& leg) {
  const auto* info = leg.GetBelow<RenderInfo>(true);
  legHeel_ = info ? info->m_OffsetY : 0;
}

void FigureNodes::TakeFace(SceneObject& face) {
  face_ = &face;
  SceneObject* head = face.FindBelow("head2_null");
  facePose_ = head ? Pose(*head) : Pose();
}

void FigureNodes::Fit(const FigureConfiguration& look, const FigureRoot* faceShape) {
  FitBody(look);
  FitFace(look, faceShape);
  FitHair();
  FitAccessory(look);
  FitFeet(look);
  Attach();
}

void FigureNodes::FitBody(const FigureConfiguration& look) {
  // Without a skeleton both stay null, and the later steps skip what needs them.
  neck_ = head_ = nullptr;
  if (!skeleton_) return;
  // Shaping adds to the rotations that the bones have, so a second Fit without this would turn
  // them twice.
  skeletonPose_.Restore(*skeleton_);
  ForEach(*skeleton_, [&](SceneObject& bone) {
    if (const auto found = bodyBones_.find(BoneName(bone)); found != bodyBones_.end() && look.IsHuman()) {
      bone.localPosition = found->second.position;
      bone.localRotation = found->second.rotation;
    }
    if (bone.name == "neck") neck_ = &bone;
    if (bone.name == "head") {
      head_ = &bone;
      bone.localPosition = {};
    }
    if (bone.name == "head_null") bone.localPosition = {-0.045f, 0, 0};
  });
  if (auto shape = BodyShape(look)) FigureParam::ShapeBody(*skeleton_, *shape, look);
}

void FigureNodes::FitFace(const FigureConfiguration& look, const FigureRoot* shape) {
  if (!face_) return;
  if (SceneObject* head = face_->FindBelow("head2_null")) facePose_.Restore(*head);
  if (shape) FigureParam::ShapeFace(*face_, *shape, look);
  ForEach(*face_, [this](SceneObject& node) {
    if (node.name == "head2_null" && neck_) {
      // The parent takes the neck's scale and this node undoes it, so that it doesn't reach the
      // head: 0.75 above and 1.33 here give 1. It has to follow ShapeFace, which writes scales
      // too.
      node.localScale = Inverse(neck_->localScale);
      if (node.Parent()) node.Parent()->localScale = neck_->localScale;
    }
    if (node.name == "head2" && head_) node.localScale = head_->localScale;
  });
  face_->SetActive(!look.IsFaceHidden());
}

void FigureNodes::FitHair() {
  if (!hair_ || !neck_ || !head_) return;
  bool hasNeck = false;
  ForEach(*hair_, [&](SceneObject& node) {
    if (node.name == "head3") {
      node.localScale = head_->localScale;
      hasNeck = true;
    }
    if (node.name == "head3_null") {
      node.localScale = Inverse(neck_->localScale);
      hasNeck = true;
    }
  });
  // Hair with one of these nodes covers the neck as well and takes its scale, which head3_null
  // undoes for the part on the head. Other hair takes the head's scale directly.
  hair_->localScale = (hasNeck ? neck_ : head_)->localScale;
}

void FigureNodes::FitAccessory(const FigureConfiguration& look) {
  // Emptied first, so that Attach doesn't go on moving pieces of an earlier accessory.
  attachments_ = {};
  isScaleInherited_ = look.AccessoryInheritScale;
  if (!accessory_ || !face_) return;
  for (std::size_t i = 0; i < attachments_.size(); ++i) {
    const auto& place = look.AccessoryPlaces[i];
    SceneObject* piece = i == 0 ? accessory_.Get() : accessory_->FindBelow(place.NodeName);
    attachments_[i] = {piece, face_->FindBelow(place.AttachNodeName), place.Offset};
  }
  ForEach(*accessory_, [](SceneObject& node) {
    if (node.name == "scaleoff" && node.Parent()) node.localScale = Inverse(node.Parent()->localScale);
  });
}

void FigureNodes::FitFeet(const FigureConfiguration& look) {
  FootOffsetY = JetBootsAttachOffsetY = JetBootsAttachOffsetZ = 0;
  if (!skeleton_) return;
  SceneObject* mesh = nullptr;
  for (auto& child : skeleton_->Children())
    if (!mesh && child->name.find("MeshRoot_") != std::string::npos) mesh = child.get();
  if (!mesh) return;

  // Bigger costumes have higher heels; suits stand on the ground.
  const bool isScaled = look.RootScale != 1;
  float heel = look.IsHuman() ? bodyHeel_ : legHeel_, scale = mesh->ChildCount() > 0 ? mesh->Child(0)->localScale.y : 1;
  // A suit of normal size keeps its heel and loses it at any other size; without a suit, layered
  // wear has none.
  if (look.IsHuman() && (look.SuitFlag ? isScaled : look.IsLayering())) heel = 0;
  FootOffsetY = scale * heel;
  mesh->localPosition.y = FootOffsetY;
  // FootOffsetY is already stored, so this heel counts for the jet boots alone. A RootScale of 1.1
  // gives about 0.09, and leaves the scale so as not to count twice.
  if (look.IsHuman() && look.IsLayering() && isScaled) {
    heel = (look.RootScale - 1) * 89.784f * 0.01f;
    scale /= look.RootScale;
  }
  // Where skeleton and race disagree the skeleton wins: a cast on a human skeleton counts as
  // human. Where they agree, the costume decides.
  const Race race =
      look.IsHuman() == (look.Race == Race::Cast) ? (look.IsHuman() ? Race::Human : Race::Cast) : look.FakeRace();
  const bool isCast = race == Race::Cast, isMale = look.FakeGender() == Gender::Male;
  const float base = !isCast ? 12261 : isMale ? 16486 : 7431;
  JetBootsAttachOffsetZ = isCast && isMale ? 0.05f : 0;
  // A human at scale 1 without heels gets (21000 - 12261) / 100000 = 0.08739; a heel of 0.05 takes
  // off another 5000 and leaves 0.03739. A negative heel counts as none here.
  JetBootsAttachOffsetY = (21000 - (base + std::max(heel, 0.0f) * 100 * 1000) * scale) / 100000;
}

void FigureNodes::Attach() const {
  // The face moves before its head2, which would otherwise be carried away from the head again.
  if (face_ && neck_) Align(*face_, *neck_);
  if (face_ && head_)
    if (SceneObject* head = face_->FindBelow("head2")) Align(*head, *head_);
  if (hair_ && head_) {
    SceneObject* head = hair_->FindBelow("head3");
    if (head) Align(*head, *head_);
    if (!head || neck_) Align(*hair_, head ? *neck_ : *head_);
  }
  for (auto& [piece, target, offset] : attachments_) {
    if (!piece || !target) continue;
    Align(*piece, *target);
    piece->localPosition += piece->localRotation * offset;
    if (isScaleInherited_) piece->localScale = target->localScale;
  }
}
