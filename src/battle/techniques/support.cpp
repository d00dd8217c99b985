// Techniques that help the player's character, whoever casts them.
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "battle/techniques/attack.hpp"
#include "definitions/global.hpp"
#include "state/global_quest_player.hpp"

namespace {
using ActorPartial::Buff::Timed;

// The course that these techniques share. Begin shows the effects and calls Help once; Step calls
// HelpAgain in its first run and then every 60 frames. A subclass puts what is done once into Help
// and what is repeated into HelpAgain. The wave count is 0, as there is nobody to strike.
struct Support : Attack {
  Support(std::string_view name, ID kind, float frames) : Attack({.count = 0, .life = frames}), name(name), kind(kind) {
    origin = Origin::Feet;
  }

  void Begin() override {
    OneShot(name + "_Body", Caster());
    OneShot(name + "_Ground", &caster->entityAdapter.Transform());
    sound = Play(LaunchSound(name));
    // Set before info goes to the ghost gauge. The gauge hears of it only when the player casts,
    // while the help goes to the player whoever casts.
    info.SpecificID = kind;
    if (caster->selector.actorID == Actor::ID::Player) Global::questPlayer->AddGhostGaugePoint_PlayerSpAttack(info);
    if (PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player)) Help(*player);
  }
  void Step(float frames) override {
    // The wait starts at 0, so the first step helps at once. Resta's 90 frames leave room for a
    // second help 60 frames later, Shifta's 30 do not.
    wait -= frames;
    if (wait > 0) return;
    wait = 60;
    if (PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player)) HelpAgain(*player);
    PlayOnce("Hit_" + name);
  }
  virtual void Help(PlayerActBattle& /*player*/) {}
  virtual void HelpAgain(PlayerActBattle& /*player*/) {}  // at once, and after a while

  // From the technique's table and the chip.
  float Power() const {
    return GameSystem::playerData.GetPlayerBasicAttackPower(
        caster->battleParameter.m_AtkParam, chip, info.SpAttackID, info.FunctionID, info.WeaponType,
        caster->config.ReferenceChildChip, caster->config.IsChipCompanion);
  }
  // The ghost's help lasts for a time of its own, everybody else's as long as the chip's ability.
  void Raise(float& ratio, Definition::Item::ChipSlot& from, float& ghostsRatio, Timed& ghosts) const {
    const float power = Power();
    // The power replaces the old ratio, so repeated casts do not add up. In the ghost's case the
    // ordinary ratio and its chip stay untouched, and a time of 0 or less changes nothing at all.
    if (!caster->config.ReferenceChildChip) {
      ratio = power;
      from = ChipFunction::IsChipActivated(chip) ? chip : Definition::Item::ChipSlot::None;
    } else if (const float seconds = GameSystem::playerData.GetSupportTechnicEffectTime(chip); seconds > 0) {
      ghosts.Start(seconds, power);
      ghostsRatio = power;
    }
  }

  std::string name;
  ID kind;
  float wait = 0;  // frames
  Running sound;
};

// Gives Raise two separate places in the player's attack parameters, so that the ghost's help and
// the ordinary one do not overwrite each other.
struct Shifta : Support {
  Shifta() : Support("Shifta", ID::Shifta, 30) {}
  void Help(PlayerActBattle& player) override {
    auto& buffs = player.battleParameter.buffs;
    auto& attacker = player.battleParameter.m_AtkParam;
    Raise(attacker.m_SupportRatio, buffs.shifta, attacker.m_GhostAssistSupportRatio, buffs.ghostAssistShifta);
  }
};

struct Deband : Support {
  Deband() : Support("Deband", ID::Deband, 30) {}
  void Help(PlayerActBattle& player) override {
    auto& buffs = player.battleParameter.buffs;
    auto& receiver = player.battleParameter.m_RcvParam;
    Raise(receiver.m_SupportRatio, buffs.deband, receiver.m_GhostAssistSupportRatio, buffs.ghostAssistDeband);
  }
};

struct Resta : Support {
  Resta() : Support("Resta", ID::Resta, 90) {}
  // Worked out once at the start; every later HelpAgain heals by this same ratio.
  void Help(PlayerActBattle&) override { ratio = Power(); }
  void HelpAgain(PlayerActBattle& player) override {
    if (Global::questPlayer->GetCurrentHP() <= 0) return;  // only a revival helps the fallen
    if (ChipFunction::IsFunctionRecoverHP()) ChipFunction::NotifyRecoverHP();
    player.ActivateRecoverHP(ratio, 0.2f);
  }
  float ratio = 0;  // of all HP
};

// Clears the ailments once, at the start. HelpAgain stays empty, so the steps add just the sound.
struct Anti : Support {
  Anti() : Support("Anti", ID::Anti, 90) {}
  void Help(PlayerActBattle& player) override { player.statusAilment.ResetAbnormalStatus(); }
};

}  // namespace

TECHNIQUE(TEC_Shifta, Shifta)
TECHNIQUE(TEC_Deband, Deband)
TECHNIQUE(TEC_Resta, Resta)
TECHNIQUE(TEC_Anti, Anti)
