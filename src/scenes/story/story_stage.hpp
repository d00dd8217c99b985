#pragma once
#include "content/records/story.hpp"
#include "engine/clip_player.hpp"
#include "engine/declared.hpp"
#include "engine/texture.hpp"
#include "ui/floating.hpp"
#include "ui/sprite.hpp"

inline void StaysInPlace(Component& part) { part.object->Add<Floating>(); }

// An effect that a story names. One whose name ends with "loop" goes on as long as the steps name it.
class StoryEffect {
 public:
  void Show(const std::string& action, SceneObject* stage, Vec3 place);
  bool IsPlaying(bool isDrawn) const;  // it has clips that end, and they haven't yet; no placeholders

 private:
  std::string name_;
  Handle<SceneObject> effect_;
};

// Somebody on the stage: a character or a companion.
class StoryFigure : public Component {
 public:
  using Step = Contents::Story::Text::Parameter;
  using Character = Contents::Story::Text::Character;

  void Enter(const Step& step, const Character& who);  // also another one, or nobody
  void Vanish();
  bool IsAwaited() const { return isAwaited_; }  // the story waits until the figure has come

 private:
  Task CoChange(bool isCut, bool isLate);
  Task CoFade(float to);
  void Draw(const std::string& motionBefore);

  Child<ClipPlayer> motion_{this, "Motion", StaysInPlace};
  Child<Sprite> body_{motion_, "Body", [](Sprite& part) { part.color.a = 0; }};
  Character shown_;
  std::string stepAction_;  // tones everybody
  StoryEffect effect_;
  bool isAwaited_ = false;
  Ticket change_;
};

// What is seen behind the text of a story.
class StoryStage : public Floating {
 public:
  using Step = Contents::Story::Text::Parameter;

  StoryStage();

  void Show(const Step& step);
  void Clear(Color color);
  void Hold(bool isHeld);  // nothing moves meanwhile
  bool IsAwaited() const;
  bool IsEffectPlaying(bool isDrawn = false) const { return effect_.IsPlaying(isDrawn); }
  static Color Toned(float light, std::initializer_list<std::string_view> actions);  // a picture's colour, maybe sepia

 private:
  Task CoFadeIn();
  Task CoFadeOut();
  Task CoFlash(Color color);

  Texture white_{"White", 1, 1};
  Child<Sprite> base_{this, "Base"};
  Child<ClipPlayer> motion_{this, "Motion", StaysInPlace};  // of the background
  Child<Sprite> back_{motion_, "Back"}, front_{motion_, "Front"}, flash_{this, "Flash"};
  Children<StoryFigure> figures_{this, "Figure", 3};
  StoryEffect effect_;
  std::string background_, backgroundMotion_;
  Ticket fading_, flashing_;
};
