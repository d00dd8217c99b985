#include "character/figure_configuration.hpp"

#include <algorithm>

#include "character/player_information_converter.hpp"
#include "model/item/appearance.hpp"

using namespace PlayerSerializer::PlayerInformation;
using Definition::Gender;
using Definition::Race;
using Definition::VessaClass;

Gender FigureConfiguration::FakeGender() const {
  return GetFakeGender((IsLayering() ? BasewearAssign : BodyAssign).AssignNo);
}

Gender FigureConfiguration::FakeGenderFace() const { return GetFakeGender(FaceAssign.AssignNo); }

Race FigureConfiguration::FakeRace() const { return GetFakeRace(BodyAssign.AssignNo, Race); }

Race FigureConfiguration::FakeRaceFace() const { return GetFakeRaceByFace(FaceAssign.AssignNo, Race); }

VessaClass FigureConfiguration::VessaClass() const {
  using enum ::Definition::VessaClass;
  constexpr ::Definition::VessaClass classes[]{Hunter,  Hunter, Hunter, Hunter,  Hunter, Fighter,
                                               Fighter, Ranger, Ranger, Gunner,  Force,  Force,
                                               Techter, Braver, Braver, Bouncer, Bouncer};
  const int weapon = static_cast<int>(WeaponType);
  return weapon >= 0 && weapon < std::ssize(classes) ? classes[weapon] : Hunter;
}

float FigureConfiguration::GetHeightRatio() const {
  return std::clamp((static_cast<float>(Figure[0].X) + 127) / 254, 0.0f, 1.0f);
}

bool FigureConfiguration::IsFaceHidden() const {
  if ((SuitFlag && CosplayFlag) || !isFace) return true;
  return HairMaskType && (!IsRobotFace() || IsCastStructure);
}

bool FigureConfiguration::IsRobotFace() const {
  return PlayerInformationConverter::IsRobotFace(Race, RealGender, FaceAssign.ID_Model);
}

bool FigureConfiguration::IsHiddenFace() const {
  return PlayerInformationConverter::IsHiddenFaceForModelID(Race, RealGender, FaceAssign.ID_Model);
}
