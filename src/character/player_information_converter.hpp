#pragma once
#include "definitions/player_converter_data.hpp"

struct CharacterSettingRoot;
struct FigureConfiguration;
namespace Parameter::Player {
struct Avatar;
struct Equipment;
}  // namespace Parameter::Player

// From what is known of a character to what its figure is made from. There is always something to show: a part whose
// files the catalogue doesn't have is replaced by a dummy, and reported to the developers.
namespace PlayerInformationConverter {
PlayerConverterData CreateImportData(const Parameter::Player::Avatar& avatar,
                                     const Parameter::Player::Equipment& equipment, Definition::CharacterType type);

// The settings say what the worn parts ask of the figure; without them it wears everything as it is. Friends may be
// shown in a plain costume, with isDefault.
FigureConfiguration InformationToConfiguration(const PlayerConverterData& data, const CharacterSettingRoot* settings,
                                               bool isDefault = false);

// Something would have to be downloaded, or is missing: a friend is shown in a plain costume then.
bool IsDefault(const FigureConfiguration& look);

// Heads of casts: men may have a human face, women one without skin.
bool IsHumanFace4CastMale(int face);
bool IsRobotFace(Definition::Race race, Definition::Gender gender, int face);
bool IsHiddenFaceForModelID(Definition::Race race, Definition::Gender gender, int face);

// Take the place of what can't be shown.
void UseDummyBody(FigureConfiguration& look);
void UseDummyArm(FigureConfiguration& look);
void UseDummyLeg(FigureConfiguration& look);
void UseDummyFace(FigureConfiguration& look);
void UseDummyHair(FigureConfiguration& look);
}  // namespace PlayerInformationConverter
