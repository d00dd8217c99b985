/*
 * Holds two enemies that work together: a rooted stabber that can be called up and sent away, and
 * a boss that leads a group of them. The boss gathers its followers on its first frame and
 * reserves a dive. While it is below, it calls them and waits until they are beaten or its
 * patience runs out, then it comes up and sends the rest away. Beating them makes it come up
 * dazed; otherwise a new countdown leads to the next dive. Its ambush is a separate flow that
 * hangs on a quick time event.
 */
#include "base/change.hpp"
#include "enemies/follower.hpp"

namespace {

// One aims above their heads.
SceneObject* Above(const EnemyActBase& enemy, float height) {
  SceneObject* body = enemy.GetMeshRoot();
  // Falls back on the enemy's own object if there is no mesh root.
  SceneObject* marker = SceneObject::New("nodeMarker", body ? body : enemy.object);
  marker->Position(enemy.GetTargetCursorTransform()->Position() + Up * height);
  return marker;
}

// Sits in the ground and stabs who comes near. A leader can raise it and take it away again.
class Enemy0113 : public Follower {
  static constexpr float Depth = -5;

  Running idle, thrust;
  // Tells a withdrawal from a defeat: Dismiss sets it, Call clears it, and OnDead and ActLate go
  // by it.
  bool isSinking = false;

  Move turn{"idle", [this] {
              Turn(ToTarget());
              if (std::abs(TargetAngle()) <= 8) Neutral();
            }};
  Flow stab{{{.clip = "atk_near",
              .hits = {{0, DamageReaction::BlowMin}},
              .begin = [this] { thrust = Surround("EN0113_ThrustAttack", {.size = 1}); },
              .end = [this] { thrust = nullptr; }}}};
  Flow rise{{{.clip = "idle", .until = Never, .begin = [this] { Sink(); }, .each = [this] { return Rise(); }}}};

 public:
  Enemy0113() : Follower(113) {
    thinkFrames = 30;
    isImmovable = true;
    appearance = {.clip = "idle", .isOnce = true};
    dead = {"dead"};
    knockBack = "dmg_add";
    withstandsJolts = true;
    disappearState.settingFrame = 15;
    At("idle", 0.100179955f, "stay_far", true);
    At("warp_st", 0, "dive_far");
    Hits("atk_near", 0.44991f, 0.70006f);
  }

  void Call(Vec3 place, Vec3 degrees) override {
    // A former Dismiss may have left the warp clip and the sinking flags behind. They are put back
    // before the base call and the rise.
    dead = {"dead"};
    isSinking = isUpright = false;
    Follower::Call(place, degrees);
    Go(rise);
  }
  void Dismiss() override {
    if (IsHere()) {
      // Set ahead of the base call, so that the death it leads to already uses the warp clip and
      // counts as sinking.
      dead = {"warp_st"};
      isSinking = isUpright = true;
    }
    Follower::Dismiss();
  }

  void SetUp() override {
    individualSetting.DisableHoldDamageAction = true;
    marker_ = Above(*this, 1);
  }
  void EachFrame() override {
    if (!idle) idle = Surround("EN0113_Idel", {.size = 1});
  }
  void OnDead() override {
    thrust = nullptr;
    // A beaten one loses its effect at once. A dismissed one keeps it while it sinks, until
    // ActLate drops it at Depth.
    if (!isSinking) {
      idle = nullptr;
      return;
    }
    Underground(true);
    SetAura(false);
  }
  void ActLate() override {
    Follower::ActLate();
    if (!isSinking || !IsDeadHP()) return;
    const Vec3 here = object->Position();
    // From ground level, 0.1 a frame takes about 50 frames to reach -5.
    here.y > Depth ? object->Position(here - Up * (0.1f * DeltaFrame)) : void(idle = nullptr);
  }
  void SetActive(bool isActive) override {
    Follower::SetActive(isActive);
    if (!isActive) idle = nullptr;
  }

  Flow* ChooseAttack(int) override { return m_AIBase.GetRange() == eNear ? &stab : nullptr; }
  void Think(Guideline guideline) override {
    if (guideline == eAvoidL || guideline == eAvoidR || guideline == eTurn) Go(turn);
  }

 private:
  void Sink() {
    Play("appear_far");
    Underground(true);
    // Flattened first, so it starts at exactly Depth whatever its height was before.
    object->Position(Ground::Flat(object->Position()) + Up * Depth);
  }
  bool Rise() {
    MoveBy(Up * (0.1f * DeltaFrame));
    if (object->Position().y < 0) return false;
    Underground(false);
    superArmor.Reset();
    Land();
    return true;
  }
};

// A boss that leads up to three of them: it dives and raises them, until they are dead or its patience is over. Who has
// beaten them finds it dazed. It also comes up below the player.
class Enemy0108 : public EnemyScript {
  enum Attack { Inhale, PushUp, Swing };
  static constexpr float Depth = -8;

  std::vector<Handle<Follower>> followers;
  Running idle;
  // Patience has two uses: above the ground it counts down to the next dive, below it limits the
  // wait for the followers. Zero or less switches the countdown in EachFrame off.
  float patience = 0, dazed = 0;  // frames
  bool isBeaten = false, hasAppeared = false;
  Quick answer = Quick::Running;

  Move walk{"idle", [this] { Advance(Ahead()); }}, turn{"idle", [this] {
                                                          Turn(ToTarget());
                                                          if (std::abs(TargetAngle()) <= 8) Neutral();
                                                        }};
  Flow bite{{{.clip = "atk_direct", .hits = {{Swing, DamageReaction::BlowNormal}}}}};
  // Leave and Return mirror each other: what one hides or switches off, the other brings back. The
  // last step needs both the ground level and a moment of the clip. That moment is 0.15 instead of
  // 0.8 if the followers are beaten, so the reserved daze starts sooner.
  Flow dive{.steps = {{.clip = "atk_inhale_st",
                       .until = Never,
                       .begin = [this] { Leave(); },
                       .each = [this] { return SinkDown(); }},
                      {.clip = "idle",
                       .until = Never,
                       .begin = [this] { patience = 700; },
                       .each = [this] { return Wait(); }},
                      {.clip = "encounte",
                       .until = Never,
                       .begin = [this] { Return(); },
                       .each = [this] { return Rise(0.15f) && ClipTime() > (isBeaten ? 0.15f : 0.8f); },
                       .end =
                           [this] {
                             Surface();
                             patience = 600;
                           }}},
            .kind = ActionKind::Firm};  // or an ailment would leave it below the ground
  // The countdown to the next dive goes on during the daze, so the last step sets it back to the
  // full 600 frames.
  Flow daze{.steps = {{.clip = "dmg_critical_st", .begin = [this] { idle = nullptr; }},
                      {.clip = "dmg_critical_lp",
                       .until = Never,
                       .begin = [this] { dazed = 200; },
                       .each = [this] { return (dazed -= DeltaFrame) <= 0; }},
                      {.clip = "dmg_critical_ed", .end = [this] { patience = 600; }}},
            .kind = ActionKind::Attack};  // it rests afterwards
  Flow ambush{.steps = {{.clip = "idle",
                         .hits = {{Inhale}},
                         .until = Never,
                         .begin =
                             [this] {
                               answer = Quick::Running;
                               Underground(true);
                             },
                         .each = [this] { return Seek(); }},
                        {.clip = "encounte",
                         .until = Never,
                         .each = [this] { return Rise(0.3f) && Thrust(); },
                         .end = [this] { Surface(); },
                         .after = [this] { PutOffThinking(40); }}},
              .grip = Flow::Grip::QTE};

 public:
  Enemy0108() : EnemyScript(108) {
    thinkFrames = 30;
    appearance = {"encounte", [this] {
                    if (ClipTime() > 0.8f) Neutral();
                  }};
    dead = {"dmg_death"};
    knockBack = "dmg_add";
    withstandsJolts = true;
    At("idle", 0.09994374f, "stay", true);
    At("atk_inhale_st", 0, "dive");
    At("dmg_critical_st", 0, "downsp");
    At("dmg_critical_ed", 0, "downsp_ed");
    At("atk_direct", 0.6000461f, "bite");
    At("dmg_death", 0, "dead");
    At("dmg_death", 0.013042912f, "deaddown");
    At("dmg_add", 0, [this] {
      Underground(false);
      DelayThinking(5);
    });
    Hits("atk_direct", 0.6f, 0.65f);
  }

  void SetUp() override {
    SetUpBoss();
    disappearState.settingFrame = 350;
    marker_ = Above(*this, 1.2f);
  }
  void Appear() override {
    hasAppeared = false;
    EnemyScript::Appear();
  }
  // All enemies of the battle are there when it moves for the first time.
  void EachFrame() override {
    // Stealth keeps the effect from coming back while it is below, and the clip test does so
    // during the daze, whose first step drops it.
    if (!idle && !IsStealth() && !m_AnimBase.GetClip().starts_with("dmg_critical"))
      idle = Surround("EN0108_Idel", {.size = 1});
    if (Once(hasAppeared)) Gather();
    // The order matters: patience is lowered only when there are followers, it is running and the
    // boss is in sight. The frame that takes it to zero or below reserves the dive; after that the
    // second test stops it until patience is set again.
    if (followers.empty() || patience <= 0 || IsStealth() || (patience -= DeltaFrame) > 0) return;
    Reserve(dive);
    DelayThinking(0);  // or it would look around first
    PutOffThinking(0);
  }
  void OnDead() override {
    idle = nullptr;
    DismissAll();
  }

  Flow* ChooseAttack(int) override { return m_AIBase.GetRange() == eNear ? &bite : &ambush; }
  void Think(Guideline guideline) override {
    const float side = std::abs(TargetAngle());
    switch (guideline) {
      case eApproach: side > 60 && side <= 120 ? TurnThere() : void(Go(walk)); break;
      case eAvoidL:
      case eAvoidR: Go(walk); break;
      case eTurn: TurnThere(); break;
      case eBack: break;
      default: Neutral();
    }
  }

 private:
  void TurnThere() {
    if (Go(turn)) Play("rotate");
  }

  // They stand ahead of it.
  void Gather() {
    // Places are relative to the boss and turn with it. Followers beyond the third stay where they
    // are.
    static constexpr Vec3 places[]{{-7, 0, 4}, {7, 0, 4}, {0, 0, 8}};
    followers = Follower::Lead(113);
    for (std::size_t i = 0; i < followers.size() && i < std::size(places); ++i)
      followers[i]->object->Position(object->Position() + object->Rotation() * places[i]);
    if (!followers.empty()) Reserve(dive);
  }
  void DismissAll() {
    for (auto& one : followers)
      if (one) one->Dismiss();
  }

  // The dive
  void Leave() {
    patience = 0;
    SetStealth(true);
    collider.ChangeState(false);
    Underground(true);
    if (EntityPlayer* player = GetTarget()) player->ActBattle.SearchEnemy();
    // They are called up where they stand, and only those that are free.
    for (auto& one : followers)
      if (one && one->IsFree()) one->Call(one->object->Position(), one->object->Rotation().ToEuler());
  }
  bool SinkDown() {
    if (object->Position().y < Depth) {
      // The effect and the shadow go once it is out of sight: from ground level, -0.2 a frame
      // takes about 40 frames to pass -8.
      idle = nullptr;
      HideShadow();
      return true;
    }
    MoveBy(Up * (-0.2f * DeltaFrame));
    return false;
  }
  bool Wait() {
    Turn(ToTarget());
    // Handles that have become empty count as beaten too. The result is kept, since the next step
    // reads it for its timing.
    isBeaten = std::none_of(followers.begin(), followers.end(), [](auto& one) { return one && !one->IsDeadHP(); });
    if (isBeaten) Reserve(daze);
    return isBeaten || (patience -= DeltaFrame) <= 0;
  }
  void Return() {
    Play("appear");
    SetAura(true);
    SetStealth(false);
    patience = 0;
    collider.ChangeState(true);
    // The collider is on again while it is still rising, so it stays untouchable until Surface.
    SetUntouchable(true);
    DismissAll();
    if (EntityPlayer* player = GetTarget()) player->ActBattle.SearchEnemy();
  }
  bool Rise(float speed) {
    // While the clip has yet to reach its moment, this is called on after the ground is reached,
    // so Surface runs repeatedly and must bear that.
    if (object->Position().y >= 0) {
      Surface();
      return true;
    }
    MoveBy(Up * (speed * DeltaFrame));
    return false;
  }
  void Surface() {
    SetUntouchable(false);
    Underground(false);
    Land();
  }

  // The ambush
  bool Seek() {
    // Asked again in each frame until there is an answer. Meanwhile it keeps sinking, so an early
    // answer makes it rise from less than full depth.
    if (answer == Quick::Running) {
      BattleManager::QTEParameter keys;
      keys.enemy = object;
      keys.limit = 60;
      if (Calc::GetFRandom() < 0.5f) keys.direct = {BattleManager::QTEParameter::Direct::Right};
      answer = QuickTimeEvent(keys);
    }
    if (object->Position().y > Depth) MoveBy(Up * (-0.2f * DeltaFrame));
    if (answer == Quick::Running) return false;
    ComeBelow();
    return true;
  }
  void ComeBelow() {
    const SceneObject& player = *GetTarget()->object;
    // A lost event brings it up 2 ahead of the player, otherwise 6. The move is flat and leaves
    // the depth to Rise.
    const Vec3 there = player.Position() + player.Rotation() * Forward * (answer == Quick::Lost ? 2 : 6);
    MoveBy(Ground::Flat(there - object->Position()));
  }
  bool Thrust() {
    // Runs once, on the frame Rise is done, because returning true ends the step. Only a lost
    // event leads to a blow; the player's invincibility is reset first, or it could swallow the
    // strike.
    if (answer != Quick::Lost) return true;
    Play("thrust");
    GetTarget()->ActBattle.battleParameter.invincible.Reset();
    Strike(SetAtkID(), Inhale, DamageReaction::BlowNormal);
    return true;
  }
};

}  // namespace

ENEMY(Enemy0108)
ENEMY(Enemy0113)
