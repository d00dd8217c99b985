/*
 * Plays a short show over a menu screen and gives the screen back afterwards. CoStage opens the
 * window, runs CoPlay beside itself and waits for a press; CoPlay sends the same message as the
 * close button when its signs are through, so both ways lead to one ending. The light then covers
 * the closing of the window and the return of the quick menu.
 */
#include "scenes/lobby/staging.hpp"

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/chip.hpp"
#include "state/item_names.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"

namespace {
constexpr std::size_t MostMaterial = 6;

struct StagingWindow : CMotion::Possession {
  struct Piece : Component {
    Child<ItemPicture> picture{this, "Picture"};
    Child<TextMesh> name{this, "Name"};
  };
  Child<CellRow> row{this, "Material"};
  Children<Piece> material{row, "Material", static_cast<int>(MostMaterial)};
  Child<ItemPicture> made{this, "Made", [](ItemPicture& part) { part.object->localScale = {170, 170, 1}; }};
  Child<UIChipAwakeningRankIcon> awakeRank{this, "AwakeRank"};
  Child<TextMesh> sign{this, "Sign", [](TextMesh& part) {
                         part.characterSize = 2;
                         part.color = {1, 0.82f, 0.25f};
                       }};
  Child<TextMesh> skip{this, "UICloseButton/Text", [](TextMesh& part) { part.text = "Skip"; }};

  void Show(const Staging& show) {
    Staging::Items shown = show.material;
    // Empty places are dropped from the copy, so that the rest moves up: of three with the second
    // null, the first two pictures are used.
    std::erase(shown, nullptr);
    for (std::size_t i = 0; i < MostMaterial; ++i) {
      material[i]->object->SetActive(i < shown.size());
      if (i >= shown.size()) continue;
      material[i]->picture->Show(*shown[i]);
      material[i]->name->text = LobbyUtility::GetMultiLineName(shown[i]->Name, 8);
    }
    if (show.made) made->Show(*show.made, true);
    if (const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(show.made.get()))
      awakeRank->Init(chip->Awakening, chip->IconID, *made->object);
  }

  // The signs are taken by value, as the task needs them across its pauses. Two signs last 2.4
  // seconds: one pause before them and one after each.
  Task CoPlay(std::vector<Staging::Sign> signs) {
    constexpr float pause = 0.8f;
    co_await Seconds(pause);
    for (auto& each : signs) {
      sign->text = each.name;
      if (each.sound) each.sound();
      co_await Seconds(pause);
    }
    Scene::Message("UICloseButton");  // it ends as if the player had asked for it
  }
};
}  // namespace

Task CoLight(bool isOn, float seconds) {
  constexpr Color white{1, 1, 1, 1};
  isOn ? Global::fade->Fadeout(0, white, seconds) : Global::fade->Fadein(0, white, seconds);
  co_await Seconds(seconds);
}

Task CoStage(Staging show) {
  MenuBaseScene* screen = InterludeBase::Screen();
  if (!screen) co_return;
  Interlude<StagingWindow> stage;
  stage.window->Show(show);
  const bool hadMenu = Global::quickMenu->IsVisible();
  Global::quickMenu->SetVisible(false);
  screen->ClearGuideMessage();
  co_await stage.CoOpen();
  screen->ShowHeader(false);  // until the next window
  Ticket play = stage.window->Run(stage.window->CoPlay(show.signs));
  co_await stage.CoNext();
  // After an early press this keeps the remaining signs from sounding and a second close message
  // from being sent.
  play.Stop();
  co_await CoLight(true);
  co_await stage.CoEnd(false);
  Global::quickMenu->SetVisible(hadMenu);
  co_await CoLight(false);
}
