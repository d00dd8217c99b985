/*
 * Gives tests an armed player, an input to steer it and enemies to face, and moves the battle on
 * frame by frame. Requests made through `input` are answered when Frames runs, which Until and
 * Reaches do for as long as they wait. Chips need an order: Equip, then changes to the returned
 * chip, then StartChips, then TapChip. Blows are made by Blow and handed to the fighter directly,
 * so no enemy has to attack.
 */
#pragma once
#include "battle/actor/actor_input.hpp"
#include "battle/actor/actor_sequence.hpp"
#include "battle/chips/chip_function.hpp"
#include "enemies/enemy_act_parts.hpp"
#include "model/item/chip.hpp"
#include "state/global_player.hpp"
#include "support/battlefield.hpp"

using ActID = ActorPartial::ActID;
using Direct = UIFlick::FlickDirectID;
using ActorInput::Inputter;
using Definition::FunctionID;
using Definition::SpAttackID;
using Definition::Item::ChipSlot;

// The player's character with a sword, and enemies that stand still. Its chips work once StartChips has been called.
struct FighterTest : testing::Test, Battlefield {
  using Chip = Parameter::Item::Chip::BaseData;

  EntityPlayer& character = *player->Get<EntityPlayer>();
  PlayerActBattle& fighter = Arm();
  ActorInput::Input input{Actor::ID::Player};

  explicit FighterTest(void (*addContent)(Content&) = nullptr) : Battlefield(addContent) {}
  // These switches are static and would outlive the test, changing the CP of the next one.
  ~FighterTest() override { ActorControlPanel::AutoRecoverCP = ActorControlPanel::ChargeFriendAssistGauge = false; }

  // An active chip in a slot, whose ability costs nothing. Tests write into it before StartChips.
  Ref<Chip> Equip(ChipSlot slot, Parameter::Item::Chip::Static rules) {
    auto chip = MakeChip(rules);
    chip->Dynamic.AbilityGroupID = static_cast<int>(chip->ItemNO);
    Global::player->Equipment->Palette[0].Chip[static_cast<std::size_t>(slot)] = {.Enable = true,
                                                                                  .ItemNO = chip->ItemNO};
    return chip;
  }
  Ref<Chip> MakeChip(Parameter::Item::Chip::Static rules) {
    auto chip = New<Chip>();
    chip->Index = 1;
    // Counts up from 1, so each chip of a test has its own number, by which the palette finds it
    // in the inventory.
    chip->ItemNO = ++chips_;
    chip->Static = rules;
    if (rules.EndTiming == Definition::EndTimingID::Dummy) chip->Static.EndTiming = Definition::EndTimingID::Instancy;
    chip->Dynamic.AbilityType = 1;
    chip->Dynamic.LimitWeapon.fill(true);
    chip->Dynamic.LimitWeaponUnarmed = true;
    Global::player->Equipment->Inventory->Item.Set(chip);
    return chip;
  }
  void StartChips() { ChipFunction::StartChipControl(*manager); }
  void TapChip(ChipSlot slot) {
    input.RequestTapChipIcon(Inputter::Player, slot);
    Frames(1);
  }

  void Frames(int count) {
    for (int i = 0; i < count; ++i) {
      // The engine moves first, then chip abilities, then the late update of the game system, so
      // the later two see what this frame has brought.
      engine.Frame(1 / 60.0f);
      ChipFunction::UpdateAbilityFunction();
      GameSystem::LateUpdate();
    }
  }
  // Frames until it happens; -1 when it takes more than ten seconds.
  template <class Test>
  int Until(Test test) {
    // Asks before each frame, so it returns 0 without any time passing if the condition already
    // holds. Otherwise the result is the number of frames that passed.
    for (int i = 0; i < 600; ++i, Frames(1))
      if (test()) return i;
    return -1;
  }
  bool Reaches(ActID action) {
    return Until([&] { return fighter.GetActID() == action; }) >= 0;
  }
  EnemyAct& Target(Vec3 place) {
    EnemyAct& enemy = Add(1534, place);
    enemy.SetStop(true);
    Frames(2);
    return enemy;
  }
  // That can be hit beside its body.
  static void AddParts(EnemyAct& enemy, int count) {
    for (int i = 0; i < count; ++i) {
      SceneObject* place = SceneObject::New("part", enemy.object);
      // Side by side at a height of 1: a count of 3 gives x = -1, 0 and 1.
      place->localPosition = {static_cast<float>(i) - 1, 1, 0};
      place->Add<EnemyActParts>()->InitParts(enemy, 0.5f);
    }
  }
  void Tap() { input.RequestTap(Inputter::Player); }

  BattleUtility::AttackerParam Blow(uint32_t number, int power = 50) {
    BattleUtility::AttackerParam blow;
    // The fighter ignores a blow whose ID has already hit it, so a new number is needed for each
    // blow that should hurt. Numbers must stay below 2^24, or they run into the upper byte.
    blow.m_AtkID = (10u << 24) + number;
    const auto strength = static_cast<float>(power);
    // The weapon's least and greatest values are the same, which leaves no spread between them.
    blow.m_Base = blow.m_WepMin = blow.m_WepMax = {strength, strength, strength};
    blow.m_AttackerPos = {0, 0, 5};
    return blow;
  }

 private:
  int chips_ = 0;
};
