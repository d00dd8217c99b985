#pragma once
#include "scenes/lobby/leisure/dice_challenger.hpp"
#include "scenes/lobby/leisure/dice_table.hpp"
#include "scenes/lobby/leisure/videdo_duda.hpp"
#include "ui/large_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lists/signs.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/word_picture.hpp"

// What one side has thrown.
class VidedoDuda_ScoreBoard : public Component {
 public:
  Child<TextMesh> name{this, "Name/Text"};

  void ShowScore(const std::vector<int>& dice, int fever);
  void ResetUI();

 private:
  Child<Signs> dice_{this, "Dice", [](Signs& part) { part.size = 1.6f; }};
  Child<TextMesh> num_{this, "Sum/Text"};
  Child<Badge> fever_{this, "Fever/Text"};
};

// Shows the throws of a round. The player throws with a touch, and cuts short what he has seen enough of.
class DiceBattle : public CMotion::Possession {
 public:
  struct Stage {  // what the screen lends
    Handle<DiceChallenger> challenger;
    Handle<DiceTable> table;
  };

  Task CoPrepare(Stage stage, const VidedoDuda& game);
  Task CoPlay(VidedoDuda::Roll roll, bool isLastChallenger);
  void Take(std::string_view message);  // that a control has sent

  void OnLateFrame() override;

 private:
  Task CoThrow(std::vector<int> dice, bool isPlayer);
  void ResetScores();
  void ShowThrow(const std::vector<int>& dice, int fever, bool isPlayer);
  float Announce(VidedoDuda::ResultTypes result, bool isLastChallenger);

  void Await(const Handle<UIButton>& control);  // the one that cuts short what follows
  Task CoPass(float seconds);

  Child<LargePicture> cutIn_{this, "CutIN_Char", Hidden};
  Child<TextMesh> odds_{this, "Odds"};
  Child<WordPicture> sign_{this, "Sign"};
  Child<Sprite> cloth_{this, "Table"};
  Child<VidedoDuda_ScoreBoard> player_{this, "Player"}, enemy_{this, "Enemy"};
  Child<UIButton> touch_{this, "DiceTouch", Hidden};
  Child<UICommonButton> skip_{this, "SkipButton", Hidden};
  Child<ScreenAnchor> skipEdge_{
      skip_, "", [](ScreenAnchor& edge) { edge.anchorPoint = ScreenAnchor::ANCHOR_POINT::BOTTOM_RIGHT; }};

  Stage stage_;
  Handle<UIButton> awaited_;
  bool isCut_ = false;
};
