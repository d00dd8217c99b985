#pragma once
#include <array>
#include <optional>

#include "model/item/weapon.hpp"
#include "scenes/lobby/item_lab/forge_items.hpp"

// Gamma weapons take in the experience of others and get stronger with it, as far as their potential allows. Then it
// has to be awakened.
class GammaGrind {
 public:
  using Weapon = Parameter::Item::Weapon::BaseData;
  using ElementBonuses = std::vector<Tarvex::Common::O::Item::GammaExpElement>;
  static constexpr std::size_t MostMaterial = 5;
  static constexpr int HighestLevel = 35;

  static int PotentialOf(const Weapon& weapon);  // 0 to 3
  static int LimitOf(int potential);             // up to which level it leads
  static bool CanAwaken(const Weapon& weapon);
  static int64_t PaymentOf(const Weapon& weapon);  // for awakening it, and for it as material

  Ref<Weapon> weapon;
  ElementBonuses bonuses = {};
  std::vector<Ref<Weapon>> material = {};
  // What helps. The first makes a great success likelier or raises the highest level. The others
  // change the weapon's attribute and its value.
  enum Slot { Support, AttributeChange, AttributeUp, Slots };
  std::array<ForgeItems::Option, Slots> support = {};

  // What a weapon gives when it is taken in.
  struct Experience {
    int own = 0, likeness = 0, inherited = 0;
    int Sum() const { return own + likeness + inherited; }
  };
  Experience ExpOf(const Weapon& other) const;
  bool IsSame(const Weapon& other) const;       // a copy of the weapon
  static bool IsMaterial(const Weapon& other);  // it gives any
  int Exp() const;

  int Grinders() const;
  int64_t Corran() const;
  int GreatSuccessRate() const;                // percent, without help
  std::optional<int> RateWithSupport() const;  // none: nothing makes it likelier
  int LimitBefore() const;                     // to which level it could get with a strong potential
  int LimitAfter() const;

  struct Level {
    int level = 0;
    int current = 0, next = 0;  // experience since it was reached, and up to the next one
    int Needed() const { return current + next; }
  };
  Level Before() const;
  Level After() const;

  Definition::MagicAttribute Attribute() const;
  int AttributeValue() const;

  bool ChangesAnything() const;
  bool IsUseful(Slot slot, int effect) const;  // an item that helps

 private:
  int HighestAttribute() const;
  int AttributeOfMaterial() const;
  Level Grown(int exp, int limit) const;
  static bool IsGrowth(const Level& before, const Level& after);
  int LimitOfMaterial() const;
};
