/*
 * Applies the record macros to the types of the asset bundle catalogue, whose columns are declared
 * by FIELDS in the header. Structs written out for one table are named in the first list, and each
 * struct template has a RECORDS line of its own that covers all its uses. KINDS names Base::Array
 * and types derived from it, and GROUP_KINDS takes the kinds of the whole group.
 */
#include "content/records/asset_bundle.hpp"

#include "content/records/group_kinds.hpp"

using namespace Contents::AssetBundle;

// Aliases of templates don't belong in this list: Enemy::Format is Table<Enemy::Information>, so
// the line for Table covers it, while Enemy::Information is a struct of its own and has to be
// named. SE_Weapon::Weapons stands here because it is not a RowList like the lists of the weapon
// models. It has no base either, which keeps it out of KINDS below.
RECORDS(Enemy::Information, Map::Information, Voice_Gearmaid::Information, Voice_System::Information,
        Effect_Battle::Information, Effect_StoryEvent::Information, Illust_CharaMakeCharaImage::Information,
        Illust_CutinEnemyGearmaid::Information, BattleUI_EnemyNameplate::Information, SE_Weapon::Weapons,
        PlayerModel_Skeleton::Information, PlayerModel_Skeleton::Format, PlayerModel_Face::Information,
        PlayerAction_Default::Information, PlayerAction_Default::Format, PlayerAction_VessaClass::Information,
        PlayerAction_Weapon::Information, PlayerAnimation_Custom::Information, PlayerAnimation_Custom::Search,
        PlayerAnimation_Custom::Format, PlayerTexture_LayeringFace::Texture, PlayerTexture_LayeringFace::Format,
        PlayerTexture_Common::Information, PlayerTexture_Common::Texture, PlayerTexture_Common::Format)

template <TypeID K>
RECORDS(PlainRow<K>)
template <TypeID K>
RECORDS(TextureRow<K>)
template <class R>
RECORDS(Table<R>)
template <class R>
RECORDS(RowList<R>)
template <class List>
RECORDS(GenderTable<List>)
template <class List>
RECORDS(WeaponTable<List>)
template <class List>
RECORDS(RaceLists<List>)
template <class Lists>
RECORDS(RaceTable<Lists>)
template <class R>
RECORDS(ActionTable<R>)
template <class R>
RECORDS(AssignTexture<R>)
template <class R>
RECORDS(FaceTexture<R>)
template <class R>
RECORDS(BareTexture<R>)
template <class T>
RECORDS(TextureList<T>)
template <class T>
RECORDS(TextureTable<T>)
KINDS(Base::Array, PlayerModel_Costume::Gender, PlayerModel_Basewear::Gender, PlayerModel_Outerwear::Gender,
      PlayerModel_Body::Gender, PlayerModel_Arm::Gender, PlayerModel_Leg::Gender, PlayerModel_Face::Race,
      PlayerModel_Face::Gender, PlayerModel_Weapon::Weapons, PlayerModel_WeaponBase::Weapons,
      PlayerTexture_Costume::Gender, PlayerTexture_Costume::Texture, PlayerTexture_Basewear::Gender,
      PlayerTexture_Basewear::Texture, PlayerTexture_Outerwear::Gender, PlayerTexture_Outerwear::Texture,
      PlayerTexture_Innerwear::Gender, PlayerTexture_Innerwear::Texture, PlayerTexture_Body::Gender,
      PlayerTexture_Body::Texture, PlayerTexture_Arm::Gender, PlayerTexture_Arm::Texture, PlayerTexture_Leg::Gender,
      PlayerTexture_Leg::Texture, PlayerTexture_Face::Race, PlayerTexture_Face::Gender, PlayerTexture_Face::Texture,
      PlayerTexture_LayeringFace::Gender, PlayerTexture_Eye::Race, PlayerTexture_Eye::Gender,
      PlayerTexture_Eye::Texture, PlayerAnimation_Custom::Search)
GROUP_KINDS(ASSET_BUNDLE_KINDS)
