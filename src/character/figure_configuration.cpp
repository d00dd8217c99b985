/*
 * Answers for which gender and race a figure's assigned parts were made, and whether its face
 * shows, mostly by passing the numbers of those parts to converters.
 */
#include "character/figure_configuration.hpp"

#include "character/player_information_converter.hpp"
#include "model/item/appearance.hpp"

using namespace PlayerSerializer::PlayerInformation;
using Definition::Gender;
using Definition::Race;

Gender FigureConfiguration::FakeGender() const {
  // In layered wear the base wear decides, so from an AssignIdBody of 20000 up to 39999; otherwise
  // the body part does.
  return GetFakeGender((IsLayering() ? BasewearAssign : BodyAssign).AssignNo);
}

Gender FigureConfiguration::FakeGenderFace() const { return GetFakeGender(FaceAssign.AssignNo); }

Race FigureConfiguration::FakeRace() const { return GetFakeRace(BodyAssign.AssignNo, Race); }

Race FigureConfiguration::FakeRaceFace() const { return GetFakeRaceByFace(FaceAssign.AssignNo, Race); }

bool FigureConfiguration::IsFaceHidden() const {
  if ((SuitFlag && CosplayFlag) || !isFace) return true;
  // Hair that masks the face spares a robot face, unless the figure moves like a cast.
  return HairMaskType && (!IsRobotFace() || IsCastStructure);
}

bool FigureConfiguration::IsRobotFace() const {
  return PlayerInformationConverter::IsRobotFace(Race, RealGender, FaceAssign.ID_Model);
}

bool FigureConfiguration::IsHiddenFace() const {
  return PlayerInformationConverter::IsHiddenFaceForModelID(Race, RealGender, FaceAssign.ID_Model);
}
