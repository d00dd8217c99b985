#pragma once
#include <array>
#include <vector>

#include "battle/hud/battle_damage.hpp"
#include "engine/render.hpp"
#include "engine/text_mesh.hpp"
#include "ui/floating.hpp"

// Shows what hits and recoveries are worth: a number rises from a fixed height, in line with where it happened, and
// fades within a second. What enemies get may be listed instead, at most ten lines.
class DamageNumbers : public Floating {
 public:
  void Request(BattleDamage::DamageDisplayRequestParameter request);
  void ShowAsList(bool isList) { isList_ = isList; }
  void Clear();  // those that still wait appear

  void OnLateFrame() override;

 private:
  struct Waiting {
    BattleDamage::DamageDisplayRequestParameter request;
    float seconds;
  };
  struct Number {
    Handle<TextMesh> text;
    Handle<MeshRenderer> ring;  // of a just attack
    Vec3 from{};
    int64_t value = 0, shown = 0, toCount = 0;
    float age = 0, countedAt = 0;
    bool countsUp = false, isListed = false;
  };

  void Sound(const BattleDamage::DamageDisplayRequestParameter& request);
  void Show(const BattleDamage::DamageDisplayRequestParameter& request, bool isListed);
  Number& NextNumber();
  static void CountUp(Number& number, float age);
  void Rise(Number& number);
  void List(const BattleDamage::DamageDisplayRequestParameter& request);
  void ArrangeList();
  void Hide(Number& number);

  std::vector<Waiting> waiting_;
  std::vector<Number> numbers_;                                        // the oldest one makes room
  std::vector<std::size_t> list_;                                      // from the top on
  std::vector<BattleDamage::DamageDisplayRequestParameter> unlisted_;  // wait for their line
  float scroll_ = 0;                                                   // seconds until the lines have moved up
  std::array<int, 2> inFrame_{};  // damage and recoveries of the player, which follow each other
  std::size_t next_ = 0;
  bool isList_ = false;
};
