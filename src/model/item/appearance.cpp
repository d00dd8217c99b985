/*
 * Sorts selection numbers into item types, genders and races by integer division, which leaves
 * their leading digits. Body, arm and leg share one test for cast parts, and the body falls back
 * to costumes and outer wear. The fake race and gender functions read the same numbers on their
 * own, so a new number range has to be entered in both halves.
 */
#include "model/item/appearance.hpp"

using Definition::Gender;
using Definition::Race;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Tarvex::Common::O::Character::SexType;

namespace {

constexpr uint16_t indexOfLooks = 9999;

Parameter::Item::MasterNO Look(KindID kind, TypeID type) { return {kind, type, {}, indexOfLooks}; }

// 40001 / 10000 is 4 and gives the male type, 50002 gives 5 and the female one. Six-digit numbers
// work alike: 300000 gives 30, male, and 400000 gives 40, female.
std::optional<Parameter::Item::MasterNO> CastPart(int assign, TypeID male, TypeID female) {
  switch (assign / 10000) {
    case 4:
    case 30: return Look(KindID::Parts, male);
    case 5:
    case 40: return Look(KindID::Parts, female);
    default: return std::nullopt;
  }
}

}  // namespace

namespace ItemSerializer {

Parameter::Item::MasterNO MasterNO::BodyAssignToMasterNO(int assign, bool isCast, SexType sexType) {
  using enum TypeID;
  auto part = CastPart(assign, PartsBody1, PartsBody2);
  if (part && isCast) return *part;
  // Somebody who is no cast gets a costume of the same gender in place of the parts.
  if (part) return Look(KindID::Costume, part->Type == PartsBody1 ? Costume1 : Costume2);
  switch (assign / 10000) {
    case 0: return Look(KindID::Costume, Costume1);
    case 1: return Look(KindID::Costume, Costume2);
    case 2:
    case 10:
    case 11: return Look(KindID::Costume, Outer1);
    case 3:
    case 20:
    case 21: return Look(KindID::Costume, Outer2);
    default: return Look(KindID::Costume, sexType == SexType::Male && !isCast ? Costume1 : Costume2);
  }
}

std::optional<Parameter::Item::MasterNO> MasterNO::ArmAssignToMasterNO(int assign) {
  return CastPart(assign, TypeID::PartsArm1, TypeID::PartsArm2);
}
std::optional<Parameter::Item::MasterNO> MasterNO::LegAssignToMasterNO(int assign) {
  return CastPart(assign, TypeID::PartsLeg1, TypeID::PartsLeg2);
}

}  // namespace ItemSerializer

namespace PlayerSerializer {

Gender PlayerInformation::GetFakeGender(int assignNo) {
  // The parity turns round with the length of the number. With up to five digits an odd
  // ten-thousands digit is female: 50002 has 5. With six, an even first digit is: 400000 has 4,
  // while 300000 has 3 and is male.
  const bool isFemale = assignNo <= 99999 ? assignNo / 10000 % 2 != 0 : assignNo / 100000 % 2 == 0;
  return isFemale ? Gender::Female : Gender::Male;
}

Race PlayerInformation::GetFakeRace(int assignNo, Race realRace) {
  if ((assignNo >= 40000 && assignNo <= 99999) || (assignNo >= 300000 && assignNo <= 499999)) return Race::Cast;
  // A cast in anything but cast parts passes for a human; other races keep their own.
  return realRace == Race::Cast ? Race::Human : realRace;
}

Race PlayerInformation::GetFakeRaceByFace(int assignNo, Race realRace) {
  if (assignNo > 99999) return realRace;
  switch (assignNo / 10000) {
    case 2:
    case 3: return Race::Zodedi;
    case 4:
    case 5: return Race::Cast;
    // Here the thousands digit decides: 15000 gives 5 and so Riviru, 12000 gives 2 and so Human.
    default: return assignNo / 1000 % 10 == 5 ? Race::Riviru : Race::Human;
  }
}

int PlayerInformation::GetCastPartsAssign(int assignNo, Race fakeRace, Gender fakeGender) {
  if (assignNo != 0 || fakeRace != Race::Cast) return assignNo;
  // Both numbers lie in the range that CastPart and GetFakeRace take for cast parts.
  return fakeGender == Gender::Female ? 50002 : 40001;
}

}  // namespace PlayerSerializer
