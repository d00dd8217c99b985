/*
 * Item kinds for a sale setting; None is -1, so Weapon is 0 and Max is 3.
 */
#pragma once

namespace Definition::AutoSale {
enum class SettingType : int { None = -1, Weapon, Unit, Chip, Max };
}
