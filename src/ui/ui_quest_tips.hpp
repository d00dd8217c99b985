#pragma once
#include <string>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/motion/possession.hpp"

// The tip while a quest or the lobby is loaded, and after the title the news of the last update.
class UIQuestTips : public Component {
 public:
  Child<CMotion::Possession> allPurposeBalloon{this, "AllPurposeLeftSideWindow"};
  Child<TextMesh> explain{allPurposeBalloon, "Explain"};
  Child<SceneObject> UpdateTips{this, "WindowDialog_UpdateTips", Hidden};

  void OnFirstFrame() override { Run(allPurposeBalloon->CoPlay(0)); }
};
