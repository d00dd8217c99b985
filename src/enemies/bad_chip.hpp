#pragma once
#include <array>
#include <memory>
#include <vector>

#include "battle/effects/entity_effect.hpp"
#include "battle/effects/running.hpp"
#include "engine/math.hpp"

class EnemyScript;
class Shell;

// The chip of a companion that an enemy carries. As long as it works, a barrier surrounds the enemy, and it gives the
// enemy up to four abilities.
class BadChip {
 public:
  explicit BadChip(EnemyScript& enemy);
  ~BadChip();

  void Init();  // by the enemy's number and level
  bool IsEquipped() const { return effectTime_ > 0; }
  bool IsReady() const { return IsEquipped() && !isWorking_ && coolDown_ <= 0; }
  void Begin();
  void Step(float seconds);
  void Stop() {
    if (isWorking_) End();
  }
  void Reset();            // for another life
  void Show(bool isSeen);  // its barrier, as long as the enemy can be seen
  void ShowGuard(Vec3 position);

  bool IsWorking() const { return isWorking_; }
  bool IsProtecting() const;  // hits do the barrier no harm: half of the time
  bool IsInvincible() const { return isWorking_ && Has(Ability::Invincible); }
  void SetHP(float hp) { hp_ = hp; }

 private:
  enum class Ability {
    None,
    Invincible,
    SpeedUp,
    PowerUp,
    AbnormalState,
    AttributeDown,
    DamageAddition,
    BitEmission,
    Max
  };
  struct Setting {
    bool isOn = false;
    int type = 0;
    float value = 0;
  };
  const Setting& Of(Ability ability) const { return abilities_[static_cast<std::size_t>(ability)]; }
  bool Has(Ability ability) const { return Of(ability).isOn; }
  int Thirds() const;  // of the barrier that are left
  void End();
  void Apply(bool isOn);

  EnemyScript& enemy_;
  std::array<Setting, static_cast<std::size_t>(Ability::Max)> abilities_{};
  float effectTime_ = 0, coolTime_ = 0, endurance_ = 0;
  float coolDown_ = 0, guard_ = 0;  // seconds
  bool isWorking_ = false;
  float age_ = 0, hp_ = 0;
  struct Part {
    bool isOn = false;
    Running effect;
  };
  std::array<Part, 4> barrier_;  // the sphere and its belts
  Handle<EntityEffect> guardEffect_;
  std::vector<std::unique_ptr<Shell>> bits_;
};
