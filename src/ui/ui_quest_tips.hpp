#pragma once
#include <string>
#include <utility>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/motion/possession.hpp"

// The tip while a quest or the lobby is loaded, and after the title the news of the last update.
class UIQuestTips : public Component {
 public:
  static inline bool fromTitleSequence = false;  // the title is left for the lobby

  Child<CMotion::Possession> allPurposeBalloon{this, "AllPurposeLeftSideWindow"};
  Child<TextMesh> explain{allPurposeBalloon, "Explain"};
  Child<SceneObject> UpdateTips{this, "WindowDialog_UpdateTips", Hidden};

  void OnFirstFrame() override {
    if (std::exchange(fromTitleSequence, false)) UpdateTips->SetActive(true);
    Run(allPurposeBalloon->CoPlay(0));
  }
};
