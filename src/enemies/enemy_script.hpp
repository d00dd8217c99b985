#pragma once
#include <array>
#include <initializer_list>
#include <span>
#include <string_view>
#include <utility>
#include <vector>

#include "battle/actor/entity_player.hpp"
#include "battle/battle_manager.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/ground.hpp"
#include "definitions/calc.hpp"
#include "enemies/bad_chip.hpp"
#include "enemies/checkers.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/flow.hpp"
#include "enemies/shell.hpp"

// What the enemies of a kind do: their moves and flows, and what they decide. A family is one class, whose forms differ
// by Form. scripts/enemy_1534.cpp shows a whole one.
//
// Clips, sounds and effects go by the names in the model: the sound "en_1534_se_flap" is "flap". Moments are parts of a
// clip, other times frames of 1/50 s.
class EnemyScript : public EnemyAct {
 public:
  const uint32_t number;  // whose clips and sounds these are

  BadChip chip{*this};

  void SetForceIdleAction() override;
  void SetActive(bool isActive) override;
  void EndFight() override { Shelter(OfEnd, true); }
  bool IsBarrierActive() const override { return chip.IsWorking(); }
  bool IsBarrierProtected() const override { return chip.IsProtecting(); }
  bool IsEnableInvincible() const override { return chip.IsInvincible(); }
  void ChangeBarrierHP(float hp) override { chip.SetHP(hp); }
  SceneObject* GetHoldTransform() const override { return grip_; }
  void PlayEffect_Guard(Vec3 position) override { chip.ShowGuard(position); }
  void StartAttack(int row);                    // at once, whatever it thinks
  virtual void SetCommand(float /*frames*/) {}  // of its leader, who decides for so long how it fights

  // Particle effects. They take offsets and angles from the enemy or from their node.
  struct Effect {
    std::string_view name;
    std::optional<std::string_view> node = {};  // which it follows; without it stays where the enemy is
    Vec3 offset{}, degrees{};
    float loopSeconds = -1;  // until its repeating parts stop
    std::optional<Color> color = {};
    float size = 1;                    // of it with its offset
    Vec3 stretch{1, 1, 1};             // along its own axes
    float delay = 0;                   // seconds
    float life = 0;                    // until it is gone; 0: as long as it takes
    std::optional<float> height = {};  // at which it stays while its node rises and falls
    bool keepsTurn = false;            // it stays turned as its enemy is now, whatever its node does
    float placeholderSize = 1;         // of its placeholder, which doesn't know how far it reaches
    bool stays = false;                // where its node is now
  };
  static constexpr std::string_view Itself = "";  // the enemy, as a node
  static constexpr std::string_view AntennaNode = "eff_veltrane_ea_machine_device01";
  void Show(const Effect&) const;
  void ShowOn(SceneObject& place, const Effect&) const;         // not on its node
  void ShowAt(Vec3 place, Quat rotation, const Effect&) const;  // not where its node is
  void Warn(int form) const;  // of an attack: each form of an enemy's stronger kin shows another one beforehand
  // As long as it is held. Where a body lacks nodes, those that would lie on each other are one.
  Running Loop(const Effect&) const;

 protected:
  using enum EnemyAI::eGuideline;
  using enum EnemyAI::eRange;
  using Guideline = EnemyAI::eGuideline;

  explicit EnemyScript(uint32_t number) : number(number) {}

  // What every enemy has. One without clips for a blow or a hold is knocked back instead, and without any nothing
  // interrupts it.
  Move appearance{"encounter"}, wait{"idle"}, dead{"dead"};
  std::string_view knockBack;
  bool flinchesAnew = false;               // also while it still flinches
  std::vector<std::string_view> stun;      // one that repeats; or its beginning, what repeats, and its end
  std::vector<std::string_view> hold;      // the last one repeats
  std::string_view blowStart;              // it is torn up, where that has a clip of its own
  std::vector<std::string_view> blowUp;    // it rises, turns over, falls, lands
  float landed = ClipEnd;                  // part of the last clip of blowUp after which it lies
  bool landsTurned = false;                // the last clip of blowUp, once it is drawn, leaves it the other way round
  std::vector<std::string_view> blowBack;  // it flies, lands
  std::vector<std::string_view> down;      // it falls, lies, gets up
  // After a blow it lies and gets up in the same way, unless the blow has clips of its own for that.
  struct {
    std::string_view effect;
    float ahead = 0, size = 1, aside = 0;  // to the right; times its own size
  } death;

  std::string_view head;            // the node that turns to the player
  bool strikesOnce = false;         // a blow is over with its first contact, whatever has come of it
  bool isImmovable = false;         // no hit pushes it back
  bool isUpright = false;           // too large to lean or fall
  bool entersFirmly = false;        // no hit interrupts its appearance
  bool emerges = false;             // its shadow and what it wears show when its appearance is over
  bool restsAfterAttack = true;     // before it decides anew
  bool walksOnAfterFreeze = false;  // which otherwise makes it rest, and ends its attacks anyway: Step::endsFrozen
  bool risesOpenly = false;         // hits interrupt it as it gets up from a blow that has a clip of its own for that

  void SetUpBoss();  // in SetUp: nobody holds or pushes it, others keep away, and it dissolves when it dies
  // In SetUp: rows of its attacks, for one distance each. The others are only what its attacks do.
  void ChooseOnly(std::initializer_list<int> rows);
  Definition::EnemyAnotherTypeCategory GetCategory() const;
  void AddPart(std::string_view node, float radius);         // in SetUp: it can be hit there too
  void ShowPart(std::string_view name, bool isShown) const;  // of the model, which has parts for all forms
  bool IsGiant() const;                                      // its films are taken from farther away

  virtual void SetUp() {}  // what depends on Form, before it appears

  // How it moves; where there are two, either. Without one it waits.
  struct Way {
    const Move *move = nullptr, *other = nullptr;
  };
  struct {
    Way ahead{}, left{}, right{}, back{}, turnL{}, turnR{}, random{};
    Way farL{}, farR{};  // turns of more than `far` degrees
    float far = Never;
  } ways;

  // What it decides.
  virtual void Think(Guideline);                                          // of moving
  virtual Flow* ChooseAttack(int row) = 0;                                // none: not now
  virtual std::string_view ChooseKnockBack() const { return knockBack; }  // by what the hit interrupts
  virtual bool MayLook() const { return true; }                           // its head may turn to the player
  virtual void EachFrame() {}
  virtual void Shimmer() {}    // also while it dies, until its body has gone
  virtual void OnLeave() {}    // an action ends, by itself or cut off: so does what lasts as long as one at most
  virtual void Darken() {}     // it is frozen or hidden: what it lights in EachFrame goes out
  Flow* chipAction = nullptr;  // for enemies to come: what it does when its chip begins to work, instead of waiting 3 s

  // Some get angry as they lose HP, or after 30 s if they cannot die: the flow comes before their next decision.
  struct {
    Flow* flow = nullptr;
    EnemyUtility::RatioChecker checker{};
    float frames = 1800;     // at most, and half of it at least; Never ends it only in death
    bool isLasting = false;  // who comes with so few HP is angry from the start, without the flow
  } anger;
  bool IsAngry() const { return tint.isAngry; }
  void GetAngry();  // without the flow

  // Nothing hurts it until it is taken back, or until its action ends.
  void SetUntouchable(bool isUntouchable) { Shelter(OfScript, isUntouchable); }

  // Starts an action. A move is refused while a clip has to end, and when it is under way; a flow never is.
  bool Go(const Move&);
  void Go(Flow&);
  void Neutral();                                   // back to waiting
  static void Take(Shell& shell) { shell.Take(); }  // it carries it until it fires it, or does something else
  void Fire(Shell&);                                // by itself, not as a part of a step
  static void Clean(Shell& shell) { shell.End(); }  // without a burst
  void Clean();                                     // all its shells
  void Reserve(Flow&);                              // once, before it decides anything else
  bool IsReserved(const Flow&) const;
  static Flow* Draw(std::initializer_list<std::pair<Flow*, int>> lots);  // by their weights
  // Asks for the keys that free the player from its grip, in the `each` of a step, until it is not Running any more.
  // Nothing hurts the enemy meanwhile.
  enum class Quick { Running, Won, Lost, NotPossible };
  Quick QuickTimeEvent(const BattleManager::QTEParameter&);
  bool PrepareKeys();  // before QuickTimeEvent, if something comes first; false when the battle doesn't allow it
  BattleManager::QTEParameter OneFlick(float limit) const;  // to either side, in slow motion
  bool hasHit = false;                                      // the attack of the flow's step, or of the one before
  // An attack may Seize the player: then this node carries him, until he is let go. What cuts the flow off frees him.
  void GripWith(std::string_view node, Quat rotation = {}, Vec3 offset = {});  // in SetUp
  void LetGo(DamageReaction = DamageReaction::Free);
  void WatchGrip(Vec3 camera, Quat rotation);  // meanwhile, from that place
  bool IsPossible(Flow::Grip) const;

  // For the `reach` of a step: within the range of its row, and so many degrees to the side on which the player stood
  // as the step began.
  std::function<bool()> Beside(float from, float to) const;
  // Or as close as that to one of these places, in its own size. A model that has none of them does it otherwise.
  struct Spot {
    std::string_view node;
    float ahead = 0;
  };
  std::function<bool()> Around(std::vector<Spot>, float radius, std::function<bool()> otherwise = {}) const;

  // Around the player, until he looks away or for 180 frames. The moves call Circle.
  void GoAround(const Move& way);
  void Circle(bool isLeft, float frames = 180);
  void Sidle(bool isLeft);  // around the player when he is near, straight aside otherwise
  // Whether to go on to the left: near the edge of the map the way that brings it closer to the middle.
  bool KeepInside(bool isLeft) const;
  void ComeNear(float speed = 1);  // and wait there; so do bosses
  void FacePlayer() const;         // at once, as far as the chosen attack lets it turn
  // In ActLate: to the right, from where its clip lets it look.
  void TurnHead(SceneObject& head, float degrees) const;
  // For the `each` of a step: between these moments it turns to the player.
  std::function<bool()> Aiming(float until = Never, float from = 0, float speed = 1) {
    return [=, this] {
      if (ClipTime() >= from && ClipTime() < until) Turn(ToTarget(), speed);
      return false;
    };
  }
  // Somebody stands in its way, at most that far from its body.
  bool IsPlayerAhead(float margin) const;
  bool IsEnemyAhead(float margin) const;

  // Clips
  float ClipTime() const { return m_AnimBase.GetNormalizedTime(); }
  void At(std::string_view clip, float moment, std::function<void()> run, bool isRepeated = false) {
    m_AnimBase.At(clip, moment, std::move(run), isRepeated);
  }
  void At(std::string_view clip, float moment, Effect effect) {
    At(clip, moment, [this, effect] { Show(effect); });
  }
  bool IsWaiting() const { return move_ == &wait; }
  bool IsIn(const Flow& flow) const { return flow_ == &flow; }
  bool IsIn(Reaction reaction) const { return flow_ == &Of(reaction); }
  // Only in that flow: others share the clip.
  void At(const Flow& flow, std::string_view clip, float moment, std::function<void()> run) {
    At(clip, moment, [this, &flow, run = std::move(run)] {
      if (IsIn(flow)) run();
    });
  }
  void At(const Flow& flow, std::string_view clip, float moment, Effect effect) {
    At(flow, clip, moment, [this, effect] { Show(effect); });
  }
  void At(std::string_view clip, float moment, const char* sound, bool isRepeated = false) {
    At(
        clip, moment, [this, sound] { Play(sound); }, isRepeated);
  }
  // One that lasts: while it is heard, another round of the clip doesn't begin it again.
  void GoesOn(std::string_view clip, const char* sound) {
    At(
        clip, 0, [this, sound] { m_SEBase.Play(sound); }, true);
  }
  // Of a clip as long as nobody has drawn it: then it says by itself what it sounds like.
  void Sounds(std::string_view clip, float moment, const char* sound, bool isRepeated = false) {
    At(
        clip, moment,
        [this, sound] {
          if (!m_AnimBase.IsDrawn()) Play(sound);
        },
        isRepeated);
  }
  // Some clips don't say when they hit.
  void Hits(std::string_view clip, float from, float to) {
    At(clip, from, [this] { NewAttack(); });
    At(clip, to, [this] { EndAttack(); });
  }
  // Of an appearance or a death in two clips.
  void Join(std::string_view first, std::string_view next) {
    At(first, 0.99f, [this, next] { m_AnimBase.Play(next, true); });
  }
  void Play(std::string_view sound) { m_SEBase.PlayOneShot(sound); }
  // Around it, as long as it is held. All lengths count in the enemy's own size.
  Running Surround(std::string_view effect, EffectForm, SceneObject* node = nullptr) const;
  void Wear(const Effect& effect) { worn_.push_back({effect}); }  // always, while it lives and can be seen
  SceneObject* Node(std::string_view name) const;
  SceneObject* Place(std::string_view name) const;  // that node, or the closest one of a body that lacks it
  Vec3 FromHere(const SceneObject& node) const;     // where it is, as the enemy sees it
  // Smoke, snow or cracks below a node, or so far ahead of it. Both count in the enemy's own size.
  void OnGround(std::string_view effect, std::string_view node, float size, float ahead = 0) const;
  void Appear() override;
  void ActLate() override;
  bool OnTimedSpecialAction() override;
  void OnDisappear() override;

 private:
  friend class BadChip;
  friend class Shell;
  void OnPrepare() override;
  void OnBegin() override;
  void OnTouch() override;
  void Act() final;
  void ActAnyway() final;
  void Decide(Guideline) final;
  bool TakeReserved() final;
  void React(Reaction) final;
  void EndReaction(Reaction) final;
  bool Has(Reaction reaction) const final { return !Of(reaction).steps.empty(); }
  void Die() final;
  bool IsCutOffByFreeze() const final;
  void EndShots() final { Clean(); }
  ActionKind GetActionKind() const final;
  bool IsPushed() const final;
  void OnDisappeared() override;

  const Flow& Of(Reaction reaction) const { return reactions_[static_cast<int>(reaction)]; }
  void BuildReactions();
  void Start(const Move&, bool isOnce = false);
  void Start(int step);
  // Nothing hurts it as long as there is a reason.
  enum Reason { OfScript = 1, OfGrip = 2, OfKeys = 4, OfChip = 8, OfEnd = 16 };
  void Shelter(Reason, bool isSheltered);
  void Leave();
  void BreakOff();  // what it does
  void BreakIntoIdling();
  void StepMove();
  void StepFlow();
  void SetHit(const Hit&);
  void FollowBlows(const Step&);
  void FollowSurge(const Surge&);
  void SoundLikeBlow(bool isOver = false);
  void Cry(std::span<const char* const> words);
  void CryAtLast();
  void Attack(const Step&);
  void CheckShells();
  void EndQuickTimeEvent(bool isWon);
  void ShowWorn(bool isVisible);
  void Straighten();
  void Pose();
  float GetLean() const;
  bool IsLying() const;

  std::array<Flow, 6> reactions_;
  std::string deadLying_;  // how it dies where it lies, if its model knows that
  std::vector<Flow*> reserved_;
  std::vector<Shell*> shells_;
  struct Worn {
    Effect effect;
    bool isOn = false;
    Running running = nullptr;
  };
  std::vector<Worn> worn_;
  struct Placeholder {
    std::string effect;
    const SceneObject* node;
    std::weak_ptr<void> running;
  };
  mutable std::vector<Placeholder> placeholders_;
  // The action under way; one of them.
  const Move* move_ = nullptr;
  Flow* flow_ = nullptr;
  int action_ = 0;  // number of the action under way
  int heard_ = 0;   // how many sounds there had been when the step began or struck
  uint32_t blowID_ = 0;
  float silence_ = 0;  // seconds that are left for its clip to sound by itself
  struct {
    std::span<const char* const> words;
    int heard = 0;
    float seconds = 0;
  } cry_;            // that is due if nothing else is heard
  int turning_ = 0;  // the action that shall turn it to the player
  int step_ = 0, hit_ = 0, blow_ = 0;
  bool wasPlayerLeft_ = false;  // as the step began
  bool hasBegun_ = false;
  DamageReaction reaction_ = DamageReaction::Default;
  float lying_ = 0;                             // frames
  bool isAsking_ = false, hasWonKeys_ = false;  // the last ones that the player has lost
  Handle<SceneObject> head_;
  float headAngle_ = 0;
  float lean_ = 0, fallen_ = 0;  // of its body, in degrees
  float circled_ = 0;            // frames
  EnemyUtility::RatioChecker temper_;
  float angry_ = 0;  // frames
  Handle<SceneObject> grip_;
  bool isGripWatched_ = false;
  int reasons_ = 0;  // why nothing hurts it
};

// Makes it known by the name of its class: ENEMY(Enemy1534).
#define ENEMY(Class) \
  EnemyAct* Make##Class(SceneObject& object) { return object.Add<Class>(); }
