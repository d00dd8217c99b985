#pragma once
#include "ui/sprite.hpp"
#include "ui/ui_2d.hpp"

// Shows which part of a list is seen. The player can drag its thumb.
class UIScrollBar : public UIClick2D {
 public:
  enum class Arrangement : int { Horizontal, Vertical };

  Arrangement arrangement = Arrangement::Vertical;
  Handle<Sprite> BarSprite;             // the thumb, in the beginning as long as the whole bar
  Handle<Sprite> ArrowBegin, ArrowEnd;  // optional: there is more on that side
  float MinimumLock = 50;               // the least length of the thumb
  Color defaultColor{0.09803922f, 0.6862745f, 0.88235295f}, targetColor{0.9529412f, 0.59607846f, 0};
  bool IsHit = false;  // the player drags it

  // How much of the way through the list is behind, and how much of the list is seen; both from 0 to 1.
  void CalcBar(float behind, float seen);
  float DraggedTo() const;  // how much the player wants to have behind
  void Length(float length) { length_ = length; }
  void FadeIn() { shown_ = 0; }  // with what it belongs to

  void SetColor(Color color) override { BarSprite->SetColor(color); }
  void OnBuilt() override;
  void OnWake() override;
  void OnActivated() override { FadeIn(); }
  void OnFrame() override;
  void OnTrg(bool bHit) override;
  void OnRelease(bool bHit) override;
  void OnApplicationFocus(bool isFocused) override;

 private:
  float& Along(Vec3& vector) const { return arrangement == Arrangement::Vertical ? vector.y : vector.x; }
  float Travel() const;  // of the thumb's middle, to both sides of the bar's; negative when it goes down

  float length_ = 400;  // unless the thumb of the layout is longer than its least length
  float shown_ = 0;     // for so many seconds
};
