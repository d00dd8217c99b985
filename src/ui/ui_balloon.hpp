#pragma once
#include <string>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/stretch_sprite.hpp"

// The mark that there is more to read: four pictures in turn.
class PageNextIcon : public AtlasSprite {
 public:
  void OnActivated() override { Run(CoTurn()); }

 private:
  Task CoTurn();
};

// What somebody says, in a frame that grows with it. The frame has three shapes.
class UIBalloon : public Component {
 public:
  Children<StretchAtlasSprite> baseSprite{this, "Base", 3};
  Child<PageNextIcon> pageNextIconSprite{this, "PageNextIcon"};
  Child<AtlasSprite> voicemarkSprite{this, "VoiceMark", [](AtlasSprite& mark) {
                                       mark.atlasIdentifier = "voicemark";
                                       mark.object->localScale = {32, 32, 1};
                                       mark.object->SetActive(false);
                                     }};
  Child<TextMesh> guideName{this, "GuideName"}, explain{this, "Explain"};

  void SetBalloon(const std::string& speaker, const std::string& text) { Show(speaker, text + "\r\n"); }
  void SetBalloonType(int type);  // 0 to 2; after SetBalloon, since the last one has its texts elsewhere
  void SetActiveVoiceMark(bool isActive) { voicemarkSprite->object->SetActive(isActive); }
  void ResetText() { explain->text.clear(); }

  void OnWake() override;

 protected:
  void Show(const std::string& speaker, const std::string& text);

  int usualLines = 2;  // for which the layout has room
  float charHeight = 21;

 private:
  struct {
    Vec3 size, name, text, pageNext, voice;
  } layout_;  // for usualLines
};

// The tips during a download.
class UIRightSideBalloon : public UIBalloon {
 public:
  UIRightSideBalloon() {
    usualLines = 3;
    charHeight = 33;
  }
  void SetBalloon(const std::string& text);
};
