/*
 * Builds a cell of the board from sprites, lets its frame pulse and starts its motions. OnBuilt
 * fixes depths and motions, then Build gives size and look; the pulse relies on that size.
 */
#include "scenes/quest/field/board_cell.hpp"

#include <cmath>

#include "engine/clock.hpp"
#include "ui/floating.hpp"

using namespace CMotion;

void BoardCell::OnBuilt() {
  object->GetOrAdd<Floating>();
  door_->GetOrAdd<Floating>();
  frame->object->localPosition.z = 11;  // behind the row that follows
  mask->object->localPosition.z = door_->localPosition.z = -1;
  button->ButtonSprite = {face};
  button->collisionArray = {face};
  leftMotion_->registGhost = {{GhostID::GridDoorOpen, GhostGridDoorOpen::LeftDoor}};
  rightMotion_->registGhost = {{GhostID::GridDoorOpen, GhostGridDoorOpen::RightDoor}};
}

void BoardCell::Build(const std::string& board, Vec2 size) {
  size_ = size;
  for (Sprite* part : {&*face, &*mask}) part->object->localScale = {size.x, size.y, 1};
  for (Sprite* wing : {&*left_, &*right_}) wing->object->localScale = {size.x / 2, size.y, 1};
  left_->object->localPosition.x = -size.x / 4;
  right_->object->localPosition.x = size.x / 4;
  // Puts the board's name before each part's own, so a second call would add it twice.
  for (Sprite* part : {&*frame, &*face, &*mask, &*left_, &*right_}) part->object->name = board + part->object->name;
}

void BoardCell::Blink(bool isBlinking) {
  // Asking again for the same state must not set the pulse back to its start.
  if (frame->object->IsActiveSelf() == isBlinking) return;
  time_ = 0;
  frame->object->SetActive(isBlinking);
}

void BoardCell::OnFrame() {
  constexpr float halfWave = 0.4f, smallest = 16 / 15.0f, largest = 17 / 15.0f;  // of the cell
  if (!frame->object->IsActiveSelf()) return;
  // Rises for 0.4 seconds and falls for 0.4. At 0.6 the wave is 1.5 and the rate 0.5: the frame is
  // 1.1 times the cell, with opacity 0.75.
  const float wave = std::fmod(time_ / halfWave, 2.0f), rate = wave < 1 ? wave : 2 - wave;
  const Vec2 size = size_ * Lerp(smallest, largest, rate);
  frame->color = {frameColor.r, frameColor.g, frameColor.b, Lerp(0.5f, 1.0f, rate)};
  frame->object->localScale = {size.x, size.y, 1};
  time_ += Clock::Delta();
}

void BoardCell::Appear() {
  object->SetActive(true);
  appearance->SelectPlay(0);
  appearance->Flush();
}

void BoardCell::OpenDoor() {
  door_->SetActive(true);
  // Each wing is half a cell wide, so both must start together.
  for (Possession* wing : {&*leftMotion_, &*rightMotion_}) {
    wing->SelectPlay(0);
    wing->Flush();
  }
}
