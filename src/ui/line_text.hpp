#pragma once
#include <string>
#include <vector>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"

// A band with a few lines of text that unfolds and folds up again. Whoever makes it destroys it.
class LineText : public Component {
 public:
  enum class LineTextType : int { Default, OpGet, SideStory, TowerQuestBlockInfo, OrderProgress };

  static LineText* CreateLineText(SceneObject* parent, LineTextType type = LineTextType::Default);
  // All of it: the lines are seen for a while, in front of the screen's windows.
  static Task CoShow(std::vector<std::string> lines, float seconds = 1, LineTextType type = LineTextType::Default);

  Child<TextMesh> textMesh{this, "Text"};
  Child<AtlasSprite> picture{this, "Picture", Hidden};  // beside the lines

  // To the end of the time for which the lines have been shown, and from then on.
  Task CoOpen(std::vector<std::string> lines, float showSec = 1, float scalingSec = 0.1f);
  Task CoClose(float showSec = 0, float scalingSec = 0.1f);

  // Marks lines as done. There are marks for up to three lines.
  void ShowOrderClearIcon(const std::vector<bool>& isClear);

 private:
  Task CoScale(float from, float to, float seconds);

  Children<AtlasSprite> icon_{this, "Icon", 3, Hidden};
};
