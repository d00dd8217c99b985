#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "battle/effects/entity_effect.hpp"
#include "engine/scene_object.hpp"

// How an effect shows, apart from what its designer gave it.
struct EffectOption {
  bool DisableAttachRotation = false, EnableAttachScale = false;
  bool EnableLockPositionY = false;
  float LockPositionY = 0;
  Vec3 EffectScale{1, 1, 1};
  float DelayTime = 0, EffectLife = 0;  // seconds; 0: without
  float LoopLife = -1;                  // seconds until its repeating parts stop; below 0: never
  float Speed = 1;
};

// Makes particle effects. One that has not been loaded does not show, and the answer is none: callers go on.
class ParticleEffectManager : public Component {
 public:
  enum class Category { Chip, ChipCommon, Enemy, Technique, PhotonArts, Action, Weapon, Buff, Ghost, Event, All };

  struct ResourceKey {
    Category category;
    std::string name;
    bool operator==(const ResourceKey&) const = default;
  };

  // Effects of one owner, to end them together.
  using Label = int;
  static constexpr Label None = -1;

  void Init() UNBUILT

  // It repeats until it is killed.
  EntityEffect* CreateLoop_Direct(const ResourceKey&, Label, Vec3 /*position*/, Quat, const EffectOption& = {})
      UNBUILT_RETURN(nullptr);
  EntityEffect* CreateLoop_Target(const ResourceKey&, Label, SceneObject* /*target*/, Vec3 /*offset*/ = {},
                                  Vec3 /*degrees*/ = {}, const EffectOption& = {}) UNBUILT_RETURN(nullptr);
  EntityEffect* CreateLoop_Connect(const ResourceKey&, Label, SceneObject* /*from*/, SceneObject* /*to*/,
                                   const EffectOption& = {}) UNBUILT_RETURN(nullptr);
  // It ends by itself.
  EntityEffect* CreateOneShot_Direct(const ResourceKey&, Label, Vec3 /*position*/, Quat, const EffectOption& = {})
      UNBUILT_RETURN(nullptr);
  EntityEffect* CreateOneShot_Target(const ResourceKey&, Label, SceneObject* /*target*/, Vec3 /*offset*/ = {},
                                     Vec3 /*degrees*/ = {}, const EffectOption& = {}) UNBUILT_RETURN(nullptr);

  Label OrderLabel(Category) UNBUILT_RETURN(None);
  void ReturnLabel(Category, Label) UNBUILT
  void Kill(Handle<EntityEffect>& effect) {
    if (effect) effect->object->Destroy();
    effect = nullptr;
  }
  void Kill(Category, Label = None) UNBUILT  // None: all of the category
  void Pause() UNBUILT
  void Play() UNBUILT

  // Effects load one after another.
  void AddLoadResource(const ResourceKey&) UNBUILT
  void StartLoadResource() UNBUILT
  bool IsLoadResourceFinish() const UNBUILT_RETURN(true);
  bool IsLoadFailed() const UNBUILT_RETURN(false);
  void RetryLoadResource() UNBUILT
  void UnloadResource(const ResourceKey&) UNBUILT
  void UnloadResource(Category) UNBUILT
};
