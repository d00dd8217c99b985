#pragma once
#include <string>

#include "engine/task.hpp"
#include "model/item/equipment.hpp"

// The player's favourite palettes: ten slots with names, of which some are empty. A palette stays as it was saved, even
// if the player has lost some of it. This device keeps all of them, and so does the server, but for all child chips
// below the first of each chip.
namespace MySets {
constexpr int Count = 10;

int Selected();  // the one that was looked at last
void Select(int slot);

Parameter::Item::EquipmentPalette At(int slot);
void Put(int slot, Parameter::Item::EquipmentPalette palette);

std::string NameOf(int slot);
std::string DefaultNameOf(int slot);
void Rename(int slot, const std::string& name);

// Saves the changes and tells the server, if there are any. What it refuses stays on this device, and is sent again the
// next time.
Task CoSave();
}  // namespace MySets
