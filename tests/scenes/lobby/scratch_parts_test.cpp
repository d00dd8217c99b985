/*
 * Checks two pieces of the scratch screen without a server or a full lobby: the digits a balloon
 * lights for a count, and the draws a dialog offers for the player's balance and the price.
 */
#include "scenes/lobby/scratch/scratch_parts.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_account.hpp"
#include "state/global_scrach.hpp"
#include "support/game_engine.hpp"

namespace {
struct ScratchPartsTest : testing::Test {
  // Declared before the scene, because members initialize in this order and the engine must exist
  // first.
  GameEngine engine;
  Scene* scene = SceneObject::New("Scene")->Add<Scene>();
};
}  // namespace

TEST_F(ScratchPartsTest, ABalloonShowsOneDigitOfEachKind) {
  auto* balloon = SceneObject::New("Balloon")->Add<TimesBaloon>();
  // Joins the indices of all active digits, so a digit left lit from the previous count would
  // lengthen the text and fail the comparison.
  const auto shown = [](const auto& digits) {
    std::string text;
    for (int i = 0; i < std::ssize(digits); ++i)
      if (digits[static_cast<std::size_t>(i)]->object->IsActive()) text += std::to_string(i);
    return text;
  };
  for (auto [count, text] : {std::pair{150, "99"}, {10, "10"}, {9, "9"}, {0, "0"}}) {
    balloon->ShowOkUI(count);
    EXPECT_EQ(shown(balloon->objOKNum1dList) + shown(balloon->objOKNum10dList) + shown(balloon->objOKNum01dList), text);
  }
}

TEST_F(ScratchPartsTest, OffersAsManyDrawsAsThePlayerHasFunFor) {
  Global::account->Account = New<Parameter::Account::AccountInfo>();
  auto scratch = New<Parameter::Scrach::ScrachList>();
  Global::scrach->ScrachList = {scratch};
  auto* dialog = SceneObject::New("Dialog")->Add<ScratchDialog>();
  // 250 / 20 gives 12, capped at 10; 50 / 20 rounds down to 2; a price of 0 must yield 0 draws.
  for (auto [fun, price, draws] : {std::tuple{250u, 20, 10}, {50u, 20, 2}, {50u, 0, 0}}) {
    Global::account->Account->fun = fun;
    scratch->gachaPrice = price;
    EXPECT_EQ(dialog->GetFunContinuity(), draws);
  }
}
