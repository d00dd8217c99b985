#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Character {

// The class numbers of every message. ItemGauge stands for the item gauge among the linkage experience settings.
enum class ClassType : uint8_t {
  Hunter,
  Ranger,
  Force,
  Fighter,
  Gunner,
  Techtor,
  Braver,
  Bouncer,
  Job08,
  Summoner,
  Job10,
  Hero,
  Phantom,
  Etoile,
  Luster,
  MAX,
  ItemGauge = 99
};

enum class RaceType : uint8_t { Human, Riviru, Cast, Zodedi };
enum class SexType : uint8_t { Male, Female };
enum class CharaType : uint8_t { IsMain, IsMobile };
enum class MobilePlayed : uint8_t { UnPlayed, Played };
enum class Sended : uint8_t { UnSend, Sended };
enum class BodyBaseType : uint8_t { Thin, Medium, Fat };
enum class MotionType : uint8_t { Normal, Hobber_Bit = 2, Hobber = 50 };
enum class DeleteRequest : uint8_t { None, UnderDeletion };
enum class ColorChangeType : int32_t { None, Human, Zodedi, Cast };

struct CharaColor {
  uint16_t a = 0;  // carried only, never used
  uint16_t r = 0;  // X on the colour picker
  uint16_t g = 0;  // Y on the colour picker
  uint16_t b = 0;  // Z on the colour picker
  FIELDS(CharaColor, NoBase, a, r, g, b)
};

// The three sliders of one part of the body.
struct CharaFigure {
  int16_t x = 0, y = 0, z = 0;
  FIELDS(CharaFigure, NoBase, x, y, z)
};

// Who a character is and what it looks like. Parts are chosen by assignment number.
struct CharaBasicInfo {
  uint32_t charano = 0;
  std::string charaname;
  ClassType classType{};
  int16_t level = 0;
  RaceType racetype{};
  SexType sextype{};
  uint16_t muscle = 0;
  CharaType ismobile{};  // made in this app or in the sibling game
  MobilePlayed mobileplayflag{};
  Sended sended{};  // came over from the sibling game
  BodyBaseType bodybase{};
  uint16_t height = 0;
  MotionType motion{};
  DeleteRequest deleteRequest{};
  CharaColor color_costume;
  CharaColor color_main;
  CharaColor color_sub1, color_sub2, color_sub3;
  CharaColor color_eye;
  CharaColor color_hair;
  int32_t selecttype_mainparts = 0;  // costume, or the body part of a cast
  int32_t selecttype_bodypaint1 = 0, selecttype_bodypaint2 = 0;
  int32_t selecttype_eye = 0;
  int32_t selecttype_eyebrow = 0;
  int32_t selecttype_eyelash = 0;
  int32_t selecttype_face = 0;
  int32_t selecttype_facepaint1 = 0, selecttype_facepaint2 = 0;
  int32_t selecttype_hair = 0;
  int32_t selecttype_acccessory1 = 0, selecttype_acccessory2 = 0, selecttype_acccessory3 = 0;
  int32_t selecttype_facepaint3 = 0;
  int32_t selecttype_leg = 0;  // casts only
  int32_t selecttype_arm = 0;  // casts only
  int32_t selecttype_basewear = 0;
  int32_t selecttype_innerwear = 0;
  int32_t selecttype_bodypaint3 = 0;
  uint8_t priority_inner = 0;
  uint8_t priority_bodypaint1 = 0, priority_bodypaint3 = 0;
  CharaFigure figure_body;
  CharaFigure figure_arm;
  CharaFigure figure_leg;
  CharaFigure figure_breasts;
  CharaFigure figure_face;
  CharaFigure figure_faceparts;
  CharaFigure figure_eye;
  CharaFigure figure_nose1, figure_nose2;
  CharaFigure figure_lip;
  CharaFigure figure_ear;
  CharaFigure figure_castbody;
  CharaFigure figure_castarm;
  CharaFigure figure_castbreasts;
  CharaFigure figure_casthead;
  CharaFigure figure_accessory_offset;
  CharaFigure figure_head;
  CharaFigure figure_hip;
  CharaFigure figure_castleg;
  CharaFigure figure_casthip;
  CharaFigure figure_accessory_size;
  CharaFigure figure_accessory_rot;
  CharaColor color_shell;  // colour of layered wear
  ColorChangeType color_change_type{};
  uint16_t eyebrow_rate = 0;
  CharaColor color_eyebrow;
  CharaColor color_eyelash;
  CharaColor color_skin;
  CharaColor color_skin2;
  CharaColor color_costume2;
  CharaColor color_shell2;
  CharaColor color_inner;
  CharaColor color_inner2;
  CharaColor color_eye2;
  CharaColor color_hair2;
  uint8_t ref_color_type = 0;
  int32_t shipTransfer = 0;  // above 0: moved to another ship in the sibling game

  // Assignment numbers come in bands of 10,000: parts for men, then for women, first ordinary ones, then layered wear,
  // then casts.
  static constexpr int32_t ASSIGN_SEPARATE_MIN = 20000;
  static constexpr int32_t ASSIGN_SEPARATE_MAX = 39999;
  static constexpr int32_t ASSIGN_DEFAULT_COS_MALE = 20000;
  static constexpr int32_t ASSIGN_DEFAULT_COS_FEMALE = 30000;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_HUMAM_M = 20001;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_HUMAM_F = 30001;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_RIVIRU_M = 20002;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_RIVIRU_F = 30002;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_ZODEDI_M = 20003;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_ZODEDI_F = 30003;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_CAST_M = 20004;
  static constexpr int32_t ASSIGN_DEFAULT_BASEINNER_CAST_F = 30004;
  static constexpr int32_t ASSIGN_DEFAULT_BODYPAINT_M = 0;
  static constexpr int32_t ASSIGN_DEFAULT_BODYPAINT_F = 10000;

  static bool IsLayerAssign(int32_t assign) { return assign >= ASSIGN_SEPARATE_MIN && assign <= ASSIGN_SEPARATE_MAX; }
  static bool IsFemaleAssign(int32_t assign) { return assign / 10000 % 2 != 0; }

  bool IsLayerAssignCostume() const { return IsLayerAssign(selecttype_mainparts); }
  bool IsFemaleAssignCostume() const { return IsFemaleAssign(selecttype_mainparts); }

  FIELDS(CharaBasicInfo, NoBase, charano, charaname, classType, level, racetype, sextype, muscle, ismobile,
         mobileplayflag, sended, bodybase, height, motion, deleteRequest, color_costume, color_main, color_sub1,
         color_sub2, color_sub3, color_eye, color_hair, selecttype_mainparts, selecttype_bodypaint1,
         selecttype_bodypaint2, selecttype_eye, selecttype_eyebrow, selecttype_eyelash, selecttype_face,
         selecttype_facepaint1, selecttype_facepaint2, selecttype_hair, selecttype_acccessory1, selecttype_acccessory2,
         selecttype_acccessory3, selecttype_facepaint3, selecttype_leg, selecttype_arm, selecttype_basewear,
         selecttype_innerwear, selecttype_bodypaint3, priority_inner, priority_bodypaint1, priority_bodypaint3,
         figure_body, figure_arm, figure_leg, figure_breasts, figure_face, figure_faceparts, figure_eye, figure_nose1,
         figure_nose2, figure_lip, figure_ear, figure_castbody, figure_castarm, figure_castbreasts, figure_casthead,
         figure_accessory_offset, figure_head, figure_hip, figure_castleg, figure_casthip, figure_accessory_size,
         figure_accessory_rot, color_shell, color_change_type, eyebrow_rate, color_eyebrow, color_eyelash, color_skin,
         color_skin2, color_costume2, color_shell2, color_inner, color_inner2, color_eye2, color_hair2, ref_color_type,
         shipTransfer)
};

// What the choice of a character shows.
struct CharaSimpleInfo {
  uint32_t charano = 0;
  std::string charaname;
  ClassType classType{};
  int16_t level = 0;
  RaceType racetype{};
  CharaType ismobile{};  // made in this app or in the sibling game
  MobilePlayed mobileplayflag{};
  Sended sended{};  // came over from the sibling game
  DeleteRequest deleteRequest{};
  int32_t shipTransfer = 0;  // above 0: moved to another ship in the sibling game
  FIELDS(CharaSimpleInfo, NoBase, charano, charaname, classType, level, racetype, ismobile, mobileplayflag, sended,
         deleteRequest, shipTransfer)
};

namespace ClassTypeUtil {
std::vector<ClassType> GetNormalClassList();          // this game's classes
std::vector<ClassType> GetNormalClassWithItemList();  // the item gauge, then this game's classes
std::vector<ClassType> GetCorvanthClassList();        // the sibling game's classes

extern const std::map<ClassType, std::string> ClassNameDict;  // text key of the display name
extern const std::map<ClassType, std::string> ClassIconDict;  // sprite of the icon
}  // namespace ClassTypeUtil

}  // namespace Tarvex::Common::O::Character
