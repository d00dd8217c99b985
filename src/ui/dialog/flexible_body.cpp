/*
 * Fits the body of a dialog to the number of lines in its message. Fit asks MoreLines for the
 * difference from the usual count, lets Stretch resize the frame and move the parts below, then
 * corrects the positions. The changes add to the current layout, so a second Fit would stretch it
 * again.
 */
#include "ui/dialog/flexible_body.hpp"

#include <algorithm>
#include <cmath>

#include "base/text.hpp"

namespace {
constexpr float LineHeight = 40;

// Whole numbers, or the pixels of the frames would be blurred.
void Move(SceneObject* part, float distance) { part->localPosition.y = std::trunc(part->localPosition.y) + distance; }
}  // namespace

void FlexibleBody::Stretch(int lines, std::initializer_list<SceneObject*> below) {
  float height = LineHeight * static_cast<float>(lines);
  for (Sprite* sprite : {frame.Get(), textBase.Get()}) {
    sprite->object->localScale.y = std::trunc(sprite->object->localScale.y) + height;
    sprite->ResetUV();
    Move(sprite->object, -height / 2);
  }
  for (SceneObject* part : below) Move(part, -height);
}

// A positive MaxLineCount wins over the text. With 3 usual lines, a message of 5 gives 2 and one
// of 1 gives 0; only a MaxLineCount below 3, such as 2, gives a negative result, here -1.
int FlexibleBody::MoreLines(const DialogManager::FlexHeight& pattern, int usualLines) {
  return (pattern.MaxLineCount > 0 ? pattern.MaxLineCount : std::max(LineCount(pattern.Message), usualLines)) -
         usualLines;
}

void FlexibleBody::Fit(const DialogManager::FlexHeight& pattern, std::initializer_list<SceneObject*> below,
                       int usualLines) {
  if (pattern.lineSpacing != 0) message->lineSpacing = pattern.lineSpacing;
  const int lines = MoreLines(pattern, usualLines);
  if (lines == 0) return;
  Stretch(lines, below);
  if (lines < 0) {
    message->object->localPosition.y += static_cast<float>(2 - 2 * lines);
    return;
  }
  // What has grown at the lower end is centred again.
  float shift = LineHeight / 2 * static_cast<float>(lines - 1);
  // For 3 more lines Stretch lowers the frame by 60 and the parts below by 120; the shift of 40
  // leaves them 20 and 80 lower.
  for (SceneObject* part : {frame->object, textBase->object, title->object, message->object, close->object})
    part->localPosition.y += shift;
  for (SceneObject* part : below) part->localPosition.y += shift;
}
