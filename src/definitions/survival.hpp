#pragma once

namespace Data {
// The settings of a survival battle. The quest fills them; the battle reads them through a const reference.
struct Survival {
  // The damage that the player's character takes over time.
  class PlayerDoTSetting {
   public:
    // Stays off without any damage or without an interval. Intervals are seconds.
    void Enable(int damage, int addDamage, int damageInterval, int damageUpInterval) {
      enabled_ = (damage >= 1 || addDamage >= 1) && damageInterval >= 1;
      if (enabled_) values_ = {damage, addDamage, damageInterval, damageUpInterval};
    }
    void Disable() { enabled_ = false; }

    bool Enabled() const { return enabled_; }
    // All 0 while it is off.
    int Damage() const { return Current().damage; }
    int AddDamage() const { return Current().addDamage; }
    int DamageInterval() const { return Current().damageInterval; }
    int DamageUpInterval() const { return Current().damageUpInterval; }

   private:
    struct Values {
      int damage = 0, addDamage = 0, damageInterval = 0, damageUpInterval = 0;
    };
    Values Current() const { return enabled_ ? values_ : Values(); }

    bool enabled_ = false;
    Values values_;
  };

  PlayerDoTSetting PlayerDoT;
};
}  // namespace Data
