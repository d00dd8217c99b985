#pragma once
#include <array>

#include "state/global_mag.hpp"
#include "ui/item_ui_parameter.hpp"

// What can be given to mags, and what comes of it.
namespace MagFood {
// The skills of a mag, numbered as the server does.
struct Skill {
  const char* name;  // key of its text
  int32_t Parameter::Mag::Amass::*level;
  int32_t Parameter::Mag::Amass::*exp;
};
inline constexpr int Skills = 7;
extern const Skill SkillTable[Skills];

std::vector<Ref<ItemUIParameter>> Gather(bool isDevices);  // from the pack, each to be chosen once

bool IsLevelDown(const Parameter::Item::CommonData& item);  // lowers a skill that the player chooses
bool IsFoodDevice(const Parameter::Item::CommonData& item);

// The experience that an item would bring, by skill. Nothing when the content tells nothing.
std::array<int, Skills> Preview(const Parameter::Item::CommonData& item, const GlobalMag::Mag& mag);

int Percent(const Parameter::Mag::Amass& amass);  // of its energy
std::string TellChanges(const GlobalMag::Mag& before, const GlobalMag::Mag& now);
}  // namespace MagFood
