#pragma once
#include <functional>
#include <string>
#include <utility>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// A line of help at the top of a screen. A text that is too long for it rests for a while, then passes by.
class LobbyGuide : public Component {
 public:
  Child<TextMesh> GuideText{this, "GuideText"};
  // Whenever the text has passed and comes again.
  void LoopCallback(std::function<void()> callback) {
    loopCallback_ = std::move(callback);
    isLoopCallbackNew_ = true;
  }

  void SetGuideMessage(const std::string& assign);  // the key of an interface text
  // It may take the place of the text before, wherever that is, and a short one may pass by too.
  void SetGuideMessageDirect(const std::string& message, bool initPos = true, bool forceLoop = false);
  void ClearGuideMessage() { SetGuideMessageDirect(""); }

  void OnFrame() override;

 private:
  void Rest();

  std::function<void()> loopCallback_;
  bool isLoopCallbackNew_ = false;
  bool forceLoop_ = false;
  double stopLimit_ = 0;  // until then it rests
};
