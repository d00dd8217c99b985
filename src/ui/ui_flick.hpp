#pragma once
#include <array>
#include <memory>
#include <string>

#include "ui/ui_2d.hpp"

// An area that tells the scene what a finger does on it, by messages with the name of its object and a FlickDirectID.
// While the finger is down, the name with "_Hold" comes in every frame, with the way since the last one in pixels.
class UIFlick : public UIClick2D {
 public:
  enum class FlickDirectID : int { Left, Right, Front, Back, Tap, Trg, Release, Cancel, Hold, TwoTouch, Max };

  float FlickDecision = 50;  // pixels from where the finger came to where it leaves; a shorter way is a tap
  float AngleDiff = 30;      // degrees by which a flick may miss its direction

  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;
  void Reset() override { bStart_ = false; }

  virtual void OnTap() { Send(FlickDirectID::Tap); }
  virtual void OnFlick(float flickDir);  // degrees, counter-clockwise from the right

 protected:
  void Send(FlickDirectID what) const;
  void SendHold(float way);               // takes the memory of those before it
  Vec3 oldHoldPosition;                   // of the finger in the last frame
  void ResetFlick() { bStart_ = false; }  // what the finger does now is neither tap nor flick

 private:
  bool bStart_ = false;  // a touch that began here goes on
  Vec3 flickStartVector_;
  std::string holdName_;
  std::array<std::shared_ptr<float>, 2> ways_{std::make_shared<float>(), std::make_shared<float>()};  // in one frame
};
