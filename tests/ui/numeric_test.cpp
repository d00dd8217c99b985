/*
 * Checks a number drawn as a row of digit objects: which characters remain once leading zeros are
 * hidden, where they stand, and how the value runs up over time. A Numeric gets its value first
 * and is then read after Repaint() or after some frames of the engine, which the fixture owns.
 */
#include "ui/numeric.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "ui/sprite.hpp"

using testing::ElementsAreArray;
using Alignment = Numeric::Alignment;

namespace {
struct NumericTest : testing::Test {
  Numeric* New(int maxDigits, const std::string& format = "0") {
    SceneObject* object = SceneObject::New("number");
    // The fields are filled while the object is inactive, so that activation already finds them
    // set.
    object->SetActive(false);
    auto* number = object->Add<Numeric>();
    number->maxDigits = maxDigits;
    number->strFormat = format;
    number->punctuationSpace = -8;
    object->SetActive(true);
    return number;
  }
  Engine engine;
};
}  // namespace

TEST_F(NumericTest, HidesWhatIsInFront) {
  struct {
    int maxDigits;
    std::string format;
    double value;
    std::string shown, withZeros;
  } cases[] = {
      {5, "0", 1234, "1234", "1234"},
      {1, "0", 0, "0", "0"},
      {3, "0", 0, "", "0"},
      {2, "00", 5, "5", "05"},
      {4, "0.0", 0.5, ".5", "0.5"},
      {4, "0", -12, "12", "12"},
      {6, "#,0", 1234, "1,234", "1,234"},
      {3, "0", 12345, "123", "123"},
  };
  for (auto& [maxDigits, format, value, shown, withZeros] : cases) {
    Numeric* number = New(maxDigits, format);
    number->SetValue(value);
    number->Repaint();
    EXPECT_EQ(number->ShownText(), shown);
    // Not repainted in between: ShownText() has to follow the flag at once. With "00" and 5 it
    // turns from "5" into "05".
    number->bZeroVisible = true;
    EXPECT_EQ(number->ShownText(), withZeros);
  }
}

TEST_F(NumericTest, LaysItsDigitsOut) {
  struct {
    Alignment alignment;
    std::vector<float> places;
  } cases[] = {
      {Alignment::Left, {16, 40, 64}},
      {Alignment::Center, {-24, 0, 24}},
      {Alignment::Right, {-64, -40, -16}},
  };
  for (auto& [alignment, places] : cases) {
    // "1.5" has three characters, so three of the digits are active, in steps of 24 for each
    // alignment.
    Numeric* number = New(5, "0.0");
    number->alignment = alignment;
    number->SetValue(1.5);
    number->Repaint();
    std::vector<float> seen;
    for (auto& digit : number->object->Children())
      if (digit->IsActive()) seen.push_back(digit->localPosition.x);
    EXPECT_THAT(seen, ElementsAreArray(places));
  }
}

TEST_F(NumericTest, CountsUpFromWhereItIs) {
  Numeric* number = New(3);
  engine.Frame(0.25f);
  number->SetValueCountUp(100, 1);
  // Two frames of 0.25 are half of the one second, so the value must lie strictly between both
  // ends.
  for (int i = 0; i < 2; ++i) engine.Frame(0.25f);
  const double reached = number->currentValue;
  EXPECT_GT(reached, 0);
  EXPECT_LT(reached, 100);
  number->SetValueCountUp(200, 1);
  EXPECT_EQ(number->currentValue, reached);
  for (int i = 0; i < 5; ++i) engine.Frame(0.25f);
  EXPECT_EQ(number->ShownText(), "200");
  number->SetValueCountUp(300, 1);
  number->SetValue(7);
  // SetValue() ends the count towards 300; otherwise this frame would move the value on from 7.
  engine.Frame(0.25f);
  EXPECT_EQ(number->ShownText(), "7");
}
