#pragma once
#include <array>
#include <memory>
#include <string>
#include <vector>

#include "character/entity_shadow.hpp"
#include "character/figure_configuration.hpp"
#include "character/figure_nodes.hpp"
#include "character/figure_textures.hpp"
#include "resources/resource_ware_house.hpp"

class ClipPlayer;

// The model of a character, put together from parts that are downloaded. It always becomes complete: something stands
// in for what doesn't come.
//
//   figure->Show(PlayerInformationConverter::InformationToConfiguration(data, settings));
//   if (figure->IsDone()) …
class PlayerFigure : public Component {
 public:
  using Configuration = FigureConfiguration;

  // Makes what differs from before. The parts stay until those that take their place are there; a new figure, or one of
  // another race or gender, appears as a whole. A call while it is being built counts in place of the one before.
  void Show(Configuration look);
  bool IsDone() const { return isBuilt_; }
  const Configuration* GetConfiguration() const { return look_.get(); }

  static std::vector<Asset> FilesOf(const Configuration& look);  // models and textures

  enum PartID { Base, Arm, Body, Leg, Face, Hair, Accessory, WeaponBase, WeaponSE, Weapon, PartMax };
  SceneObject* Part(PartID id) const { return parts_[id].model.Get(); }  // none while it isn't worn
  // The motions of the skeleton, and those that go on top of them. None while there is no skeleton.
  ClipPlayer* SkinningAnimation() const;
  ClipPlayer* TransformationAnimation() const;

  // Whoever hides the figure gives his reason. It shows when nobody does.
  enum class ChangeReason { PlayerManager, FieldScene, BattleScene, PhotonArts, BattleGhostBlink, Max };
  void VisiblePlayer(ChangeReason reason, bool isVisible);
  bool IsVisiblePlayer(ChangeReason reason) const;
  void SetRenderAlpha(float alpha);

  bool castsShadow = true;
  void SetShadowMode(EntityShadow::ShadowType type);
  void VisibleShadow(bool isVisible);

  FigureNodes Nodes;

  void OnActivated() override;
  void OnLateFrame() override;

 private:
  // Ends with whoever holds it.
  class Model {
   public:
    Model() = default;
    explicit Model(SceneObject* object) : object_(object) {}
    Model(Model&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    Model& operator=(Model&& other) noexcept {
      std::swap(object_, other.object_);
      return *this;
    }
    ~Model() {
      if (object_) object_->Destroy();
    }
    SceneObject* Get() const { return object_; }

   private:
    Handle<SceneObject> object_;
  };
  struct WornPart {
    Ref<const Configuration> look;  // that it was made for
    ResourceWareHouse::OrderTicket ticket;
    std::string file;
    Model model;
    std::vector<FigureTexture> textures;
  };
  struct Kind;
  static const std::array<Kind, PartMax>& Kinds();

  Task CoBuild(Ref<const Configuration> look);
  TaskOf<WornPart> CoMake(PartID id, Ref<const Configuration> look);
  Task CoLoadMotions(Ref<const Configuration> look);
  void Place(PartID id, WornPart part);
  void Render();

  Ref<const Configuration> look_, shown_;  // as it is to be, and whom it has shown since it was complete
  Ticket building_;
  std::array<WornPart, PartMax> parts_;
  std::string motions_;  // the files of those that are loaded
  bool isBuilt_ = false;

  std::array<bool, static_cast<std::size_t>(ChangeReason::Max)> isVisible_{true, true, true, true, true};
  bool isRendered_ = true;
  EntityShadow::ShadowType shadowType_ = EntityShadow::ShadowType::Blob;
  bool isShadowVisible_ = false;
  Handle<EntityShadow> shadow_;
};
