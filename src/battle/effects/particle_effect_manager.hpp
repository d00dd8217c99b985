#pragma once
#include <map>
#include <string>

#include "battle/effects/entity_effect.hpp"
#include "resources/resource_ware_house.hpp"

// Makes particle effects by their names. Battles load theirs beforehand. One that nobody has loaded is ordered when it
// is asked for: until it has come it does not show, and the answer is none. Callers go on.
class ParticleEffectManager : public Component {
 public:
  enum class Category { Chip, ChipCommon, Enemy, Technique, PhotonArts, Action, Weapon, Buff, Ghost, Event, All };

  struct ResourceKey {  // for a call: the name isn't copied
    Category category;
    std::string_view name;
  };

  // Effects of one owner, to end them together. Everybody gets a number of its own.
  using Label = int;
  static constexpr Label None = -1;
  Label OrderLabel(Category) { return ++lastLabel_; }

  void Init();

  // It repeats until it is killed.
  EntityEffect* CreateLoop_Direct(const ResourceKey& key, Label label, Vec3 position, Quat rotation,
                                  const EffectOption& option = {}) {
    return Create(false, key, label, position, rotation, option);
  }
  EntityEffect* CreateLoop_Target(const ResourceKey& key, Label label, SceneObject* target, Vec3 offset = {},
                                  Vec3 degrees = {}, const EffectOption& option = {}) {
    return Create(false, key, label, target, offset, degrees, option);
  }
  EntityEffect* CreateLoop_Connect(const ResourceKey& key, Label label, SceneObject* from, SceneObject* to,
                                   const EffectOption& option = {}) {
    return Create(false, key, label, from, to, option);
  }
  // It ends by itself.
  EntityEffect* CreateOneShot_Direct(const ResourceKey& key, Label label, Vec3 position, Quat rotation,
                                     const EffectOption& option = {}) {
    return Create(true, key, label, position, rotation, option);
  }
  EntityEffect* CreateOneShot_Target(const ResourceKey& key, Label label, SceneObject* target, Vec3 offset = {},
                                     Vec3 degrees = {}, const EffectOption& option = {}) {
    return Create(true, key, label, target, offset, degrees, option);
  }
  EntityEffect* CreateOneShot_Connect(const ResourceKey& key, Label label, SceneObject* from, SceneObject* to,
                                      const EffectOption& option = {}) {
    return Create(true, key, label, from, to, option);
  }

  enum class Control { Duration, OneShot, All };  // those that repeat, those that end by themselves
  void Kill(Category category, Label label = None, Control control = Control::All);  // None: whoever has made them
  void KillOfPlayer(Control control);  // whatever his side has brought about, but for weapons and the ghost
  void Pause() { isPaused_ = true; }   // all of them; who has paused its own plays it again itself
  void Play() { isPaused_ = false; }
  bool IsPaused() const { return isPaused_; }

  // An effect stays loaded until its category is unloaded.
  void AddLoadResource(const ResourceKey& key);
  bool IsLoadResourceFinish() const;  // nothing is on its way any more, and nothing has failed
  bool IsLoadFailed() const;
  void RetryLoadResource();
  void UnloadResource(Category category);  // and what has failed, so that the next battle orders it anew

 private:
  ResourceWareHouse::OrderTicket& Ordered(const ResourceKey& key);
  EntityEffect* Idle(const ResourceKey& key) const;  // one that has ended
  void DropIdle();                                   // of what is no longer loaded
  EntityEffect* Make(bool isOneShot, const ResourceKey& key, Label label, const EffectOption& option);
  EntityEffect* Create(bool isOneShot, const ResourceKey& key, Label label, Vec3 position, Quat rotation,
                       const EffectOption& option);
  EntityEffect* Create(bool isOneShot, const ResourceKey& key, Label label, SceneObject* target, Vec3 offset,
                       Vec3 degrees, const EffectOption& option);
  EntityEffect* Create(bool isOneShot, const ResourceKey& key, Label label, SceneObject* from, SceneObject* to,
                       const EffectOption& option);

  // The names are the resources' own.
  struct ByKey {
    using is_transparent = void;
    bool operator()(const auto& one, const auto& other) const {
      return one.category != other.category ? one.category < other.category : one.name < other.name;
    }
  };
  struct Loaded {
    Category category;
    std::string name;
  };
  std::map<Loaded, ResourceWareHouse::OrderTicket, ByKey> resources_;
  Label lastLabel_ = 0;
  bool isPaused_ = false;
};
