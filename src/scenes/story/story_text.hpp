#pragma once
#include "content/records/story.hpp"
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "engine/texture.hpp"
#include "ui/floating.hpp"
#include "ui/sprite.hpp"

// Somebody who isn't on the stage, but looks out of the window of what is said.
class StoryPortrait : public Floating {
 public:
  StoryPortrait();
  void Show(const Contents::Story::Text::Parameter& step, const Contents::Story::Text::Character& who);

 private:
  Child<Sprite> frame_{this, "Frame"}, face_{this, "Face"};
  std::unique_ptr<Texture> picture_;
};

// What is said in a story, letter by letter: in a window with the speaker's name, or over the picture.
class StoryText : public Floating {
 public:
  using Step = Contents::Story::Text::Parameter;

  StoryText();

  void Show(const Step& step);
  void Complete();  // all of it at once, but for what leads on by itself once it has been typed
  bool IsRepeated() const { return isRepeated_; }  // the one before has said the same
  void Hide();
  bool IsComplete() const { return isComplete_; }
  bool isPaused = false;

  static bool IsNarration(const Step& step);
  static bool IsChoice(const Step& step);
  static std::string Fill(const std::string& text);                  // with line breaks and the player's name
  static std::vector<std::string> LinesOf(const std::string& text);  // all letters as large as the others

 private:
  Task CoType();
  Task CoAppear();
  void PointAtSpeakers(const Step& step);
  void SetComplete();

  Child<Sprite> window_{this, "Window"};
  Child<TextMesh> speaker_{this, "Speaker"}, message_{this, "Message"}, narration_{this, "Narration"};
  Child<TextMesh> voiceMark_{this, "VoiceMark"},
      nextMark_{this, "PageNextIcon"};                   // the line is spoken; a touch leads on
  Children<TextMesh> arrows_{this, "Arrow", 3, Hidden};  // to the left, to the middle and to the right
  Children<StoryPortrait> portraits_{this, "Portrait", 3, Hidden};
  std::string text_;
  std::pair<std::string, std::string> last_;  // who has said what
  bool isRepeated_ = false;
  bool leadsOn_ = false;   // by itself, when it has been typed
  bool hasSound_ = false;  // whose end leads on instead of the text's
  bool isComplete_ = true;
  bool isChoice_ = false;
  Ticket writing_;
};
