#pragma once
#include <functional>
#include <string>

#include "engine/math.hpp"

class SceneObject;
class TextMesh;

// What several screens of the lobby do alike.
namespace CommonUtils {
using Action = std::function<void()>;

// Whether the player carries more than there is room for. The checks open a dialog about it if so.
bool IsNeedsCheckChipItemOver();
bool CheckChipItemOver(Action expandCallback, Action labCallback, std::function<void(bool isChipOver)> shopCallback,
                       Action closeCallback);
bool IsNeedsAcceptBoxOver();
bool CheckAcceptBoxOver(Action acceptBoxCallback, Action noCallback, Action closeCallback);

using ClipBoardCallback = std::function<void(const std::string&)>;
void GetClipBoard(ClipBoardCallback callback);  // comes later
// Without line breaks unless `useReturn`, and not longer than `num` letters unless that is 0.
void GetClipBoardComplex(ClipBoardCallback callback, bool useReturn, int num);
void SetClipBoard(const std::string& text);

// Shows the player's action points; `gaugeBlank` covers the empty part of the gauge, from its place and size when
// empty.
void SetActionInfo(TextMesh& textMesh, SceneObject& gaugeBlank, Vec3 initPos, Vec3 initScale);
}  // namespace CommonUtils
