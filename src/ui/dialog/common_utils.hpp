#pragma once
#include <functional>
#include <string>

#include "engine/math.hpp"
#include "ui/dialog/message_dialogs.hpp"

class TextMesh;

// What several screens of the lobby do alike.
namespace CommonUtils {
// What to ask a player who carries more than there is room for, or for whom more waits than the box for deliveries
// holds: whether he wants to make room. None when there is enough.
Ref<DialogManager::ChipItemOver> CheckChipItemOver(bool countsChips = true, bool countsItems = true);
Ref<DialogManager::FlexHeight> CheckAcceptBoxOver();  // yes: in the box

using ClipBoardCallback = std::function<void(const std::string&)>;
void GetClipBoard(ClipBoardCallback callback);  // comes later
// Without line breaks unless `useReturn`, and not longer than `num` letters unless that is 0.
void GetClipBoardComplex(ClipBoardCallback callback, bool useReturn, int num);
void SetClipBoard(const std::string& text);

// Shows the player's drives in a gauge whose empty part has that place and size when there are none. For screens to
// come: none has such a gauge yet.
void SetActionInfo(TextMesh& textMesh, SceneObject& gaugeBlank, Vec3 initPos, Vec3 initScale);
}  // namespace CommonUtils
