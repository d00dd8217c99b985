/*
 * Builds the motions of the 2D UI out of key frames. Small helpers make a pattern for one channel
 * and set how it repeats, functions for kinds with several parts turn an index into the patterns
 * of that part, and GetGhost chooses among them by kind. Fixed motions lie in static tables and
 * are returned as copies, so a caller may change its own. An index outside a table gives an empty
 * motion, which leaves the object as it is.
 */
#include "ui/motion/ghost_table.hpp"

#include <algorithm>

#include "definitions/calc.hpp"

namespace CMotion {
namespace {
using Channel = Pattern::Channel;
using Keys = std::vector<Pattern::Key>;
struct Factor {
  float frame, value;
};
using Factors = std::vector<Factor>;

Pattern Move(Keys keys) { return {Channel::Position, std::move(keys)}; }
Pattern Stretch(Keys keys) { return {Channel::Scale, std::move(keys)}; }
Pattern Size(const Factors& factors) {
  Keys keys;
  for (auto [frame, value] : factors) keys.push_back({frame, {value, value, 1}});
  return Stretch(std::move(keys));
}
// Blend reads a factor of the alpha from x alone, so y and z stay 0.
Pattern Alpha(const Factors& factors) {
  Keys keys;
  for (auto [frame, value] : factors) keys.push_back({frame, {value, 0, 0}});
  return {Channel::Alpha, std::move(keys)};
}
// The only key is at frame 0, so the length is 0 and the turn holds from the beginning.
Pattern Turned(float degrees) { return {Channel::Rotation, {{0, {0, 0, degrees}}}}; }

// The frame wraps at the pattern's length, which therefore must not be 0. If the last key differs
// from the first, the value jumps there.
Pattern Endless(Pattern pattern) {
  pattern.isEndless = true;
  return pattern;
}
// Replaces the length taken from the last key. Beyond that key its value holds, so the motion
// merely counts as running for longer.
Pattern Lasting(float frames, Pattern pattern) {
  pattern.length = frames;
  return pattern;
}
// Needs two keys, the first at frame 0. The second one's frame is the length of a whole sine: with
// {0, 0} and {24, -30} the value is -30 at frame 6, 0 at 12, 30 at 18 and 0 again at 24.
Pattern Swing(float delay, Pattern pattern) {
  pattern.isSwing = true;
  pattern.delay = delay;
  return pattern;
}
Pattern Spin(float frames, float degrees) { return Endless({Channel::Rotation, {{0, {}}, {frames, {0, 0, degrees}}}}); }
// The keys hold radius and angle, which Blend turns into a position. 780 frames make one round
// last 13 seconds, and the sign of degrees gives the direction.
Pattern Orbit(float radius, float angle, float degrees) {
  return Endless({Channel::Orbit, {{0, {radius, 0, angle}}, {780, {radius, 0, angle + degrees}}}});
}

// Every second motion takes back what the one before it does.
Motion InOrOut(int index, Motion motion) {
  if (index % 2 == 0) return motion;
  for (auto& pattern : motion) {
    // Mirrors the times within the pattern's own length, which stays the same: {90, 0}, {120, 1}
    // becomes {0, 1}, {30, 0}. The keys must then be reversed, since Pattern::At searches them in
    // ascending order of frames.
    for (auto& key : pattern.keys) key.frame = pattern.length - key.frame;
    std::reverse(pattern.keys.begin(), pattern.keys.end());
  }
  return motion;
}

Motion Pick(const std::vector<Motion>& motions, int index) {
  return index >= 0 && index < static_cast<int>(motions.size()) ? motions[index] : Motion();
}

Motion Sample() {
  Motion motion{Move({{0, {-300, -200, 0}}, {120, {300, 200, 0}}})};
  // Before its delay and after its one period a swing has its first value, here no offset or a
  // factor of 1. So the swings follow each other along the way without disturbing it.
  for (int i = 0; i < 6; ++i) motion.push_back(Swing(24.0f * i, Move({{0, {}}, {24, {-30, 0, 0}}})));
  for (int i = 0; i < 4; ++i) motion.push_back(Swing(12 + 36.0f * i, Stretch({{0, {1, 1, 1}}, {18, {2, 2, 2}}})));
  return motion;
}

float TurnFrames(int index) {
  constexpr float seconds[] = {1, 2, 3, 4, 5, 20};
  // Seconds become frames of 1/60 second; an index outside the table gets 5 seconds, that is 300
  // frames.
  return 60 * (index >= 0 && index < 6 ? seconds[index] : 5);
}

Motion TouchEffect(int index) {
  // In the order of GhostTouchEffect. The first has a single key, so its alpha is 0 all the time,
  // and the key's frame only gives it a length of 60.
  static const std::vector<Motion> motions{
      {Alpha({{60, 0}})},
      {Alpha({{0, 0}, {3, 0.3f}, {7.5f, 0.75f}, {11, 1}, {13.5f, 0.8f}, {22, 0.22f}, {25, 0.15f}, {30, 0}}),
       Size({{0, 0.35f}, {3, 0.7f}, {7.5f, 1.3f}, {11, 1.4f}})},
      {Alpha({{0, 0}, {6, 1}}), Size({{0, 1}, {6, 1.5f}, {15, 2.3f}, {22, 2}})},
      {Alpha({{0, 1}, {5, 0.8f}, {22, 0.22f}, {28, 0}}), Size({{0, 2}, {5, 1.8f}, {22, 1}})},
      {Spin(50, 360)},
  };
  return Pick(motions, index);
}

// The two banners build up alike. That of a quest's start fades out again, while its texts and its light move on.
Motion QuestBanner(int index, bool isStart) {
  // At a quest's start the part stays until frame 110 and is gone at 130; otherwise its last key
  // leaves it visible.
  auto show = [&](float from, float to) {
    return isStart ? Alpha({{from, 0}, {to, 1}, {110, 1}, {130, 0}}) : Alpha({{from, 0}, {to, 1}});
  };
  // The key at 100 repeats the last value, so the part stands still until then. The English text
  // arrives at x = 10 at frame 60, waits, and reaches -106 at 120; without that key it would drift
  // from frame 60 on.
  auto move = [&](Keys keys, Pattern::Key last) {
    if (isStart) keys.insert(keys.end(), {{100, keys.back().value}, last});
    return Move(std::move(keys));
  };
  // Plain triangles have even indices and their highlights odd ones, and each pair starts 2 frames
  // after the one before. Index 11 gives triangle 2 and from = 46: the highlight grows from frame
  // 44 to 46 and is gone at 50. The index is compared too because (5 - 6) / 2 also rounds to 0.
  if (int triangle = (index - GhostQuestClear::Triangle1In) / 2;
      index >= GhostQuestClear::Triangle1In && triangle < 5) {
    float from = 42.0f + 2 * triangle;
    bool isHighlight = index % 2;
    return {isHighlight ? Alpha({{from - 2, 0}, {from, 1}, {from + 2, 1}, {from + 4, 0}}) : show(from, from + 2)};
  }
  switch (index) {
    using namespace GhostQuestClear;
    case CenterIn: return {show(6, 20), Size({{6, 1.5f}, {20, 1}}), Move({{30, {0, 2, 0}}, {40, {-320, 2, 0}}})};
    case LightIn: return {Alpha({{6, 0}, {20, 1}, {30, 0}}), Size({{6, 0}, {20, 2}})};
    case Ring3In: return {Alpha({{50, 0.4f}, {60, 0}}), Size({{20, 0.2f}, {30, 1}})};
    case Ring2In: return {Alpha({{50, 0.4f}, {60, 0}}), Size({{20, 0.5f}, {30, 1}})};
    case BarBaseIn: return {show(30, 40), Move({{30, {831, -1, 40}}, {40, {29, -1, 40}}})};
    case CircleBGIn: return {show(40, 46)};
    case LightLineIn:
      return {isStart ? Alpha({{30, 0}, {40, 1}, {50, 0}, {90, 0}, {100, 1}, {120, 0}})
                      : Alpha({{30, 0}, {40, 1}, {50, 0}}),
              move({{30, {-393, -18, -10}}, {50, {369, -18, -10}}}, {120, {-393, -18, -10}})};
    case CircleLineLongIn:
    case CircleLineShortIn: return {show(30, 40)};
    case TxtQuestClearEnglishIn:
      return {show(40, 60), move({{40, {110, 10, -10}}, {60, {10, 10, -10}}}, {120, {-106, 10, -10}})};
    case TxtQuestClearKatakanaIn:
      return {show(40, 60), move({{40, {44, -30, -10}}, {60, {144, -30, -10}}}, {120, {260, -30, -10}})};
  }
  return {};
}

Motion TitleLogo(int index) {
  // Each serves an index for the way in and the next one for the way out. All patterns end at
  // frame 120, so InOrOut mirrors them around the same frame and the parts stay in step.
  static const std::vector<Motion> parts{
      {Alpha({{90, 0}, {120, 1}})},
      {Alpha({{20, 0}, {60, 1}, {90, 1}, {120, 0}}), Size({{20, 0.7f}, {60, 1}, {120, 1}})},
      {Alpha({{50, 0}, {90, 1}, {120, 0}})},
      {Alpha({{0, 0}, {50, 1}, {120, 1}}), Size({{0, 0}, {50, 1.3f}, {120, 0}})},
      {Alpha({{60, 0}, {75, 1}, {120, 1}})},
      {Alpha({{60, 0}, {100, 1}, {120, 0}})},
  };
  static const std::vector<Motion> photons{
      {Orbit(158, 255, -360)}, {Orbit(158, 120, 360)},  {Orbit(150, 150, 360)}, {Orbit(158, 65, -360)},
      {Orbit(158, 20, 360)},   {Orbit(158, 330, -360)}, {Orbit(158, 0, 360)},
  };
  // Index 3 is part 1 played backwards, while the photons from index 12 on have one motion each
  // and aren't mirrored.
  return index < GhostTitleLogo::Photon1 ? InOrOut(index, Pick(parts, index / 2))
                                         : Pick(photons, index - GhostTitleLogo::Photon1);
}

Motion ThumbnailOpen(int index) {
  // The first value also holds before its frame, so the last three are visible from the beginning
  // and vanish one after another, at 24, 30 and 36.
  static const std::vector<Motion> motions{
      {Alpha({{0, 0}, {4, 1}, {12, 1}, {18, 0}})},
      {Alpha({{4, 0}, {8, 1}, {12, 1}, {18, 0}})},
      {Alpha({{4, 0}, {8, 1}, {12, 1}, {18, 0}}), Size({{8, 1}, {12, 2}})},
      {Alpha({{18, 1}, {24, 0}})},
      {Alpha({{24, 1}, {30, 0}})},
      {Alpha({{30, 1}, {36, 0}})},
  };
  return Pick(motions, index);
}

Motion ThumbnailAppear(int index) {
  // The last four fade in to half and out again while they move 100 away, each in another
  // direction and with a fixed turn to suit it.
  static const std::vector<Motion> motions{
      {Move({{0, {10000, 0, 0}}})},  // out of view
      {Spin(30, -90), Endless(Size({{0, 1}, {30, 2}}))},
      {Alpha({{0, 0}, {20, 0.5f}, {30, 0}}), Move({{0, {}}, {30, {-100, 0, 0}}}), Turned(270)},
      {Alpha({{0, 0}, {20, 0.5f}, {30, 0}}), Move({{0, {}}, {30, {0, -100, 0}}})},
      {Alpha({{0, 0}, {20, 0.5f}, {30, 0}}), Move({{0, {}}, {30, {100, 0, 0}}}), Turned(90)},
      {Alpha({{0, 0}, {20, 0.5f}, {30, 0}}), Move({{0, {}}, {30, {0, 100, 0}}}), Turned(180)},
  };
  // Handled first, because its index 9 lies between the sparks of 6 to 8 and those of 10 to 13.
  if (index == GhostThumbnailAppear::Effect57In)
    return {Spin(60, -360), Size({{20, 1.2f}, {36, 3.2f}, {50, 1.2f}}), Alpha({{20, 0}, {30, 1}, {36, 1}, {50, 0}})};
  // The table covers 0 to 5. From 14 on Pick finds nothing and returns an empty motion.
  if (index < GhostThumbnailAppear::Effect58In0 || index >= GhostThumbnailAppear::Effect58Out0 + 4)
    return Pick(motions, index);
  // A spark anywhere near.
  auto x = static_cast<float>(Calc::GetIRandom(-140, 140));
  auto y = static_cast<float>(Calc::GetIRandom(-140, 140));
  // These sparks stay where they are, those below rise by 100 as they fade. The place is drawn
  // anew at each call, which is why neither is in a static table.
  if (index < GhostThumbnailAppear::Effect57In)
    return {Lasting(30, Alpha({{20, 0}, {22, 1}, {23, 1}, {25, 0}})), Move({{0, {x, y, 0}}})};
  return {Alpha({{36, 0}, {42, 1}, {50, 1}, {56, 0}}), Move({{36, {x, y, 0}}, {56, {x, y + 100, 0}}}), Spin(56, -360)};
}

// A window that comes from one side of the screen.
Motion Slide(int index, const std::vector<Vec3>& offsets) {
  int part = index / 2;
  // The index needs its own check for a sign, since -1 / 2 is 0 and would pass as the first part.
  if (index < 0 || part >= static_cast<int>(offsets.size())) return {};
  // The offset is relative to the object's own place, where an even index ends after 12 frames. An
  // odd one leaves from there: index 3 with the offsets of LobbyTop goes from 0 to -202.
  return InOrOut(index, {Move({{0, offsets[part]}, {12, {}}})});
}

Motion IncidentItemEffect(int index) {
  // All four last 88 frames, so they stay in step however often they repeat, and each ends with
  // the value it began with, so that no jump shows.
  static const std::vector<Motion> motions{
      {Endless(Alpha({{8, 1}, {32, 0.3f}, {40, 0.3f}, {64, 1}, {88, 1}}))},
      {Endless(Size({{0, 0}, {16, 1}, {24, 1}, {32, 0}, {40, 0}, {48, 1}, {56, 1}, {72, 0}, {88, 0}}))},
      {Endless(Size({{0, 0}, {24, 1}, {48, 1}, {72, 0}, {88, 0}}))},
      {Endless(Size({{0, 0}, {32, 1}, {40, 1}, {72, 0}, {88, 0}}))},
  };
  return Pick(motions, index);
}

Motion IncidentBossWarning(int index) {
  // Two strips follow each other across the screen and start again where they came from.
  auto first = [](float side) {
    // With side = 960 this strip goes from 0 to 960 by frame 180, jumps to -960 within one frame
    // and is back at 0 at 360. The second one starts at -960 and is near 0 at frame 180, so they
    // stay about 960 apart.
    return Endless(Move({{0, {}}, {180, {side, 0, 0}}, {181, {-side, 0, 0}}, {360, {}}}));
  };
  auto second = [](float side) {
    return Endless(Move({{0, {-side, 0, 0}}, {359, {side, 0, 0}}, {360, {-side, 0, 0}}}));
  };
  static const std::vector<Motion> motions{
      {Stretch({{0, {1, 0, 1}}, {20, {1, 1, 1}}})},
      {first(960)},
      {second(960)},
      {first(-960)},
      {second(-960)},
      {Alpha({{0, 0}, {20, 0.5f}})},
      {Stretch({{0, {1, 1, 1}}, {20, {1, 0, 1}}})},
  };
  return Pick(motions, index);
}

Motion BattleItemDrop(int index) {
  // The second and third motion take turns: one is visible up to frame 20 and from 41 to 60, the
  // other from 21 to 40 and from 61 to 80. Keys one frame apart make the change look sudden. The
  // empty motion keeps those after it at their indices.
  static const std::vector<Motion> motions{
      {Size({{0, 0.2f}, {60, 0.7f}}), Alpha({{0, 0}, {20, 0.8f}, {50, 0.8f}, {200, 0}}), Spin(60, -360)},
      {Size({{0, 0.2f}, {60, 1}}), Alpha({{20, 1}, {21, 0}, {40, 0}, {41, 1}, {60, 1}, {80, 0}})},
      {Size({{0, 0.2f}, {60, 1}}), Alpha({{20, 0}, {21, 1}, {40, 1}, {41, 0}, {60, 0}, {61, 1}, {80, 1}, {90, 0}})},
      {Alpha({{40, 0}, {90, 1}, {240, 1}, {300, 0}}), Move({{0, {340, 0, 0}}}),
       Stretch({{40, {0, 1, 1}}, {100, {1, 1, 1}}, {240, {1, 1, 1}}, {300, {0, 1, 1}}})},
      {},
      {Spin(60, -360), Alpha({{99, 0},
                              {100, 0.4f},
                              {120, 1},
                              {140, 0.4f},
                              {160, 1},
                              {180, 0.4f},
                              {200, 1},
                              {220, 0.4f},
                              {240, 1},
                              {300, 0}})},
      {Move({{100, {340, -150, 0}}, {300, {340, 150, 0}}})},
      {Alpha({{60, 0}, {130, 1}, {240, 1}, {300, 0}}), Move({{60, {340, -150, 0}}, {130, {340, 10, 0}}})},
  };
  return Pick(motions, index);
}

Motion BossEncount(int index) {
  // Texts stand still from frame 30 to 90, and the flash is brightest at 60. The flashing motions
  // of the texts have a single position key, the very place where the text of the index before
  // them stands.
  static const Pattern stay = Alpha({{0, 0}, {30, 1}, {90, 1}, {120, 0}}), flash = Alpha({{30, 0}, {60, 1}, {90, 0}});
  static const Motion ring{Alpha({{0, 0}, {30, 1}, {60, 1}, {120, 0}}), Size({{0, 1}, {120, 1.5f}})};
  static const std::vector<Motion> motions{
      {flash, Move({{30, {-720, 0, 0}}, {60, {-100, 0, 0}}, {90, {720, 0, 0}}})},
      {stay},
      ring,
      ring,
      {stay, Move({{0, {680, -16, 0}}, {30, {170, -16, 0}}, {90, {170, -16, 0}}, {120, {-660, -16, 0}}})},
      {flash, Move({{0, {170, -16, 0}}})},
      {stay, Move({{0, {-680, 24, 0}}, {30, {-110, 24, 0}}, {90, {-110, 24, 0}}, {120, {660, 24, 0}}})},
      {Lasting(120, flash), Move({{0, {-110, 24, 0}}})},
  };
  return Pick(motions, index);
}
}  // namespace

Motion GhostTable::GetGhost(GhostID id, int index) {
  switch (id) {
    case GhostID::None: return {};
    case GhostID::Sample: return Sample();
    case GhostID::Rotate: return {Spin(TurnFrames(index), 360)};
    case GhostID::RotateR: return {Spin(TurnFrames(index), -360)};
    case GhostID::WindowOpen: return {Size({{0, 0}, {9, 1}})};
    case GhostID::WindowClose: return {Size({{0, 1}, {9, 0}})};
    // Going through Pick, a kind with a single motion has it at index 0 alone.
    case GhostID::TargetMarker: return Pick({{Spin(60, -360)}}, index);
    case GhostID::WindowSlideIn: return {Move({{0, {}}, {4, {1000, 0, 0}}})};
    case GhostID::TouchEffect: return TouchEffect(index);
    case GhostID::QuestClear: return QuestBanner(index, false);
    case GhostID::TitleLogo: return TitleLogo(index);
    case GhostID::ThumbnailOpen: return ThumbnailOpen(index);
    case GhostID::LobbyTop: return Slide(index, {{-620, 0, 0}, {-202, 0, 0}, {670, 0, 0}, {-810, 0, 0}});
    case GhostID::LobbyBGFade: return {Alpha({{0, 0}, {30, 1}})};
    case GhostID::Layout: return Slide(index, {{0, 74, 0}, {0, -77, 0}});
    case GhostID::LobbyGuide:
      // The comparison gives 0 or 1, so any index but GuideOut plays the way in.
      return InOrOut(index == GhostLobbyGuide::GuideOut,
                     {Move({{0, {0, 16, 0}}, {12, {}}}), Stretch({{0, {1, 0, 1}}, {12, {1, 1, 1}}})});
    case GhostID::UseChipEffect:
      // The second is the first one 7.5 frames later, with the same values.
      return Pick({{Alpha({{0, 0}, {7.5f, 1}, {15, 1}, {22.5f, 0}}), Size({{0, 1}, {7.5f, 2}, {15, 3.5f}})},
                   {Alpha({{7.5f, 0}, {15, 1}, {22.5f, 1}, {30, 0}}), Size({{7.5f, 1}, {15, 2}, {22.5f, 3.5f}})}},
                  index);
    case GhostID::GridDoorOpen:
      return Pick({{Alpha({{0, 1}, {20, 0}}), Move({{0, {}}, {20, {-30, 0, 0}}})},
                   {Alpha({{0, 1}, {20, 0}}), Move({{0, {}}, {20, {30, 0, 0}}})}},
                  index);
    case GhostID::IncidentItemEffect: return IncidentItemEffect(index);
    case GhostID::BurstCaptionEffect: return Pick({{Endless(Alpha({{0, 0}, {40, 1}, {80, 0}}))}}, index);
    case GhostID::IncidentBossWarning: return IncidentBossWarning(index);
    case GhostID::PSEInformation:
      return Pick(
          {{Alpha({{0, 0}, {5, 1}, {64, 1}, {69, 0}})}, {Lasting(69, Move({{0, {500, 0, -100}}, {5, {0, 0, -100}}}))}},
          index);
    case GhostID::DropSymbol:
      return Pick({{Alpha({{0, 0}, {10, 1}, {170, 1}, {190, 0}})},
                   {Alpha({{20, 0}, {30, 1}, {70, 1}, {80, 0}}),
                    Move({{20, {-960, 0, 0}}, {30, {}}, {70, {}}, {80, {960, 0, 0}}})}},
                  index);
    // The alpha reaches 1 at about frame 37, is 0 at 73 and negative from there to the end of the
    // period.
    case GhostID::Blink: return {Endless(Swing(0, Alpha({{0, 0}, {146.2f, 1}})))};
    case GhostID::UseChipMovementEffect: return Pick({{Spin(60, -360)}}, index);
    case GhostID::QuestStart: return QuestBanner(index, true);
    case GhostID::LobbyMenuButtonIn: return {Move({{0, {}}, {12, {8, 0, 0}}})};
    // Starts where LobbyMenuButtonIn ends, so the button doesn't jump when one follows the other;
    // Down and Up fit together likewise.
    case GhostID::LobbyMenuButtonOut: return {Move({{0, {8, 0, 0}}, {12, {}}})};
    case GhostID::LobbyMenuButtonDown: return {Move({{0, {}}, {12, {2, -2, 0}}})};
    case GhostID::LobbyMenuButtonUp: return {Move({{0, {2, -2, 0}}, {12, {}}})};
    case GhostID::BossWarning: return Pick({{Endless(Alpha({{0, 0.5f}, {20, 1}, {40, 1}, {60, 0.5f}}))}}, index);
    case GhostID::PSEGetEffect: {
      Motion fade{Alpha({{0, 1}, {30, 0.5f}, {40, 0}}), Size({{0, 1}, {30, 0.5f}})};
      Motion flash{Size({{0, 0}, {10, 1}, {15, 1}, {20, 0}})};
      return Pick({fade, flash, flash, fade}, index);
    }
    case GhostID::BattleItemDrop: return BattleItemDrop(index);
    case GhostID::BossEncount: return BossEncount(index);
    // During the delay the alpha stays at its first value, 0, so the star at index 1 isn't seen
    // for its first 108 frames.
    case GhostID::RarityStar: return {Endless(Swing(index == 1 ? 108.0f : 0.0f, Alpha({{0, 0}, {82.2f, 1}})))};
    case GhostID::FieldParameterPlus: return Pick({{Alpha({{150, 1}, {180, 0}})}}, index);
    case GhostID::ThumbnailAppear: return ThumbnailAppear(index);
    case GhostID::AttributeMaxValueEffect:
      return Pick({{Alpha({{0, 0}, {5, 1}, {45, 1}, {60, 0}})},
                   {Alpha({{0, 0}, {5, 1}, {45, 1}, {60, 0}}), Size({{0, 0.75f}, {20, 1.25f}, {30, 1}})}},
                  index);
  }
  return {};
}
}  // namespace CMotion
