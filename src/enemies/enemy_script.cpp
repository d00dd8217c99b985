/*
 * Runs an enemy as either a single Move or a Flow of steps, of which one is current. Decide turns
 * a guideline into one of them, Act advances it, and Neutral brings the enemy back to waiting, or
 * to a flow reserved meanwhile. Starting a move or a flow first passes through Leave, which cleans
 * up after the old one. The counter action_ rises with every start, so code that has run a
 * callback can tell whether something else took over. ActAnyway looks after what outlasts an
 * action: shells, anger, cries and the shelter of a grip.
 */
#include "enemies/enemy_script.hpp"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "base/change.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/battle_cam.hpp"
#include "battle/game_system.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/randomize.hpp"
#include "enemies/enemy_act_parts.hpp"
#include "enemies/enemy_assets.hpp"
#include "enemies/target_collection.hpp"
#include "model/quest/encount.hpp"
#include "state/global_quest.hpp"

using BattleUtility::eDamageResultType;

void EnemyScript::OnPrepare() {
  using EnemyUtility::DisappearState;
  // SetUp may call SetUpBoss, which overwrites this type, so a Direction set beforehand is
  // remembered and put back.
  const bool isFilmed = disappearState.type == DisappearState::Type::Direction;
  SetUp();
  if (isFilmed) disappearState.type = DisappearState::Type::Direction;
  char name[16];
  // Number 309 in form 2 gives "0309_02", and its first four characters "0309" are the common
  // name. Clips and sounds each fall back to the common name on their own, so an enemy may have
  // its own clips and common sounds.
  std::snprintf(name, sizeof name, "%04u_%02d", number, Form);
  const std::string_view own = name, common = own.substr(0, 4);
  const auto ownClips = EnemyAssets::Clips(own), clips = ownClips.empty() ? EnemyAssets::Clips(common) : ownClips;
  m_AnimBase.Load(clips, static_cast<int>(ServerEnemyId));
  m_SEBase.Init(*object, EnemyAssets::Sounds(own).empty() ? common : own);
  BuildReactions();
  // If several clips fit, the last one stays.
  for (auto& clip : clips)
    if (down.size() > 1 && clip.name.starts_with("dmg_down") && clip.name.find("_dea") != clip.name.npos)
      deadLying_ = clip.name;
  chip.Init();
  if (!head.empty()) head_ = Node(head);
  // A model of 0 means no attachment, 2 the second effect and any other number the first.
  if (auto machine = Contents::Regulation::Database::GetInformation_EnemyAttachmentSetting(ServerEnemyId);
      machine && machine->ModelID != 0)
    Wear({.name = machine->ModelID == 2 ? "Enemy_Generic_Attachment_02" : "Enemy_Generic_Attachment_01",
          .node = AntennaNode});
}

// Actions

bool EnemyScript::Go(const Move& move) {
  // Moves are told apart by address. Asking again for one that is looping does nothing, so it
  // isn't restarted from its beginning; the result tells whether a move was started.
  if (CheckDeath() || !MayChange() || (move_ == &move && m_AnimBase.IsLooping())) return false;
  Start(move);
  return true;
}
void EnemyScript::Go(Flow& flow) {
  if (CheckDeath()) return;
  // Leave has to come before flow_ is set: it clears that field and still needs the old flow to
  // run its step's end.
  Leave();
  reaction_ = DamageReaction::Default;
  flow_ = &flow;
  Start(flow.first ? flow.first() : 0);
}
void EnemyScript::Neutral() {
  // Reserved flows are taken up here, before any waiting, so they begin when the enemy comes to
  // rest rather than in the middle of an action.
  if (CheckDeath() || TakeReserved()) return;
  const bool isWaiting = move_ == &wait && m_AnimBase.GetClip() == wait.clip && m_AnimBase.IsPlaying();
  if (!isWaiting) Start(wait);
  // Only the turn around the vertical axis is kept; any tilt left by the last action goes.
  object->Rotation(Quat::Euler({0, object->Rotation().ToEuler().y, 0}));
}

void EnemyScript::Start(const Move& move, bool isOnce) {
  Leave();
  move_ = &move;
  ++action_;
  if (!move.clip.empty()) m_AnimBase.GoOn(move.clip, move.isOnce || isOnce, move.speed);
}
void EnemyScript::Start(int step) {
  step_ = step;
  hasBegun_ = false;
  // The count of sounds and the player's side are noted as the step begins: SoundLikeBlow compares
  // the first later, and Beside keeps to the second even if the player crosses over.
  heard_ = m_SEBase.Count();
  wasPlayerLeft_ = TargetAngle() < 0;
  ++action_;
  const Step& next = flow_->steps[step];
  m_AnimBase.Play(next.clip, next.isOnce, next.speed);
  if (next.seconds > 0 && !m_AnimBase.IsDrawn()) m_AnimBase.SetRound(next.seconds);
}

void EnemyScript::Leave() {
  EndAttack();
  // Noted after EndAttack, so that SoundLikeBlow doesn't take an old attack ID for a new blow.
  blowID_ = GetAtkID();
  silence_ = 0;
  // The flow is taken out before its callback runs, so an end that starts something else can't
  // come back here and run twice. An interrupted step gets its end but not its after, and only if
  // it had begun.
  Flow* flow = std::exchange(flow_, nullptr);
  move_ = nullptr;
  if (flow && std::exchange(hasBegun_, false))
    if (auto& end = flow->steps[step_].end) end();
  // Shells still carried go with the action; those already on their way fly on.
  for (Shell* shell : shells_)
    if (shell->IsCarried()) shell->End();
  SetUntouchable(false);
  if (!HasAura() && !IsDeadHP()) {
    SetAura(true);
    SetVisible(true);
  }
  OnLeave();
}
void EnemyScript::Shelter(Reason reason, bool isSheltered) {
  // The reasons are bits, and damage stays off until the last one is cleared: if both OfGrip and
  // OfKeys are set, ending the keys still leaves the grip's protection.
  const int reasons = isSheltered ? reasons_ | reason : reasons_ & ~reason;
  if (ChangeTo(reasons_, reasons)) m_bDisableDamage = reasons != 0;
}

void EnemyScript::Act() {
  Straighten();
  if (!IsStunned()) chip.Step(DeltaSecond);
  const bool isClipOver = !m_AnimBase.IsLooping() && (ClipTime() >= 1 || !m_AnimBase.HasClip());
  if (restsAfterAttack && flow_ && flow_->IsAssault() && isClipOver) WaitAfterAttack();
  // This comes before the choice below, so whatever it starts is already advanced in this frame.
  EachFrame();
  if (flow_)
    StepFlow();
  else if (move_)
    StepMove();
  else
    Neutral();
}

void EnemyScript::GoAround(const Move& way) {
  if (!Go(way)) return;
  // Thinking stays locked while the enemy circles; Circle unlocks it.
  SetThinkLock(true);
  circled_ = 0;
}
void EnemyScript::Circle(bool isLeft, float frames) {
  Turn(ToTarget());
  Advance(Aside(isLeft));
  circled_ += DeltaFrame;
  // The way to the player and the player's own view point the same way, so the enemy is behind the
  // player's back. Failing that, the circling ends after the given number of frames.
  const bool looksAway = Dot(ToTarget(), GetTarget()->object->Rotation() * Forward) > 0;
  if (looksAway || circled_ > frames) SetThinkLock(false);
}

void EnemyScript::Sidle(bool isLeft) {
  if (m_AIBase.GetRange() != eNear) return Strafe(isLeft);
  Turn(ToTarget());
  Advance(Aside(isLeft));
}

bool EnemyScript::KeepInside(bool isLeft) const {
  // Near the edge the wish is overruled: the origin is taken as the middle, and an enemy whose
  // left side points away from it goes right.
  return IsNearEdge(2) ? Dot(object->Position(), Aside(true) - Aside(false)) <= 0 : isLeft;
}

void EnemyScript::FacePlayer() const {
  const auto* attack = m_AIBase.GetAttack(m_AIBase.CurrentAttackIndex);
  // The turn is limited by the attack: with 30 degrees allowed and the player 50 to the right it
  // turns by 30. Without an attack the limit is 0 and it doesn't turn.
  const float limit = attack ? static_cast<float>(attack->ExecutingAdjustAngle) : 0;
  object->Rotation(Quat::AngleAxis(std::clamp(TargetAngle(), -limit, limit), Up) * object->Rotation());
}
bool EnemyScript::IsPlayerAhead(float margin) const {
  const Vec3 way = ToTarget() * TargetDistance();
  // The way keeps its length here, so 0.4 is a distance ahead and not the cosine of an angle.
  return Magnitude(way) <= GetDamageRadius() + margin && Dot(way, Ahead()) > 0.4f;
}
bool EnemyScript::IsEnemyAhead(float margin) const {
  bool isThere = false;
  TargetCollection::Current().EachLiving([&](const EnemyActBase& other) {
    const Vec3 way = Ground::Flat(other.object->Position() - object->Position());
    isThere |= &other != this && !other.IsStealth() && Magnitude(way) <= other.GetDamageRadius() + margin &&
               Dot(way, Ahead()) > 0.4f;
  });
  return isThere;
}

void EnemyScript::SetUpBoss() {
  using Type = EnemyUtility::DisappearState::Type;
  disappearState.type = IsRaidBoss ? Type::Direction : Type::Boss;
  individualAbility.Repulsion = isImmovable = true;
  individualSetting.DisableHoldDamageAction = true;
}
void EnemyScript::ChooseOnly(std::initializer_list<int> rows) {
  // Rows that aren't listed are switched off, so a later call replaces the earlier choice.
  for (int row = 0; row < static_cast<int>(m_AIBase.attackParameter.size()); ++row)
    m_AIBase.SetEnemyParamAttack(row, std::find(rows.begin(), rows.end(), row) != rows.end());
}
Definition::EnemyAnotherTypeCategory EnemyScript::GetCategory() const {
  return static_cast<Definition::EnemyAnotherTypeCategory>(
      EnemySerializer::Encount::AnotherTypeCategory(ServerEnemyId));
}
void EnemyScript::AddPart(std::string_view node, float radius) {
  if (SceneObject* place = Node(node))
    SceneObject::New(std::string(node) + "_part", place)->Add<EnemyActParts>()->InitParts(*this, radius);
}
void EnemyScript::ShowPart(std::string_view name, bool isShown) const {
  // A name that leads to the enemy's own object is skipped, or hiding a part would switch off the
  // whole enemy.
  if (SceneObject* part = Node(name); part && part != object) part->SetActive(isShown);
}
void EnemyScript::ComeNear(float speed) {
  const float distance = TargetDistance();
  if (distance * distance <= GetTarget()->ActBattle.entityAdapter.GetRadius() + GetDamageRadius() + 5) return Neutral();
  Turn(ToTarget());
  Advance(Ahead(), speed);
}

bool EnemyScript::IsGiant() const {
  using enum Definition::EnemyAnotherTypeCategory;
  const auto type = GetCategory();
  return type == Large || type == TypeC || type == Dominater;
}

void EnemyScript::StepMove() {
  // Noted before each runs, because that may put another move in place.
  const bool isWaiting = move_ == &wait;
  // Who hasn't been drawn doesn't know how far it has to turn.
  if (action_ == turning_ && !m_AnimBase.IsDrawn()) TurnBy(TargetAngle() * m_AnimBase.GetShareOfRest());
  if (move_->each) move_->each();
  if (isWaiting && IsThinkDue()) SetThinkLock(false);
  // At the end of a clip thinking is unlocked before ThinkMain, so the next decision can come in
  // the same frame.
  if (!m_AnimBase.IsPlaying()) {
    Land();
    SetThinkLock(false);
    Neutral();
  }
  ThinkMain();
}

// A step may begin, work and end in the same frame; the next one begins in the next.
void EnemyScript::StepFlow() {
  const Step& step = flow_->steps[step_];
  // Callbacks may start another action and so replace or clear flow_. After each group of them
  // isOther is asked, and the method returns before it touches state that now belongs to something
  // else.
  const int action = action_;
  const auto isOther = [&] { return action_ != action; };  // something has started another one
  SoundLikeBlow();
  if (Once(hasBegun_)) {
    hasHit = false;
    hit_ = blow_ = 0;
    if (!step.hits.empty()) SetHit(step.hits[0]);
    if (!step.fires.empty()) isAttackMissed.reset();  // all of them hit, or none
    for (Shell* shell : step.fires) shell->Load();
    if (step.begin) step.begin();
    if (isOther()) return;
  }
  // A hit that ends the step comes a frame later: what the clip shows and sounds like as it strikes comes first.
  if (!step.endsAtHit) FollowBlows(step);
  bool isOver = step.each && step.each();
  if (isOther()) return;
  FollowSurge(step.surge);
  const float time = ClipTime();
  if (hit_ + 1 < static_cast<int>(step.hits.size()) && time >= step.hits[hit_ + 1].from) SetHit(step.hits[++hit_]);
  if (!step.isHarmless) Attack(step);
  if (step.endsAtHit) FollowBlows(step);
  // A shell fires once per loading, in the first frame at or past its time.
  for (Shell* shell : step.fires)
    if (!shell->isFired_ && time >= shell->firedAt) shell->Fire();
  // A step is over when its own each says so, at a hit if it waits for one, or at its time.
  // Without a clip it ends at once, unless it is meant to last until something else ends it.
  isOver |= (step.endsAtHit && hasHit) || time >= step.until || (!m_AnimBase.HasClip() && step.until != Never);
  if (!isOver) return;

  // What belongs to the step still happens, however long the frame was.
  if (!m_AnimBase.CatchUp(std::min(time, step.until)) || isOther()) return;
  SoundLikeBlow(true);
  EndAttack();
  // Cleared before the callbacks: if end starts another action, Leave would otherwise run the same
  // end again.
  hasBegun_ = false;
  for (const auto* end : {&step.end, &step.after}) {
    if (*end) (*end)();
    if (isOther()) return;
  }
  // Follow-ups are passed over unless the step has hit. If step 1 is a follow-up, step 0 leads to
  // 1 after a hit and to 2 after a miss; past the last step the enemy goes back to Neutral.
  const int count = static_cast<int>(flow_->steps.size());
  int next = flow_->next ? flow_->next(step_) : step_ + 1;
  while (next != End && next < count && flow_->steps[next].isFollowUp && !hasHit) ++next;
  next == End || next >= count ? Neutral() : Start(next);
}

// Each is tested at least once, however short it is.
void EnemyScript::FollowBlows(const Step& step) {
  if (step.blows.empty() || m_AnimBase.IsDrawn()) return;
  const int count = static_cast<int>(step.blows.size());
  const float played = std::min(ClipTime(), std::nextafter(step.until, 0.0f));  // no new round strikes as it ends
  const int round = m_AnimBase.IsLooping() ? static_cast<int>(played) : 0;
  const float time = played - static_cast<float>(round);
  // The blows must be ordered by their start, as the last one begun is looked up by this count.
  const auto begun =
      std::count_if(step.blows.begin(), step.blows.end(), [&](const Blow& one) { return time >= one.from; });
  // Blows are numbered across the rounds of a looping clip: with two blows, both begun in round 2,
  // this is 2 * 2 + 2 = 6. A higher number than before means a new attack. Returning there leaves
  // it open until the next call, even if its window has already passed.
  const int now = round * count + static_cast<int>(begun);
  if (std::exchange(blow_, now) < now) return NewAttack();
  if (now > 0 && (begun == 0 || time >= step.blows[begun - 1].to)) EndAttack();
}

// Nobody strikes or fires in silence: where nothing else sounds, the sound that is most like the clip does.
void EnemyScript::SoundLikeBlow(bool isOver) {
  // A new attack ID starts a delay of 0.1 seconds, in which another sound may still come. The end
  // of the step cuts the delay short, so the blow isn't forgotten.
  if (ChangeTo(blowID_, GetAtkID())) silence_ = 0.1f;
  if (silence_ <= 0 || ((silence_ -= DeltaSecond) > 0 && !isOver)) return;
  silence_ = 0;
  if (m_AnimBase.IsDrawn() || m_SEBase.Count() != heard_) return;
  Play(m_SEBase.Like(m_AnimBase.GetClip()));
  heard_ = m_SEBase.Count();
}

// Nor does anybody come, suffer or die so.
void EnemyScript::Cry(std::span<const char* const> words) { cry_ = {words, m_SEBase.Count(), 0.1f}; }
void EnemyScript::CryAtLast() {
  // The time passes zero once, so the cry is decided once; any sound since Cry was called makes it
  // needless.
  if (cry_.seconds <= 0 || (cry_.seconds -= DeltaSecond) > 0) return;
  if (!m_AnimBase.IsDrawn() && m_SEBase.Count() == cry_.heard) Play(m_SEBase.With(cry_.words));
}

void EnemyScript::FollowSurge(const Surge& surge) {
  const float time = ClipTime();
  if (surge.ahead == 0 || time < surge.from || time >= surge.to || m_AnimBase.IsDrawn() || IsPlayerAhead(0.5f)) return;
  // The distance is spread evenly over the window: 3 units at scale 1 in a window of 0.5 seconds
  // make 6 units per second.
  const float speed = surge.ahead * m_fBaseScale / m_AnimBase.GetSeconds(surge.to - surge.from);
  MoveBy(ClipWay() + Ahead() * (speed * DeltaSecond));
}

void EnemyScript::SetHit(const Hit& hit) {
  // Chosen keeps the attack row picked earlier; only the reaction changes.
  if (hit.row != Chosen) m_AIBase.SetCurrentAttackId(hit.row);
  reaction_ = hit.reaction;
}

void EnemyScript::Attack(const Step& step) {
  if (!IsAttacking() || !(step.reach ? step.reach() : IsInReach())) return;
  if (IsMissed()) return EndAttack();
  const auto type = Strike(GetAtkID(), Chosen, reaction_).m_DmgResultType;
  // A guarded blow counts as landed too. Landing ends the attack, so it doesn't strike again in
  // the next frame, while one without effect goes on trying unless strikesOnce is set.
  const bool lands = type == eDamageResultType::eNormal || type == eDamageResultType::eGuard;
  hasHit |= lands;
  if (lands || strikesOnce) EndAttack();
}

std::function<bool()> EnemyScript::Beside(float from, float to) const {
  constexpr float Slack = 2;  // who stands right ahead is on neither side
  return [=, this] {
    // Angles are measured towards the side where the player stood as the step began. If that was
    // the left, -40 counts as 40, and a player who has crossed to 10 on the right counts as -10,
    // outside a range from 0 even with the slack.
    const float aside = wasPlayerLeft_ ? -TargetAngle() : TargetAngle();
    return IsInRange() && aside >= from - Slack && aside <= to;
  };
}
std::function<bool()> EnemyScript::Around(std::vector<Spot> spots, float radius,
                                          std::function<bool()> otherwise) const {
  // The spots are copied into the function, but the enemy is held by its address, so the function
  // must not outlive it. The fallback is asked only if none of the nodes exists.
  return [=, this] {
    bool isKnown = false;
    for (const Spot& spot : spots) {
      const SceneObject* node = spot.node == Itself ? object : Node(spot.node);
      if (!node) continue;
      isKnown = true;
      const Vec3 place = node->Position() + Ahead() * (spot.ahead * m_fBaseScale);
      if (Ground::Distance(place, GetTarget()->object->Position()) <= radius * m_fBaseScale) return true;
    }
    return !isKnown && otherwise && otherwise();
  };
}

// Anger

void EnemyScript::OnBegin() {
  // A copy is used, so every beginning starts from the checker as it was set up.
  temper_ = anger.checker;
  temper_.IsLock = IsImmortal();
  tint.isAngry = false;
  if (anger.isLasting && anger.flow && temper_.OnCheck(GetHPRate())) GetAngry();
}
void EnemyScript::OnTouch() {
  // Anger is only reserved here; it begins when TakeReserved starts its flow. The checks keep it
  // from being queued twice or while the enemy is already angry.
  if (anger.flow && !IsDeadHP() && !IsAngry() && !IsReserved(*anger.flow) && temper_.OnCheck(GetHPRate()))
    Reserve(*anger.flow);
}
bool EnemyScript::OnTimedSpecialAction() {
  if (anger.flow && !IsAngry()) Reserve(*anger.flow);
  return true;
}

void EnemyScript::GetAngry() {
  tint.isAngry = true;
  // Anger lasts between half and all of its frames, so 600 gives 300 to 600; ActAnyway counts them
  // down.
  angry_ = anger.frames * Calc::GetFRandom(0.5f, 1);
}

// Grips

void EnemyScript::GripWith(std::string_view node, Quat rotation, Vec3 offset) {
  SceneObject* hand = node.empty() ? nullptr : Node(node);
  grip_ = SceneObject::New("Grip", hand ? hand : object);
  const bool isThere = hand || node.empty();  // or he hangs upright before a body that has no hands
  grip_->localRotation = isThere ? rotation : Quat::AngleAxis(180, Up);
  grip_->localPosition = isThere ? offset : Vec3{0, 2, 2};
}
void EnemyScript::WatchGrip(Vec3 camera, Quat rotation) {
  if (!GameSystem::battleCam) return;
  GameSystem::battleCam->SetFixedCameraSetting(camera, rotation);
  GameSystem::battleCam->ChangeMode(BattleCam::Mode::Fixed);
  // Remembered so that LetGo gives the camera back only if this grip took it.
  isGripWatched_ = true;
}
void EnemyScript::LetGo(DamageReaction reaction) {
  EntityPlayer* player = GetTarget();
  // Only the enemy that holds the player may let go. The invincibility is lifted before the strike
  // that ends the grip.
  if (!player || player->ActBattle.actionParameter.HoldEnemyIndex != ManagedIndex) return;
  player->ActBattle.battleParameter.invincible.Reset();
  Strike(SetAtkID(), Chosen, reaction);
  player->ActBattle.EndHoldActor();
  if (std::exchange(isGripWatched_, false) && GameSystem::battleCam)
    GameSystem::battleCam->ChangeMode(BattleCam::Mode::Playable);
}

// Shells fly on when their enemy is dead, but do no harm.
void EnemyScript::ActAnyway() {
  Straighten();
  // Nothing hurts it while it holds the player.
  const EntityPlayer* player = GetTarget();
  // Worked out afresh from the hold itself, so the shelter ends however the player got free.
  Shelter(OfGrip, player && player->ActBattle.actionParameter.HoldEnemyIndex == ManagedIndex);
  if (IsAngry() && (angry_ -= DeltaFrame) <= 0) tint.isAngry = false;
  const bool isSeen = !IsFrozen() && HasAura();
  ShowWorn(isSeen);
  chip.Show(isSeen);
  if (!isSeen) Darken();
  CryAtLast();
  if (IsHeldStill()) return;  // so is what it has fired
  Shimmer();
  for (Shell* shell : shells_) shell->Step(DeltaSecond);
  if (!IsDeadHP()) CheckShells();
}
void EnemyScript::Clean() {
  for (Shell* shell : shells_) shell->End();
}
void EnemyScript::Fire(Shell& shell) {
  // Whether the shot misses is decided anew for each firing.
  isAttackMissed.reset();
  shell.Load();
  shell.Fire();
}
// At most one hits in a frame.
void EnemyScript::CheckShells() {
  EntityPlayer* target = GetTarget();
  if (!target) return;
  for (Shell* shell : shells_) {
    // A shell that is missed or does no damage doesn't end the search, so the next one may still
    // hit. One that bursts at a touch does so before the miss is decided.
    if (!shell->Touches(target->object->Position())) continue;
    if (shell->burstsAtTouch) shell->Hit();
    if (!shell->misses_ && IsMissed()) continue;
    if (Strike(shell->attackID_, shell->row, shell->reaction).m_DmgResultType != eDamageResultType::eNoDamage)
      return shell->Hit();
  }
}

// Decisions

void EnemyScript::Decide(Guideline guideline) {
  if (guideline != eAttack) {
    // Think may start nothing, so the counter shows whether it did. The turn is remembered by
    // action number, which stops matching as soon as anything else starts; StepMove then turns an
    // undrawn enemy by it.
    const int action = action_;
    Think(guideline);
    if (action_ == action || !move_ || move_ == &wait || move_->each) return;
    if (guideline == eTurn || move_->clip.find("turn") != std::string_view::npos) turning_ = action_;
    return;
  }
  Flow* attack = ChooseAttack(m_AIBase.CurrentAttackIndex);
  if (!attack || !IsPossible(attack->grip)) return;
  Go(*attack);
}

void EnemyScript::Think(Guideline guideline) {
  const bool isLeft = TargetAngle() < 0;
  // Beyond ways.far the wide turns are used: with 90, a player at -120 leads to farL and one at
  // -60 to turnL.
  const bool isFar = std::abs(TargetAngle()) > ways.far;
  const Way way = guideline == eApproach ? ways.ahead
                  : guideline == eAvoidL ? ways.left
                  : guideline == eAvoidR ? ways.right
                  : guideline == eBack   ? ways.back
                  : guideline == eRandom ? ways.random
                  : guideline != eTurn   ? Way()
                  : isFar                ? (isLeft ? ways.farL : ways.farR)
                                         : (isLeft ? ways.turnL : ways.turnR);
  // Where a way has a second move, it is taken about half the time; without a move the enemy
  // waits.
  const Move* move = way.other && Calc::GetFRandom() >= 0.5f ? way.other : way.move;
  move ? void(Go(*move)) : Neutral();
}

void EnemyScript::StartAttack(int row) {
  if (Flow* attack = ChooseAttack(row)) Go(*attack);
}

bool EnemyScript::IsPossible(Flow::Grip grip) const {
  if (grip == Flow::Grip::None) return true;
  using Mode = BattleManager::Mode;
  // A grip needs a battle mode that can be entered now, no survival battle and a lone enemy.
  BattleManager* battle = m_BattleManager;
  return battle && battle->IsPossible(grip == Flow::Grip::QTE ? Mode::QTE : Mode::LopsidedFromEnemy) &&
         !Global::quest->IsSurvivalBattle() && TargetCollection::Current().IsSolo();
}

// Flows are queued by address, once each, in the order they come, except that anger's goes to the
// front.
void EnemyScript::Reserve(Flow& flow) {
  // Anger goes before all else.
  if (!IsReserved(flow)) reserved_.insert(&flow == anger.flow ? reserved_.begin() : reserved_.end(), &flow);
}
bool EnemyScript::IsReserved(const Flow& flow) const {
  return std::find(reserved_.begin(), reserved_.end(), &flow) != reserved_.end();
}
bool EnemyScript::TakeReserved() {
  if (reserved_.empty()) {
    // The chip has its turn only when nothing is reserved.
    if (!chip.IsReady() || IsPosed()) return false;  // nobody would see its companion before the fight
    chip.Begin();
    if (chipAction) {
      Go(*chipAction);
      return true;
    }
    DelayThinking(3);
    Start(wait);
    return true;
  }
  Flow* flow = reserved_.front();
  // Taken off the list before it starts, so that it can be reserved again while it runs.
  reserved_.erase(reserved_.begin());
  if (flow == anger.flow) GetAngry();
  Go(*flow);
  return true;
}

Flow* EnemyScript::Draw(std::initializer_list<std::pair<Flow*, int>> lots) {
  const auto number = static_cast<uint32_t>(Calc::GetIRandom());
  const int drawn = Typedefine::DrawSlot(number, lots, &std::pair<Flow*, int>::second);
  // A negative slot means nothing was drawn and gives null.
  return drawn < 0 ? nullptr : lots.begin()[drawn].first;
}

bool EnemyScript::PrepareKeys() {
  BattleManager* battle = m_BattleManager;
  if (!battle || !GetTarget()) return false;
  battle->Run(BattleManager::Mode::QTE);
  // Run may not succeed, so the mode is asked for again, and the enemy is sheltered only if it is
  // really running.
  const bool isPossible = battle->IsRunning(BattleManager::Mode::QTE);
  Shelter(OfKeys, isPossible);
  return isPossible;
}
EnemyScript::Quick EnemyScript::QuickTimeEvent(const BattleManager::QTEParameter& keys) {
  using Result = BattleManager::QTEParameter::QTEResult;
  // Meant to be called again while it answers Running. The first call prepares the mode, pauses
  // the status and begins the input; later ones only ask for the result, and anything but Judge
  // closes the event.
  if (!isAsking_ && !PrepareKeys()) return Quick::NotPossible;
  BattleManager* battle = m_BattleManager;
  EntityPlayer* player = GetTarget();
  if (!battle || !player) return Quick::NotPossible;
  if (Once(isAsking_)) {
    m_StatusManager.SetPause(true);
    battle->BeginQTEInput(keys);
    player->ActBattle.OnBeginQTE();
  }
  const Result result = battle->GetQTEResult();
  if (result == Result::Judge) return Quick::Running;
  EndQuickTimeEvent(result == Result::Success);
  return result == Result::Success ? Quick::Won : Quick::Lost;
}

BattleManager::QTEParameter EnemyScript::OneFlick(float limit) const {
  using Direct = BattleManager::QTEParameter::Direct;
  return {.enemy = object,
          .direct = {Calc::GetFRandom() < 0.5f ? Direct::Right : Direct::Left},
          .limit = limit,
          .isSlowMotion = true,
          .slowMotionSpeed = limit};
}

void EnemyScript::EndQuickTimeEvent(bool isWon) {
  // The shelter marks an open event, so a second call does nothing.
  if (!(reasons_ & OfKeys)) return;
  Shelter(OfKeys, false);
  // If the keys were prepared but never asked for, the player isn't told of an end; only the
  // battle mode is closed.
  if (std::exchange(isAsking_, false)) {
    // The pause falls back to the hold's state instead of simply ending, since the enemy may still
    // be held.
    m_StatusManager.SetPause(m_bHold);
    if (EntityPlayer* player = GetTarget()) player->ActBattle.OnEndQTE(isWon);
    TargetCollection::Current().EachLiving([this, isWon](EnemyActBase& one) {
      // The enemy wins when the player fails. The living others lose their mark, so at most one of
      // them carries it.
      if (auto* enemy = dynamic_cast<EnemyScript*>(&one)) enemy->hasWonKeys_ = enemy == this && !isWon;
    });
  }
  if (BattleManager* battle = m_BattleManager) {
    battle->EndQTEInput();
    battle->End(BattleManager::Mode::QTE);
  }
}
