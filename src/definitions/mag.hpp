#pragma once

// The designers' numbers for mags, for tools that read their tables: the game goes by the tables themselves.
namespace Definition::Mag {
enum class PossessionType { PossessionMin, PossessionMax = 20 };

enum class MagLevel { Initial, Evolution1 = 30, Evolution2 = 100 };

enum class AoutActionType {
  None = -1,
  Attack,
  Blow,
  Upper,
  NormalBullet,
  ExplodingBullet,
  ThroughBullet,
  Foie,
  Barter,
  Zonde,
  Zan,
  Grantz,
  Megido
};

enum class PhotonBlastType { Herikusu, Ajax, Ketosu, Julius, TroyP, Max, Dummy4 = 0 };

enum class PhotonBlastIndex { Ploy, Imera, Nifuta, Max };

enum class TriggerActionIndex { Slot1, Slot2, Slot3, Slot4, Slot5, Slot6, Slot7, Slot8, Max };

enum class EvolutionDeviceIndex { MagResetDevice = 8 };

enum class Parameter { Strike, FireArm, Technic, Skill, Defense, Reflexes, Mental, Max };

enum class SuperAutoActionType { None, Basher, VulcanCannon, TechCharger, Reflector };
}  // namespace Definition::Mag
