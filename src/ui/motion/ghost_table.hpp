#pragma once
#include "ui/motion/pattern.hpp"

// The motions that the game knows, by kind and index. A kind with one motion has it at every index, others have none at
// an index that isn't named here.
namespace CMotion {
namespace GhostTable {
enum class GhostID : int {
  None,
  Sample,
  Rotate,  // one turn in 1, 2, 3, 4, 5 or 20 seconds, by the index
  RotateR,
  WindowOpen,
  WindowClose,
  TargetMarker,
  WindowSlideIn,
  TouchEffect,
  QuestClear,
  TitleLogo,
  ThumbnailOpen,
  LobbyTop,
  LobbyBGFade,
  Layout,
  LobbyGuide,
  UseChipEffect,
  GridDoorOpen,
  IncidentItemEffect,
  BurstCaptionEffect,
  IncidentBossWarning,
  PSEInformation,
  DropSymbol,
  Blink,
  UseChipMovementEffect,
  QuestStart,
  LobbyMenuButtonIn,
  LobbyMenuButtonOut,
  LobbyMenuButtonDown,
  LobbyMenuButtonUp,
  BossWarning,
  PSEGetEffect,
  BattleItemDrop,
  BossEncount,
  RarityStar,  // at index 1 later than at the others
  FieldParameterPlus,
  ThumbnailAppear,
  AttributeMaxValueEffect,
};

Motion GetGhost(GhostID id, int motionIndex);
}  // namespace GhostTable

// The motion indices of the kinds that consist of several parts.
namespace GhostTouchEffect {
enum ID { CircleIn, CircleOut, LightIn, LightOut, LightRotation };
}
namespace GhostQuestClear {  // and QuestStart
enum ID {
  CenterIn,
  LightIn,
  Ring3In,
  Ring2In,
  BarBaseIn,
  CircleBGIn,
  Triangle1In,
  Triangle1hIn,
  Triangle2In,
  Triangle2hIn,
  Triangle3In,
  Triangle3hIn,
  Triangle4In,
  Triangle4hIn,
  Triangle5In,
  Triangle5hIn,
  LightLineIn,
  CircleLineLongIn,
  CircleLineShortIn,
  TxtQuestClearEnglishIn,
  TxtQuestClearKatakanaIn,
};
}
namespace GhostTitleLogo {
enum ID {
  TitleLogoIn,
  TitleLogoOut,
  TitleLogoWhiteIn,
  TitleLogoWhiteOut,
  TitleLogoBlurIn,
  TitleLogoBlurOut,
  FlashIn,
  FlashOut,
  BackObjectIn,
  BackObjectOut,
  VELTRANEBlurIn,
  VELTRANEBlurOut,
  Photon1,  // to 7
};
}
namespace GhostThumbnailOpen {
enum ID { Effect30In, Effect31In, Effect35In, Effect32In, Effect33In, Effect34In };
}
namespace GhostLobbyTop {
enum ID { ParameterIn, ParameterOut, MenuIn, MenuOut, ButtonIn, ButtnoOut, TitleIn, TitleOut };
}
namespace GhostLayout {
enum ID { HeaderIn, HeaderOut, FooterIn, FooterOut };
}
namespace GhostLobbyGuide {
enum ID { GuideIn, GuideOut };
}
namespace GhostUseChipEffect {
enum ID { Effect9_1In, Effect9_2In };
}
namespace GhostGridDoorOpen {
enum ID { LeftDoor, RightDoor };
}
namespace GhostIncidentItemEffect {  // and PSEGetEffect
enum ID { Frame, Light01, Light02, Light03 };
}
namespace GhostIncidentBossWarning {
enum ID { Base, UpFirstIn, UpSecondIn, DownFirstIn, DownSecondIn, FadeIn, Out };
}
namespace GhostPSEInformation {
enum ID { Alpha, Move };
}
namespace GhostDropSymbol {
enum ID { ItemFadeIn, ItemGetIn };
}
namespace GhostBattleItemDrop {
enum ID { b_0011, b_0012, b_0013, b_0023, b_0026, b_0014, StarOffset, DropItem };
}
namespace GhostBossEncount {
enum ID {
  b_0053_light,
  b_0053_line,
  b_0053_ring1,
  b_0053_ring2,
  b_0053_txt_b1,
  b_0053_txt_b2,
  b_0053_txt_e1,
  b_0053_txt_e2,
};
}
namespace GhostThumbnailAppear {
enum ID {
  DummyBase,
  RotateBase,
  Effect56In0,      // to 3
  Effect58In0 = 6,  // to 2
  Effect57In = 9,
  Effect58Out0,  // to 3
};
}
namespace GhostAttributeMaxValueEffect {
enum ID { light, max_text };
}
}  // namespace CMotion
