/*
 * Looks up wear by its place in a content list, not by a character's own data. One macro writes
 * the getters that come in two genders: each picks the male or the female list and hands it to
 * GetCommonAssign. Weapons have no list of wear, so GetWeaponAssign builds its entry on the spot
 * from the table of weapon models.
 */
#include "character/player_assign_accessor_simple.hpp"

#include "content/asset_bundle_database.hpp"

using Contents::ModelAssignID;
using namespace Contents::ModelAssign::Database;

namespace PlayerAssignAccessorSimple {
Wear GetCommonAssign(int place, ModelAssignID list) { return GetInformationByIndex_Costume_Wear(place, list); }

// The name of the part is pasted into both the function's name and the two list names, so a new
// part needs a Male and a Female list in ModelAssignID.
#define BY_GENDER(Part)                                                                                              \
  Wear Get##Part##Assign(Gender gender, int place) {                                                                 \
    return GetCommonAssign(place, gender == Gender::Male ? ModelAssignID::Part##Male : ModelAssignID::Part##Female); \
  }
BY_GENDER(Costume)
BY_GENDER(Arm)
BY_GENDER(Leg)
BY_GENDER(Basewear)
BY_GENDER(Outerwear)
BY_GENDER(Innerwear)
#undef BY_GENDER

Ref<const Contents::ModelAssign::Face::Information> GetFaceAssign(int place) {
  return GetInformationByIndex_Face_Face(place);
}
Wear GetHairAssign(int place) { return GetInformationByIndex_Costume_Hair(place); }
Wear GetAccessoryAssign(int place) { return GetInformationByIndex_Costume_Accessory(place); }

// Weapons are listed with their models only.
Wear GetWeaponAssign(Definition::WeaponType type, int place) {
  using namespace Contents::AssetBundle;
  const auto table = Get<PlayerModel_Weapon::Format>(Contents::AssetBundleID::PlayerModel_Weapon);
  const auto* weapons = table ? ElementAt(table->Weapons, type) : nullptr;
  if (!weapons || weapons->Information.empty() || place < 0) return nullptr;
  // The remainder makes the list go round: with 5 rows, place 7 gives row 2. An empty list would
  // divide by zero and a negative place would turn into a huge one, hence the test above.
  const auto& row = weapons->Information[static_cast<std::size_t>(place) % weapons->Information.size()];
  auto weapon = New<Contents::ModelAssign::Costume::Information>();
  weapon->Assign = static_cast<int>(row.Number);
  weapon->ModelFolderName = weapon->TextureFolderName = {weapon->Assign};
  return weapon;
}
}  // namespace PlayerAssignAccessorSimple
