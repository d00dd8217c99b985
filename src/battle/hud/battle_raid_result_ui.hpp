#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "framework/state/sequence.hpp"

// How the battle against a raid boss went, and what the guide says to it. A touch goes on to the next step.
class BattleRaidResultUI : public Component {
 public:
  enum class ClearEvaluate { QuestClear, SuccessDrive, SuccessPull, QuestClearDPS };

  void InitBattleResult(ClearEvaluate evaluate);
  void OnTap();
  bool IsUISequenceEnd() const { return step_.Current == Step::End; }

  void OnFrame() override;

 private:
  enum class Step { Caption, Comment, End };

  Child<TextMesh> caption_{this, "Caption", [](TextMesh& text) { text.characterSize = 2; }};
  struct Balloon : Group {
    using Group::Group;
    Child<TextMesh> name{this, "Name"}, comment{this, "Comment"};
  } balloon_{this, "Balloon"};
  Typedefine::Sequence step_{Step::End};
};
