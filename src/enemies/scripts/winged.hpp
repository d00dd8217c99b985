/*
 * Turns guidelines into flows: fly or circle to come near, circle to avoid, flee to back off. The
 * constructor completes fly and flee, which share Glide for moving and for stopping when the way
 * is blocked. Beat gives both their speed from the clip time, and isLeft keeps the side of the
 * circle between frames.
 */
#pragma once
#include "enemies/enemy_script.hpp"

// Those with wings flap ahead, around the player, or away with their backs to him, and stop before they run into
// anybody.
class Winged : public EnemyScript {
 protected:
  // Some flap once and glide on, others fly until something is in their way or the map ends that near.
  Winged(uint32_t number, float playerMargin, bool glides, float edge = -Never)
      : EnemyScript(number), playerMargin(playerMargin), edge(edge) {
    thinkFrames = 30;
    m_AIBase.m_eType = EnemyAI::eType::eShooter;
    // From half speed up to full, reached at a Beat of 0.85, about 0.65 into the clip.
    Step flap{.clip = glides ? "waft" : "mov_f", .until = glides ? ClipEnd : Never, .each = [this] {
                return Glide(0.5f + 0.5f * std::min(Beat() / 0.85f, 1.0f));
              }};
    fly.steps.push_back(flap);
    flee.steps.push_back(flap);
    if (!glides) {
      turn.clip = "step";
      circle.steps[0].each = Aiming();
      return;
    }
    // As Beat is a sine, this is its cosine: full speed at first, 0.71 halfway, none at the end.
    const Step glide{.clip = "mov_f", .each = [this] { return Glide(std::sqrt(1 - Beat() * Beat())); }};
    fly.steps.push_back(glide);
    flee.steps.push_back(glide);
  }

  Flow fly{{{.clip = "step", .each = Aiming()}}};
  Flow flee{{{.clip = "step", .each = [this] { Turn(-ToTarget()); }}}};

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
        // Once near it circles instead, or it would fly into the player.
        if (m_AIBase.GetRange() != eNear) return Go(fly);
        return GoRound(m_AIBase.IsMarginAreaLeft());
      case eAvoidL: return GoRound(true);
      case eAvoidR: return GoRound(false);
      case eBack: return Go(flee);
      case eTurn: Go(turn); break;
      default: Neutral();
    }
  }

 private:
  static constexpr float Margin = 2.5f;
  const float playerMargin, edge;
  bool isLeft = false;

  Move turn{"idle", [this] { Turn(ToTarget()); }};
  Flow circle{{{.clip = "step"}, {.clip = "waft", .until = 0.7f, .each = [this] { return CircleOn(); }}}};

  // The map's middle is the origin, so a positive dot means heading outward; flying back in from
  // the edge stays possible.
  bool LeavesMap() const { return IsNearEdge(edge) && Dot(Ahead(), object->Position()) > 0; }
  float Beat() const { return std::sin(std::min(ClipTime(), 1.0f) * 90 * DegreesToRadians); }
  bool Glide(float speed) {
    if (IsPlayerAhead(playerMargin) || IsEnemyAhead(Margin) || LeavesMap()) {
      Neutral();
      return true;
    }
    Advance(Ahead(), speed);
    return false;
  }
  void GoRound(bool toLeft) {
    isLeft = toLeft;
    Go(circle);
  }
  // The side that KeepInside returns is stored, so a change of direction lasts into the next
  // frames.
  bool CircleOn() {
    isLeft = KeepInside(isLeft);
    Turn(Aside(isLeft));
    Advance(Aside(isLeft));
    return IsEnemyAhead(Margin);
  }
};
