#pragma once
#include <array>
#include <memory>

#include "battle/meta_ai.hpp"
#include "enemies/cargo.hpp"
#include "scenes/quest/survival/enemy_waves.hpp"
#include "scenes/quest/survival/support_points.hpp"

class EntityPlayer;

// The course of a survival battle. Enemies come in phases without an end, and shock waves hurt the player more and
// more. Between the phases the player buys what helps. The save file remembers the last phase until the server knows
// how the battle has ended: one that was interrupted goes on there.
class SurvivalRun : public Component {
 public:
  using Product = Parameter::Quest::Survival::StoreSkill;
  static constexpr int SecondHalf = 4;  // from this phase on the music is another

  SupportPoints points;

  Task CoLoad();  // the cargos, at which the enemies arrive
  void CreateEnemies();
  void PlaceEnemies();
  void Begin(Battle::MetaAI& ai);  // when the player can be strengthened

  int Phase() const { return phase_; }  // that is fought or has just been; 0 at first
  bool HasBegun() const { return hasBegun_; }
  bool IsPhaseOver() const { return !hasBegun_ || Kills() >= waves_->Kills(phase_); }
  void NextPhase();

  // The shop offers three products at a time, others after each purchase. Each costs a tenth more than the last one.
  std::array<const Product*, 3> Offers() const;
  int Price() const;
  void Buy(const Product& product);
  const std::vector<int>& Bought() const { return bought_; }  // by number
  static const Product* FindProduct(int number);
  // What works once or for a while does nothing for a battle that goes on later.
  static bool IsLasting(int number);

  void Save() const;
  void End() const;  // tells the quest how far the player has come, and the save file

  void OnFrame() override;
  void OnRemoved() override;

 private:
  struct Arrival {
    float delay = 0;
    int setting = 0;
    Vec3 place;
    EnemyUtility::CorrectionParameter correction;
  };
  struct Worker : Battle::MetaAI::Worker {
    explicit Worker(SurvivalRun& run) : run(run) {}
    void Update() override {
      if (run.hasBegun_) {
        run.Hurt();
        run.Reinforce();
      }
    }
    SurvivalRun& run;
  };

  int Kills() const;
  void Restore();
  void Hurt();
  void Reinforce();
  bool HasRoomFor(const EnemyWaves::Label& label) const;

  Handle<EntityPlayer> player_;  // whose acts bring points
  std::unique_ptr<EnemyWaves> waves_;
  std::vector<Handle<Cargo>> cargos_;
  std::vector<Arrival> arrivals_;
  std::size_t arrived_ = 0;  // where the next one comes

  bool hasBegun_ = false;
  int phase_ = 0, earlierKills_ = 0;
  int missing_ = 0;  // who could not be made counts as killed
  std::vector<int> bought_;
  int purchases_ = 0;  // raise the price

  int damage_ = 0;  // of the next shock wave
  double seconds_ = 0;
  int damageSteps_ = 0, shockWaves_ = 0;
  bool isCharging_ = false;
  std::array<int, 4> shown_{};
};
