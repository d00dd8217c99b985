#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// Friends and chips with everything in plain members, for servers and their tools: no call of the client sends or gets
// these records.

namespace Tarvex::Common::O::Friend {

struct FriendListParam {
  int32_t friendno = 0;
  std::string friendnickname;
  int32_t charano = 0;
  std::string charaname;
  uint8_t characlass = 0;
  int32_t level = 0;
  int32_t racetype = 0;
  int32_t sextype = 0;
  int32_t bodybase = 0;
  int32_t height = 0;
  int32_t motion = 0;
  int32_t color_costume_x = 0, color_costume_y = 0, color_costume_z = 0;
  int32_t color_main_x = 0, color_main_y = 0, color_main_z = 0;
  int32_t color_sub1_x = 0, color_sub1_y = 0, color_sub1_z = 0, color_sub2_x = 0, color_sub2_y = 0, color_sub2_z = 0,
          color_sub3_x = 0, color_sub3_y = 0, color_sub3_z = 0;
  int32_t color_eye_x = 0, color_eye_y = 0, color_eye_z = 0;
  int32_t color_hair_x = 0;
  int32_t color_heir_y = 0, color_heir_z = 0;
  int32_t selecttype_mainparts = 0;
  int32_t selecttype_bodypaint1 = 0, selecttype_bodypaint2 = 0;
  int32_t selecttype_eye = 0;
  int32_t selecttype_eyebrow = 0;
  int32_t selecttype_eyelash = 0;
  int32_t selecttype_face = 0;
  int32_t selecttype_facepaint1 = 0, selecttype_facepaint2 = 0;
  int32_t selecttype_hair = 0;
  int32_t selecttype_acccessory1 = 0, selecttype_acccessory2 = 0, selecttype_acccessory3 = 0;
  int32_t selecttype_facepaint3 = 0;
  int32_t selecttype_leg = 0;
  int32_t selecttype_arm = 0;
  int32_t strike = 0;
  int32_t firearm = 0;
  int32_t technic = 0;
  int32_t skill = 0;
  int32_t defence = 0;
  int32_t reflexes = 0;
  int32_t mental = 0;
  int64_t wmasterno = 0;
  std::string witemname;
  std::string weaponicon;
  uint8_t weaponrarity = 0;
  int64_t itemparam0 = 0, itemparam1 = 0, itemparam2 = 0, itemparam3 = 0, itemparam4 = 0;
  int32_t minstrike = 0;
  int32_t maxstrike = 0;
  int32_t minfirearm = 0;
  int32_t maxfirearm = 0;
  int32_t mintechnic = 0;
  int32_t maxtechnic = 0;
  int32_t powmagnification = 0;
  int32_t fixpowmgnf = 0;  // fixed power magnification
  int32_t attribute = 0;
  int32_t fixattr = 0;
  int32_t attrration = 0;
  int32_t fixattrration = 0;
  int32_t targetdifference = 0;
  int32_t rangemagnification = 0;
  int32_t fixedelement = 0;
  int32_t effectid = 0;
  int32_t modelid = 0;
  int32_t seid = 0;  // sound effect
  std::string chipname;
  std::string chipicon;
  std::string chipabilityname;
  int64_t chipitemno = 0;
  int64_t chipmasterno = 0;
  uint8_t chipismobile = 0;
  uint8_t chiprare = 0;
  int16_t chipsortoder = 0;
  int64_t chipbasevalue = 0;
  uint8_t chipcommonflag0 = 0, chipcommonflag1 = 0, chipcommonflag2 = 0, chipcommonflag3 = 0, chipcommonflag4 = 0,
          chipcommonflag5 = 0, chipcommonflag6 = 0, chipcommonflag7 = 0, chipcommonflag8 = 0;
  uint8_t chipstatustype = 0;
  int32_t chipstatusvalue = 0;
  uint8_t chipenablemale = 0;
  uint8_t chipenablefemale = 0;
  int32_t chipflagrace = 0;
  int32_t chipflagjob = 0;
  int32_t cost = 0;
  int32_t chipfirstlevel = 0;
  int32_t chipmaxlevel = 0;
  int32_t chipelement = 0;
  int32_t chipelementbaseparam = 0;
  int32_t chiphpbaseparam = 0;
  int32_t chiptpbaseparam = 0;
  int32_t chipabilityid = 0;
  int32_t chipleveluptable = 0;
  float chipelementgrowth = 0;
  float chiphpgrowth = 0;
  float chiptpgrowth = 0;
  int32_t chipparamuptable = 0;
  int32_t chipsynthesisparam = 0;
  int32_t chipreleasematerialid1 = 0, chipreleasematerialid2 = 0, chipreleasematerialid3 = 0,
          chipreleasematerialid4 = 0, chipreleasematerialid5 = 0;
  int32_t chipreleasetable = 0;
  int32_t chipevolutionid = 0;
  int64_t chipparam0 = 0, chipparam1 = 0, chipparam2 = 0, chipparam3 = 0, chipparam4 = 0;
  int32_t chipnext = 0;
  int32_t chipboostelement = 0;
  int32_t chipboosthp = 0;
  int32_t chipboosttp = 0;
  float chiprelease = 0;
  int16_t chipabilitygroupno = 0;
  uint8_t chipabilitymaxlevel = 0;
  uint8_t chipabilitytype = 0;
  int64_t chipabilitylimitweapon = 0;
  int32_t chipabilitybonusclass = 0;
  float chipmagnification = 0;
  int32_t chipbaseprice = 0;
  uint32_t difdateminute = 0;  // minutes since the last login
  std::string vessacomment;    // comment on the player card
  int32_t gearmaidID = 0;
  FIELDS(FriendListParam, NoBase, friendno, friendnickname, charano, charaname, characlass, level, racetype, sextype,
         bodybase, height, motion, color_costume_x, color_costume_y, color_costume_z, color_main_x, color_main_y,
         color_main_z, color_sub1_x, color_sub1_y, color_sub1_z, color_sub2_x, color_sub2_y, color_sub2_z, color_sub3_x,
         color_sub3_y, color_sub3_z, color_eye_x, color_eye_y, color_eye_z, color_hair_x, color_heir_y, color_heir_z,
         selecttype_mainparts, selecttype_bodypaint1, selecttype_bodypaint2, selecttype_eye, selecttype_eyebrow,
         selecttype_eyelash, selecttype_face, selecttype_facepaint1, selecttype_facepaint2, selecttype_hair,
         selecttype_acccessory1, selecttype_acccessory2, selecttype_acccessory3, selecttype_facepaint3, selecttype_leg,
         selecttype_arm, strike, firearm, technic, skill, defence, reflexes, mental, wmasterno, witemname, weaponicon,
         weaponrarity, itemparam0, itemparam1, itemparam2, itemparam3, itemparam4, minstrike, maxstrike, minfirearm,
         maxfirearm, mintechnic, maxtechnic, powmagnification, fixpowmgnf, attribute, fixattr, attrration,
         fixattrration, targetdifference, rangemagnification, fixedelement, effectid, modelid, seid, chipname, chipicon,
         chipabilityname, chipitemno, chipmasterno, chipismobile, chiprare, chipsortoder, chipbasevalue,
         chipcommonflag0, chipcommonflag1, chipcommonflag2, chipcommonflag3, chipcommonflag4, chipcommonflag5,
         chipcommonflag6, chipcommonflag7, chipcommonflag8, chipstatustype, chipstatusvalue, chipenablemale,
         chipenablefemale, chipflagrace, chipflagjob, cost, chipfirstlevel, chipmaxlevel, chipelement,
         chipelementbaseparam, chiphpbaseparam, chiptpbaseparam, chipabilityid, chipleveluptable, chipelementgrowth,
         chiphpgrowth, chiptpgrowth, chipparamuptable, chipsynthesisparam, chipreleasematerialid1,
         chipreleasematerialid2, chipreleasematerialid3, chipreleasematerialid4, chipreleasematerialid5,
         chipreleasetable, chipevolutionid, chipparam0, chipparam1, chipparam2, chipparam3, chipparam4, chipnext,
         chipboostelement, chipboosthp, chipboosttp, chiprelease, chipabilitygroupno, chipabilitymaxlevel,
         chipabilitytype, chipabilitylimitweapon, chipabilitybonusclass, chipmagnification, chipbaseprice,
         difdateminute, vessacomment, gearmaidID)
};

struct FriendListParams {
  std::vector<FriendListParam> friendListParams;
  FIELDS(FriendListParams, NoBase, friendListParams)
};

struct MainFriendListParam {
  int32_t friendno = 0;
  std::string friendnickname;
  uint32_t difdateminute = 0;  // minutes since the last login
  FIELDS(MainFriendListParam, NoBase, friendno, friendnickname, difdateminute)
};

struct MainFriendListParams {
  std::vector<MainFriendListParam> mainfriendParams;
  FIELDS(MainFriendListParams, NoBase, mainfriendParams)
};

struct SnapShotChipParam {
  int64_t chipitemno = 0;
  int64_t chipmasterno = 0;
  uint8_t chipismobile = 0;
  uint8_t chiprare = 0;
  int16_t chipsortoder = 0;
  int64_t chipbasevalue = 0;
  uint8_t chipcommonflag0 = 0, chipcommonflag1 = 0, chipcommonflag2 = 0, chipcommonflag3 = 0, chipcommonflag4 = 0,
          chipcommonflag5 = 0, chipcommonflag6 = 0, chipcommonflag7 = 0, chipcommonflag8 = 0;
  uint8_t chipstatustype = 0;
  int32_t chipstatusvalue = 0;
  uint8_t chipenablemale = 0;
  uint8_t chipenablefemale = 0;
  int32_t chipflagrace = 0;
  int32_t chipflagjob = 0;
  int32_t cost = 0;
  int32_t chipfirstlevel = 0;
  int32_t chipmaxlevel = 0;
  int32_t chipelement = 0;
  int32_t chiptpbaseparam = 0;
  int32_t chipabilityid = 0;
  int32_t chipleveluptable = 0;
  int32_t chipelementgrowth = 0;
  int32_t chiphpgrowth = 0;
  int32_t chiptpgrowth = 0;
  int32_t chipparamuptable = 0;
  int32_t chipsynthesisparam = 0;
  int32_t chipreleasematerialid1 = 0, chipreleasematerialid2 = 0, chipreleasematerialid3 = 0,
          chipreleasematerialid4 = 0, chipreleasematerialid5 = 0;
  int32_t chipreleasetable = 0;
  int32_t chipevolutionid = 0;
  int64_t chipparam0 = 0, chipparam1 = 0, chipparam2 = 0, chipparam3 = 0, chipparam4 = 0;
  int32_t chipnext = 0;
  int32_t chipboostelement = 0;
  int32_t chipboosthp = 0;
  int32_t chipboosttp = 0;
  float chiprelease = 0;
  int16_t chipabilitygroupno = 0;
  uint8_t chipabilitymaxlevel = 0;
  uint8_t chipabilitytype = 0;
  int64_t chipabilitylimitweapon = 0;
  int16_t chipabilitybonusclass = 0;
  float chipmagnification = 0;
  int32_t chipbaseprice = 0;
  int32_t gearmaidID = 0;
  FIELDS(SnapShotChipParam, NoBase, chipitemno, chipmasterno, chipismobile, chiprare, chipsortoder, chipbasevalue,
         chipcommonflag0, chipcommonflag1, chipcommonflag2, chipcommonflag3, chipcommonflag4, chipcommonflag5,
         chipcommonflag6, chipcommonflag7, chipcommonflag8, chipstatustype, chipstatusvalue, chipenablemale,
         chipenablefemale, chipflagrace, chipflagjob, cost, chipfirstlevel, chipmaxlevel, chipelement, chiptpbaseparam,
         chipabilityid, chipleveluptable, chipelementgrowth, chiphpgrowth, chiptpgrowth, chipparamuptable,
         chipsynthesisparam, chipreleasematerialid1, chipreleasematerialid2, chipreleasematerialid3,
         chipreleasematerialid4, chipreleasematerialid5, chipreleasetable, chipevolutionid, chipparam0, chipparam1,
         chipparam2, chipparam3, chipparam4, chipnext, chipboostelement, chipboosthp, chipboosttp, chiprelease,
         chipabilitygroupno, chipabilitymaxlevel, chipabilitytype, chipabilitylimitweapon, chipabilitybonusclass,
         chipmagnification, chipbaseprice, gearmaidID)
};

}  // namespace Tarvex::Common::O::Friend
