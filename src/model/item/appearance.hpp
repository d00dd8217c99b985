#pragma once
#include <optional>

#include "definitions/character.hpp"
#include "model/item/master_no.hpp"
#include "net/messages/character.hpp"

// How characters look is stored as selection numbers. Their ten-thousands tell what they belong to: costumes, wear or
// the parts of a cast, for men or for women, of this game or of the later one. Whoever wears a costume or parts passes
// for the race and gender that they were made for.
namespace ItemSerializer::MasterNO {

// The items that stand for the chosen looks. None for an arm or leg that is no cast part.
Parameter::Item::MasterNO BodyAssignToMasterNO(int assign, bool isCast, Tarvex::Common::O::Character::SexType sexType);
std::optional<Parameter::Item::MasterNO> ArmAssignToMasterNO(int assign);
std::optional<Parameter::Item::MasterNO> LegAssignToMasterNO(int assign);

}  // namespace ItemSerializer::MasterNO

namespace PlayerSerializer::PlayerInformation {

Definition::Gender GetFakeGender(int assignNo);
Definition::Race GetFakeRace(int assignNo, Definition::Race realRace);
Definition::Race GetFakeRaceByFace(int assignNo, Definition::Race realRace);
// A cast always has arms and legs: those that stand for none, when none is chosen.
int GetCastPartsAssign(int assignNo, Definition::Race fakeRace, Definition::Gender fakeGender);

}  // namespace PlayerSerializer::PlayerInformation
