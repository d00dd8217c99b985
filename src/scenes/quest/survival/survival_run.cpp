/*
 * Runs a survival battle from the first enemies to the stored result. CreateEnemies must come
 * first, since it makes the waves and the phase that placing, beginning and saving rely on. Begin
 * then ties the points to the player, restores or saves the state and gives the AI a worker, which
 * calls Hurt and Reinforce with each update once NextPhase has been called. Kills are counted over
 * the whole battle and compared with the sum that the waves ask for up to a phase. Save and End
 * write the same survival data that Restore and the field scene read after an interruption.
 */
#include "scenes/quest/survival/survival_run.hpp"

#include "base/change.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/battle_cam.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "character/entity_shadow.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_batch.hpp"
#include "enemies/enemy_factory.hpp"
#include "enemies/enemy_manager.hpp"
#include "resources/resource_downloader.hpp"
#include "save/user_data.hpp"
#include "scenes/quest/survival/survival_statistics.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"
#include "ui/math_func.hpp"

namespace {
using Definition::StoreSkillID;

// The live data in memory; changes reach the file only with UserData.Save().
SaveData::SurvivalData& Saved() { return Global::system->UserData.Chara().survivalData; }
const Parameter::Quest::Survival& Setting() { return *Global::quest->SurvivalInformation; }

// Turns around the vertical axis only. Without a player it looks towards the origin.
Vec3 DegreesToPlayer(Vec3 from) {
  const auto& player = Global::playerManager->playerCharacter;
  const Vec3 way = (player ? player->object->Position() : Vec3()) - from;
  return {0, MathFunc::AngleY(way) * RadiansToDegrees, 0};
}
}  // namespace

Task SurvivalRun::CoLoad() {
  const auto ticket = co_await Global::resourceDB->CoReceive(Assets::Obstacle(1));
  for (const Vec3 place : Cargo::GetLayout(Setting().carvalLayoutPattern)) {
    SceneObject* model = Global::resourceDB->Receipt(ticket);
    // Without the model an empty object takes its place, so there is still one cargo for each
    // place of the layout.
    if (!model) model = SceneObject::New("Cargo");
    model->Parent(object);
    model->Position(place);
    cargos_.push_back(model->Add<Cargo>());
    if (BattleCam* camera = GameSystem::battleCam) camera->obstacles.push_back({model, Cargo::Radius});
    EntityShadow::Make(*model, *model)->Show(EntityShadow::On(Global::quest->GetMapStageType()));
  }
}

// Makes the enemies of the first phase to be fought, which isn't phase 1 after an interruption.
void SurvivalRun::CreateEnemies() {
  auto& enemies = Global::enemyManager->entityCollection;
  const auto& settings = enemies.GetSettings();
  waves_ = std::make_unique<EnemyWaves>(Setting(), [&](int place) {
    return place >= 0 && place < std::ssize(settings) && settings[place].setting.EnemyID;
  });
  // One less than the first phase, as NextPhase raises it before the fight. If the battle goes on
  // with phase 4, phase_ is 3 and the kills of the three phases before count as done.
  phase_ = waves_->FirstPhase() - 1;
  earlierKills_ = waves_->Kills(phase_);
  const auto* first = waves_->First();
  if (!first) return;
  const auto correction = waves_->Correct(*first, waves_->FirstPhase(), earlierKills_);
  enemies.CreateAll_Survival(first->enemyLoadIndex, waves_->FirstCount(), &correction);
  // Whoever wasn't made can't die, and IsPhaseOver would wait for him without end. With 6 wanted
  // and 5 made, 1 is added to the kills.
  missing_ = waves_->FirstCount() - static_cast<int>(enemies.GetAll().size());
}

// Lets the usual placing work out the positions and passes them on as a list for the survival
// batch. Needs the waves from CreateEnemies.
void SurvivalRun::PlaceEnemies() {
  EnemyBatch::SetupStartPosition();  // towards the player
  std::vector<Vec3> places;
  for (int i = 0; i < waves_->FirstCount(); ++i) places.push_back(EnemyFactory::GetStartPosition(i));
  EnemyBatch::SetupStartPosition_Survival(places);
}

// The order matters: points need the rule before Restore loads them, and the first damage can be
// read only after PlayerDoT has been enabled.
void SurvivalRun::Begin(Battle::MetaAI& ai) {
  const auto& rule = Setting().battleRule;
  points.Begin(rule);
  Global::quest->survival.PlayerDoT.Disable();
  Global::quest->survival.PlayerDoT.Enable(rule.damageBase, rule.damageUpValue, rule.damageIntervalSec,
                                           rule.damageUpSec);
  damage_ = Global::quest->survival.PlayerDoT.Damage();
  player_ = Global::playerManager->playerCharacter;
  player_->ActBattle.SSPCollector = &points;
  if (Global::quest->IsSurvivalResume)
    Restore();
  else
    Save();
  // The worker keeps a reference to this run, so the run must outlive it.
  ai.workers.push_back(std::make_unique<Worker>(*this));
}

void SurvivalRun::Restore() {
  const auto& saved = Saved();
  const auto& battle = saved.battle;
  points.Load(battle.point, battle.Achieves);
  // Goes past Buy, so that nothing is paid or counted again: the saved points and purchases
  // already include it.
  for (int number : battle.currentBuff) ChipFunction::BuyStoreSkill(number);
  bought_ = battle.currentBuff;
  purchases_ = battle.shopBuyCount;
  damage_ = battle.slipDamage;
  seconds_ = battle.operationTimer;
  damageSteps_ = battle.damageUpCount;
  shockWaves_ = battle.shockWaveCount;
  // HP and CP come after the products, so that the saved values have the last word.
  Global::questPlayer->SetHPLimit(battle.currentHP);
  Global::questPlayer->SetCPLimit(battle.currentCP);
  SurvivalStatistics::Restore(saved);
}

void SurvivalRun::Save() const {
  auto& saved = Saved();
  auto& battle = saved.battle;
  saved.field.survival = Global::quest->SurvivalInformation;
  // The phase that comes next. If the battle breaks off during it, it's fought again from its
  // start.
  battle.phase = phase_ + 1;
  battle.currentBuff.clear();
  std::ranges::copy_if(bought_, std::back_inserter(battle.currentBuff), IsLasting);
  // Purchases that don't last are lost with an interruption, so they don't raise the price
  // afterwards either. Of 5 purchases with 2 passing ones, 3 are kept and the count is 3.
  battle.shopBuyCount = std::max(purchases_ - static_cast<int>(bought_.size() - battle.currentBuff.size()), 0);
  battle.point = points.Points();
  battle.Achieves = points.Counts();
  battle.currentHP = Global::questPlayer->GetCurrentHP();
  battle.currentCP = Global::questPlayer->GetCurrentCP();
  battle.slipDamage = damage_;
  battle.operationTimer = seconds_;
  battle.damageUpCount = damageSteps_;
  battle.shockWaveCount = shockWaves_;
  SurvivalStatistics::Keep(saved);
  Global::system->UserData.Save();
}

// Converts a copy, so the run's own points stay as they are. Once the result is in the save file,
// the field scene goes to the end of the quest instead of into the battle.
void SurvivalRun::End() const {
  SupportPoints earned = points;
  earned.Convert();
  auto& saved = Saved();
  saved.result = Global::quest->SurvivalResult =
      New<Parameter::Quest::SurvivalResult>(Parameter::Quest::SurvivalResult{phase_, Kills(), earned.Total()});
  SurvivalStatistics::Keep(saved);
  Global::system->UserData.Save();
}

// The first call also sets off the shock waves, the reinforcements and the display, which wait for
// hasBegun_.
void SurvivalRun::NextPhase() {
  hasBegun_ = true;
  ++phase_;
}

// Of the whole battle, including phases fought before an interruption, so it can be compared with
// waves_->Kills(phase_) directly.
int SurvivalRun::Kills() const {
  return earlierKills_ + missing_ + Global::enemyManager->enemyCollection.countOfDeath();
}

// Searches by commodityID, not by skillID. The pointer leads into the quest's own list and is
// valid only as long as that is; null if the number isn't there.
const SurvivalRun::Product* SurvivalRun::FindProduct(int number) {
  const auto found = std::ranges::find(Setting().storeSkillList, number, &Product::commodityID);
  return found == Setting().storeSkillList.end() ? nullptr : &*found;
}

// An unknown number doesn't last, so Save drops it.
bool SurvivalRun::IsLasting(int number) {
  const auto* product = FindProduct(number);
  if (!product) return false;
  switch (static_cast<StoreSkillID>(product->skillID)) {
    case StoreSkillID::RecoverHP:
    case StoreSkillID::CurseHP:
    case StoreSkillID::Invincible:
    case StoreSkillID::ReduceCP:
    case StoreSkillID::ScoreBoost: return false;
    default: return true;
  }
}

// The lineup is read in rows of three, one row for each purchase, and starts over at its end. With
// 12 numbers and 5 purchases, 5 % 4 gives row 1, that is places 3 to 5. Numbers after the last
// full row aren't offered. A lineup of fewer than three gives way to the products themselves, also
// in threes. An offer may be null.
std::array<const SurvivalRun::Product*, 3> SurvivalRun::Offers() const {
  std::array<const Product*, 3> offers{};
  const auto& lineup = Setting().lineupList;
  const auto& products = Setting().storeSkillList;
  const auto turn = static_cast<std::size_t>(purchases_);
  for (std::size_t i = 0; i < offers.size(); ++i) {
    if (lineup.size() >= 3)
      offers[i] = FindProduct(lineup[turn % (lineup.size() / 3) * 3 + i]);
    else if (!products.empty())
      offers[i] = &products[(turn * 3 + i) % products.size()];
  }
  return offers;
}

// 200, 220, 242, then 266: rounding comes only at the end, so it doesn't add up. After 65
// purchases the price is about 98,000; one more step would pass Most, so from there on it stays at
// Most.
int SurvivalRun::Price() const {
  constexpr int First = 200, Dearest = 65;
  if (purchases_ > Dearest) return SupportPoints::Most;
  float price = First;
  for (int i = 0; i < purchases_; ++i) price *= 1.1f;
  return static_cast<int>(std::nearbyint(price));
}

// The price must be taken before the purchase is counted, or the player would pay the next one.
// Points stop at 0 instead of going below, so the caller has to check that they suffice.
void SurvivalRun::Buy(const Product& product) {
  points.Points(points.Points() - Price());
  ++purchases_;
  bought_.push_back(product.commodityID);
  if (auto& data = Global::quest->dataAggregate.survivalDataMeasurement)
    ++data->storeSkillPurchaseCountData[static_cast<StoreSkillID>(product.skillID)];
  ChipFunction::BuyStoreSkill(product.commodityID);
}

// Each wave gathers for ten seconds before it breaks out, or for as long as there are between two of them.
void SurvivalRun::Hurt() {
  const auto& rule = Global::quest->survival.PlayerDoT;
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!rule.Enabled() || !player || !player->IsAlive()) return;
  constexpr double Longest = 10;
  seconds_ += GameSystem::GetGameDeltaSecond();
  // Without an interval it stays as it is: it would grow with every frame.
  if (rule.DamageUpInterval() > 0 && seconds_ >= 1.0 * rule.DamageUpInterval() * (damageSteps_ + 1)) {
    ++damageSteps_;
    damage_ += rule.AddDamage();
  }
  // Reckoned from the start of the battle and not from the last wave, so late frames don't add up.
  // With an interval of 30 and two waves done, the next one is due at 90 seconds.
  const double next = 1.0 * rule.DamageInterval() * (shockWaves_ + 1);
  const double left = next - seconds_;
  // Charging starts once for each wave. The factor makes it fit the time left: 10 seconds give 1,
  // 4 seconds after an interruption give 2.5. The floor of 0.1 keeps it from growing beyond 100.
  if (!isCharging_ && left <= std::min<double>(Longest, rule.DamageInterval())) {
    isCharging_ = true;
    for (auto& cargo : cargos_)
      if (cargo) cargo->ShockWaveCharge(static_cast<float>(Longest / std::max(left, 0.1)));
  }
  if (left > 0) return;
  for (auto& cargo : cargos_)
    if (cargo) cargo->ShockWaveEmit();
  // A raise that fell due in this same frame already counts.
  player->HPConstantDamage(damage_);
  ++shockWaves_;
  isCharging_ = false;
}

// Announced enemies count as if they stood there; otherwise too many could be announced within the
// second before they appear. If 3 are on their way and the new one costs 2, 5 are added to both
// sums.
bool SurvivalRun::HasRoomFor(const EnemyWaves::Label& label) const {
  constexpr int64_t Dying = 5;  // may stand there besides
  int64_t cost = label.cost;
  for (auto& arrival : arrivals_) cost += arrival.correction.Cost;
  return cost + EnemyBatch::GetTotalPartyCost(true) <= waves_->MostCost() &&
         cost + EnemyBatch::GetTotalPartyCost(false) <= waves_->MostCost() + Dying &&
         Global::enemyManager->enemyCollection.countOfBody() + std::ssize(arrivals_) < EnemyWaves::MostAtOnce;
}

// One at a time, around one cargo after the other. A light announces it a second before.
void SurvivalRun::Reinforce() {
  // A pause also stops the countdown of those already announced.
  if (GameSystem::IsPaused(GameSystem::Pause::ENEMY)) return;
  EnemyManager& enemies = *Global::enemyManager;
  enemies.Reduce_DeadEnemy();  // they would take the places of others
  // Without room the label isn't taken, and the next frame tries it again.
  if (const auto* label = waves_->Next(phase_); label && HasRoomFor(*label)) {
    constexpr Vec3 around[]{{0, 0, -1}, {-1, 0, 0}, {1, 0, 0}, {0, 0, 1}};
    constexpr float sizes[]{1.5f, 1.5f, 3, 4.5f}, heights[]{1.5f, 1.5f, 2.5f, 3.5f};  // by cost
    // Four places around a cargo, then the next cargo. With 3 cargos, arrived_ = 9 means cargo 2
    // and the second place. There must be at least one cargo, as its number is a divisor; one that
    // is gone leaves the origin as the centre.
    const auto& cargo = cargos_[arrived_ / std::size(around) % cargos_.size()];
    const Vec3 place = (cargo ? cargo->object->Position() : Vec3()) + around[arrived_ % std::size(around)];
    const auto size = static_cast<std::size_t>(std::clamp(label->cost, 0, 3));
    Cargo::OnEffectCommonAppear(place, sizes[size], heights[size]);
    // The correction is fixed now, with the phase and kills of this moment, and its cost counts in
    // HasRoomFor until the enemy appears.
    arrivals_.push_back({1, label->enemyLoadIndex, place, waves_->Correct(*label, phase_, Kills())});
    waves_->Take();
    ++arrived_;
  }
  for (auto& arrival : arrivals_) {
    arrival.delay -= GameSystem::GetGameDeltaSecond();
    if (arrival.delay > 0) continue;
    // Only a collection that has grown shows that an enemy was made. If it hasn't, he goes into
    // missing_, so that the phase can still end.
    const auto before = enemies.entityCollection.GetAll().size();
    enemies.Increase(arrival.setting, arrival.place, DegreesToPlayer(arrival.place), &arrival.correction);
    missing_ += enemies.entityCollection.GetAll().size() == before;
  }
  // Removed only after the loop, since erasing within it would upset the iteration.
  std::erase_if(arrivals_, [](auto& arrival) { return arrival.delay <= 0; });
}

void SurvivalRun::OnFrame() {
  if (!hasBegun_) return;
  const int kills = Kills();
  const std::array now{phase_, kills, std::max(waves_->Kills(phase_) - kills, 0), points.PointsWithStock()};
  if (!ChangeTo(shown_, now)) return;
  if (BattleUI* ui = GameSystem::battleUI) ui->ShowSurvival(now[0], now[1], now[2], now[3]);
}

// The player's character outlives the battle, even if nobody knows it any more.
void SurvivalRun::OnRemoved() {
  // points is part of this run, so the collector would otherwise point to memory that is gone.
  if (player_) player_->ActBattle.SSPCollector = nullptr;
}
