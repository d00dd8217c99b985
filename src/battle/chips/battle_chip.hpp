#pragma once
#include <array>
#include <initializer_list>
#include <vector>

#include "base/object.hpp"
#include "battle/chips/chip_condition.hpp"
#include "battle/chips/link_skills.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/item.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/chip_user_data.hpp"

struct ChipScript;
enum class ChipShow;

// What a running chip has in force, as a number for each kind. 0.25 stands for a quarter more, unless it is in percent.
enum class ChipEffect {
  // The damage that the player deals. Chips of one kind add up, the kinds multiply in this order.
  Race,
  Ailment,
  Attack,
  WeakPoint,
  TimeAttack,
  WeaponElement,
  Map,
  TwoName,
  SpAttackElement,
  ChipUse,
  Adversity,
  ElementDamage,
  ElementValue,
  LinkSlot,
  ChipRace,
  Compensation,
  Attack3,
  Quest,
  Compensation2,
  Consecutive,
  EquipmentAttr,
  AttributeQuantity,
  AfterRecovery,
  SpecificDay,
  ClassLevel,
  NumberOfAttr,
  Random,
  Quest2,
  OverTime,
  Energy,
  AllElement,
  ClassBonus,
  OverTime2,
  ChipActive,
  HPMight,
  AllAttr,
  DamageEnd,
  // They add up.
  AddDamage = DamageEnd,
  AddDamageUp,  // for each chip with AddDamage
  Critical,
  JustAttack,
  BasePower,
  SpAttack,  // the strength of photon arts and techniques; the next four multiply with it
  BoostedSpAttack,
  SpAttackOfElement,
  SpAttackOfWeapon,
  SpAttackOfRace,
  WeakStrike,  // attack, for hits on weak points
  WeakShot,
  WeakTechnique,
  MotionSpeed,
  DamageIncrease,  // of what the player takes
  ReduceCPToo,     // percent, besides the strongest ReduceCP
  Probability,     // percent, of other chips
  Seconds,
  MaximumHP,
  MaximumCP,  // in CP
  // The strongest counts.
  DamageCut,
  SideDamageCut,  // the same, of an ability that is about something else
  StepDamageCut,
  SurvivalDamageCut,
  Avoidance,
  CPRecoverySpeed,
  CPRecovery,        // what a hit brings
  CPRecoveryChance,  // of some more
  ReduceCP,          // percent of what other chips consume
  ReduceCPLeft,      // percent of what is left of it
  IncreaseCP,
  BestProbability,
  BestMaximumCP,
  AilmentChance,  // to ail enemies
  Support,        // as if Shifta and Deband worked
  // One is enough: 1.
  AlwaysJustAttack,
  DownInvalidity,
  SlopeInvalidity,
  AilmentInvalidity,
  StunInvalidity,  // and what else only the player suffers
  StepAilmentInvalidity,
  LongAvoid,
  AllElementKinds,  // as if there were chips of all elements
  Aura,
  Max
};

// One chip of the battle under way, and what it does there. The abilities (scripts/) are written with it: what one
// brings about ends with the chip.
class BattleChip {
 public:
  using Type = Definition::FunctionParamTypeID;
  using Slot = Definition::Item::ChipSlot;
  using Chip = Parameter::Item::Chip::BaseData;
  using On = ChipCondition::On;
  struct Param {
    Type type{};
    float value = 0;
  };

  void Equip(Slot at);                                        // at the start of a battle
  explicit operator bool() const { return data != nullptr; }  // false for an empty slot

  // The figures of the ability with what the chip's awakening adds. G is what its companion adds.
  float P1 = 0, P2 = 0, P3 = 0;
  Type T1{}, T2{};
  Param G1, G2;
  float G3 = 0;

  // For scripts: in force until the chip ends,
  void Up(ChipEffect effect, float percent, const ChipCondition& when = {}) { Entry(effect, when) = percent / 100; }
  void Set(ChipEffect effect, float value = 1, const ChipCondition& when = {}) { Entry(effect, when) = value; }
  void Add(ChipEffect effect, float percent, float most = 0, const ChipCondition& when = {});
  void Raise(Type type, float by);  // an element, attack or defence of the player; below 0 lowers it
  void Raise(Param param) { Raise(param.type, param.value); }
  void RaiseByCompanion() {
    Raise(G1);
    Raise(G2);
  }
  void RaiseTo(std::initializer_list<Param> all);             // by that much altogether
  void RaiseMaximum(Type type, float by, bool fills = true);  // percent of HP, CP, or an element, with their values
  void PutShield(float percent);                              // of all HP
  void AvoidDeath(float recovers = 0);  // the next deadly hit leaves 1 HP, and then that many percent and CP
  // To fall, to stagger, or all ailments. Of these, what only its companion names keeps off stuns and the like.
  void Resist(Type type, Type companions = {});
  void ResistAilments(std::initializer_list<Type> types);
  // once,
  void RecoverHP(float percent, float wait = 0);  // the number shows after that many seconds
  void RecoverCP(float cp);
  void RecoverCPSoon(float cp);  // when the player has paid for the chip
  void Recover(Type type, float value) {
    type == Type::HP ? RecoverHP(value, 0.2f) : RecoverCP(type == Type::CP ? value : 0);
  }
  void Give(Type type, float value);  // the same, and shows it though nothing may be missing
  void Pay(Type type, float value, bool isOfPresent = false, bool isPastShields = false);  // percent of HP, or CP
  void Cure();
  void Suffer(Type ailment);
  void Strike(Type kind, float percent, float limit, BattleUtility::eHitmarkType mark, bool isOnAll = false);
  void StartOthers();
  void ShowGrowth(int step = 0, Type figure = Type::Attack);
  void ShowName(bool isLate = false) const;
  void Show(ChipShow show) const;
  // and to ask.
  bool IsDue(float frames);  // again and again; of 1/50 second
  void BeDueIn(float first, float frames) { run.IntervalTimer = (frames - first) / 50; }  // for the first time
  float Count(std::initializer_list<Type> types, bool countsItself = true) const;  // such chips; 1 when none is given
  float N1() const { return Count({T1, G1.type}); }
  float N2() const { return Count({T2, G2.type}); }
  float N() const { return Count({T1, G1.type, G2.type}); }
  bool Has(std::initializer_list<Type> types) const;
  float CountOwn() const;               // chips of its element
  float CountOfKind() const;            // chips like it: mags, characters, companions or enemies
  float CountOfClass(Type type) const;  // made for that class, or for one of its own
  float CountOfGroup(int group) const;  // 1 for group 0
  float Children(Type type) const;      // of this chip
  float ChildrenOfClass() const;        // made for one of its classes
  float Discovered(Type type) const;    // in the player's collection
  bool Wields(std::initializer_list<Type> weapons) const;
  bool IsForPlayer(Type type) const;  // the player is of that class, or of one that the chip is made for
  float Value(Type type) const;       // the player's present figure
  float BaseValue(Type type) const;   // Value without what weapon and elements add to attacks
  float Element(Type type) const;     // within its limit; the sum for all of them
  float StrongestElement() const;
  float RaisedMaximum(Type element) const;
  float RaisedBy(Type type) const;  // what the chip has added to the player's figure
  Type E() const;                   // its own element
  float L() const;                  // the level of the ability
  bool MayRecoverHP() const;
  bool MayRecoverCP() const;

  // In force in that case, added to a number with its precision; and whatever the case.
  template <class Real>
  Real Sum(ChipEffect effect, const ChipCase& at, Real to) const {
    for (const Effect& one : inForce_)
      if (one.effect == effect && one.when.Fits(at)) to += static_cast<Real>(one.value);
    return to;
  }
  float Get(ChipEffect effect, const ChipCase& at = {}) const { return Sum(effect, at, 0.0f); }
  float GetAtMost(ChipEffect effect) const;
  bool IsActiveKind() const;  // the player starts it; the others start by themselves
  bool IsSupportKind() const;
  bool IsRunning() const { return run.Active; }
  bool IsCooling() const { return run.CoolTimer > 0 || isSealed || isForbidden; }

  static constexpr float Endless = 9999;  // seconds
  Slot slot = Slot::None;
  Ref<Chip> data;
  std::vector<Ref<Chip>> children;
  const ChipScript* script = nullptr;
  // With all that its awakening, its companion and its child chips change.
  int cost = 0, seconds = 0;                         // CP; of its effect
  float probability = 0;                             // percent
  std::array<Definition::PutTimingID, 2> timings{};  // those of its companion and its awakening replace its own
  Param ailment;                                     // its companion's, with the chance
  std::array<Type, 4> awakened{};                    // types that its awakening adds to T1
  LinkSkills links;

  // Also in force while it runs.
  struct Infliction {
    Type ailment{};
    Definition::AttackType by{};  // these attacks of the player
    float percent = 0;            // 0: the ailment's own chance
  } infliction;
  struct Absorption {
    float percent = 0, most = 0;  // of the damage that the player deals; of all HP, if there is a limit
    Type of{};                    // by photon arts, techniques or just attacks; any other type: by all attacks
  } absorption;
  struct Counter {  // the player strikes back
    float power = 0, limit = 0;
    bool answersAvoid = false;  // or a hit
    Type kind{};                // of the attack that answers an avoid
    Type ailment{};
    float chance = 0;
  } counter;

  Parameter::Chip::UserData run;
  bool isSealed = false, isForbidden = false;  // for a while, for the whole battle
  bool isRewarded = false;                     // it was, for what comes once a battle

  bool Draws() const;  // support chips start by chance
  void Start(bool isCaused = false);
  void Update();
  void End();

 private:
  struct Effect {
    ChipEffect effect;
    float value;
    ChipCondition when;
  };
  float& Entry(ChipEffect effect, const ChipCondition& when);
  float& Raised(Type type);
  void RaiseTo(Type type, float to);
  bool IsOver();
  void Announce(bool isCaused) const;
  void CountStart() const;
  bool HasSign() const;
  void Ail();

  std::vector<Effect> inForce_;
  std::vector<Param> raised_;
  std::array<float, 6> maxima_{};  // of the elements
  float pendingCP_ = 0, pendingIn_ = 0;
  bool hasShield_ = false;
  bool isAilmentDue_ = false;  // its companion's, as soon as the player is alive
  uint32_t avoidID_ = 0;
};
