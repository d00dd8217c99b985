/*
 * Checks components that declare their child objects as fields: adding such a component finds or
 * makes the objects, fills the fields and runs their set-up functions. Small components below
 * stand for typical uses, and the tests build them, clone them or make them from templates and
 * shapes. A clone is built by the same declarations and then receives the values of the original.
 * The fixture collects logged errors, because a failed build or an unknown resource gives null and
 * a message.
 */
#include "engine/declared.hpp"

#include <gmock/gmock.h>

#include "base/log.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
struct Label : Component {
  std::string text;
  // Carries the text over to a clone. The cast relies on being handed a component of the same
  // class.
  void CopyFrom(const Component& other) override { text = static_cast<const Label&>(other).text; }
};

struct Row : Component {
  Child<Label> name{this, "Name"};
};

struct Window : Component {
  // The path makes Head as well if it is not there. The function runs once the label exists.
  Child<Label> title{this, "Head/Title", [](Label& label) { label.text = "set up"; }};
  // Three objects numbered from 1, so slots[2] is Slot_3. Hidden ones are made but inactive.
  Children<Label> slots{this, "Slots/Slot_{}", 3, Hidden, 1};
  Child<SceneObject> panel{this, "Panel", Hidden};
  // An optional field never makes its object: absent stays empty, while present shares the label
  // that title made.
  Optional<Label> absent{this, "Head/Absent"}, present{this, "Head/Title"};
  // Nothing is built until Instantiate is called, and the function then runs on each new row.
  Template<Row> row{this, "Row", [](Row& made) { made.name->text = "new"; }};
  // Paths in a group start at the group's object, so back is found at Footer/Back.
  struct Footer : Group {
    using Group::Group;
    Child<Label> back{this, "Back"};
  } footer{this, "Footer"};

  int wakes = 0;
  void OnWake() override { ++wakes; }
};

struct Ring : Component {
  // Each ring declares another ring below it, so building one would never end by itself.
  Child<Ring> next{this, "Next"};
};

// Completes itself with a label unless its owner declared one.
struct Stock : Component {
  Handle<Label> label;
  // Runs late enough to find a label that the owner declares after the stock part. Adding one any
  // earlier would leave two labels on the same object.
  void OnBuilt() override { label = object->GetOrAdd<Label>(); }
};
struct StockOwner : Component {
  // Both fields name the same object, with the stock part first, which is the harder order for
  // OnBuilt.
  Child<Stock> stock{this, "Part"};
  Child<Label> label{this, "Part"};
};

struct DeclaredTest : testing::Test {
  DeclaredTest() {
    LogErrorsTo([this](std::string_view text) { errors.emplace_back(text); });
  }
  // The body runs before the members are destroyed, so nothing is logged into the list once it is
  // gone.
  ~DeclaredTest() override { LogErrorsTo(nullptr); }
  std::vector<std::string> errors;
  Engine engine;
};
}  // namespace

TEST_F(DeclaredTest, AFieldMakesItsObject) {
  SceneObject* object = SceneObject::New("Window");
  // Head exists before the window is added and must be used as it is, not made a second time.
  SceneObject* head = SceneObject::New("Head", object);
  Window* window = object->Add<Window>();
  EXPECT_EQ(window->title->object->Parent(), head);
  EXPECT_EQ(window->title->text, "set up");
  EXPECT_EQ(object->Find("Slots/Slot_3"), window->slots[2]->object);
  EXPECT_FALSE(window->slots[0]->object->IsActive());
  EXPECT_FALSE(window->panel->IsActive());
  EXPECT_FALSE(window->absent);
  EXPECT_EQ(window->present.Get(), window->title.Get());
  EXPECT_EQ(window->footer.back->object->Path(), "Window/Footer/Back");
  EXPECT_EQ(window->wakes, 1);
}

TEST_F(DeclaredTest, TemplatesAreBuiltOnDemand) {
  Window* window = SceneObject::New("Window")->Add<Window>();
  EXPECT_FALSE(window->object->Find("Row(Clone)"));
  Row* row = window->row.Instantiate(window->panel);
  EXPECT_EQ(row->object->name, "Row(Clone)");
  EXPECT_EQ(row->object->Parent(), window->panel.Get());
  EXPECT_EQ(row->name->text, "new");
}

TEST_F(DeclaredTest, StockPartsUseWhatTheirOwnerDeclares) {
  auto* owner = SceneObject::New("Owner")->Add<StockOwner>();
  EXPECT_EQ(owner->stock->label.Get(), owner->label.Get());
  // One Stock and one Label, so no second label was added.
  EXPECT_EQ(owner->label->object->Components().size(), 2u);
}

// Two components of one class must be matched in order. Looking them up by class alone would copy
// "first" into both or drop one.
TEST_F(DeclaredTest, ACloneHasAsManyComponentsOfAClass) {
  SceneObject* object = SceneObject::New("Speaker");
  object->Add<Label>()->text = "first";
  object->Add<Label>()->text = "second";
  auto copies = object->Clone()->GetAll<Label>();
  ASSERT_EQ(copies.size(), 2u);
  EXPECT_EQ(copies[0]->text + " " + copies[1]->text, "first second");
}

TEST_F(DeclaredTest, ACloneIsBuiltAgainWithWhatWasSet) {
  Window* window = SceneObject::New("Window")->Add<Window>();
  window->title->text = "changed";
  window->row.Instantiate(window->panel)->name->text = "a row";
  SceneObject* clone = window->object->Clone();
  auto* copy = clone->Get<Window>();
  EXPECT_EQ(clone->name, "Window(Clone)");
  EXPECT_NE(copy->title.Get(), window->title.Get());
  // Building the clone sets "set up" first, and the copied value must come after it.
  EXPECT_EQ(copy->title->text, "changed");
  // The panel is hidden, so the search has to include inactive objects. The row was made on demand
  // and is copied too.
  EXPECT_EQ(copy->panel->GetBelow<Row>(true)->name->text, "a row");
  // Children made by the declarations must not be copied on top of those the clone built for
  // itself.
  EXPECT_EQ(clone->ChildCount(), window->object->ChildCount());
}

TEST_F(DeclaredTest, ACircleIsReported) {
  EXPECT_EQ(Instantiate(Shape<Ring>("Ring")), nullptr);
  EXPECT_THAT(errors, ElementsAre(HasSubstr("circle")));
  // The half-built rings are removed again. The window built next shows that one failure does not
  // block later builds.
  EXPECT_TRUE(Scenes::Roots().empty());
  EXPECT_TRUE(Instantiate(Shape<Window>("Window")));
}

TEST_F(DeclaredTest, AnUnknownTemplateIsReportedOnce) {
  Resources::Register("Prefabs/Row", Shape<Row>("Row"));
  EXPECT_TRUE(Resources::Load("Prefabs/Row"));
  EXPECT_FALSE(Resources::Load("Prefabs/Rwo"));
  // The second attempt fails as well but adds no message, as the list below has just one.
  EXPECT_FALSE(Resources::Load("Prefabs/Rwo"));
  EXPECT_THAT(errors, ElementsAre(HasSubstr("Prefabs/Rwo")));
}
