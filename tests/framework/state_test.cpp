/*
 * Exercises the state machines frame by frame: State with its start, update, late, end and message
 * callbacks, SimpleState with a single callback, and Sequence with a step number and a timer. In
 * all three a call to Next is only a request, and the change happens in the following Update. The
 * Shop machine records its callbacks with the current state number so that their order can be
 * compared.
 */
#include "framework/state/state.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "framework/state/sequence.hpp"
#include "framework/state/simple_state.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// A machine of three states that records what it is called for.
struct Shop {
  enum class StateID { Menu, Purchase, Farewell };
  Typedefine::State state{StateID::Menu};
  std::vector<std::string> calls;
  // Runs inside End, so that a test can call Next while a change is under way.
  std::function<void()> onEnd = [] {};

  Shop() {
    // States are numbered in the order they are added, which must match StateID. The second has no
    // late callback, and the third has only a start.
    state.Add(this, &Shop::Start, &Shop::Run, &Shop::Late, &Shop::End, &Shop::Message);
    state.Add(this, &Shop::Start, &Shop::Run, &Shop::End, &Shop::Message);
    state.Add(this, &Shop::Start, nullptr, nullptr, nullptr);
  }
  void Log(std::string call) { calls.push_back(call + std::to_string(state.Current())); }
  void Start() { Log("start"); }
  void Run() { Log("update"); }
  void Late() { Log("late"); }
  void End() {
    Log("end");
    onEnd();
  }
  void Message(const std::string& message, const Any& parameter) { Log(message + parameter.ValueOr<std::string>("")); }
  std::vector<std::string> Frame() {
    calls.clear();
    state.Update();
    return calls;
  }
};
}  // namespace

TEST(State, ChangesInItsUpdate) {
  Shop shop;
  // Before the first Update no state has been entered, so neither messages nor LateUpdate reach
  // state 0.
  shop.state.MessageControl("lost", {});
  shop.state.LateUpdate();
  EXPECT_THAT(shop.calls, IsEmpty());
  EXPECT_THAT(shop.Frame(), ElementsAre("start0", "update0"));

  // Branch changes at once, but state 0 still gets the message and the late call until the next
  // Update.
  shop.state.Next(Shop::StateID::Purchase, 7);
  EXPECT_EQ(shop.state.Branch, 7);
  shop.calls.clear();
  shop.state.MessageControl("buy", "sword");
  shop.state.LateUpdate();
  EXPECT_THAT(shop.calls, ElementsAre("buysword0", "late0"));
  EXPECT_THAT(shop.Frame(), ElementsAre("end0", "start1", "update1"));

  // Asking for the current state does not restart it; only Branch is replaced.
  shop.state.Next(Shop::StateID::Purchase, 3);
  EXPECT_THAT(shop.Frame(), ElementsAre("update1"));
  EXPECT_EQ(shop.state.Branch, 3);

  // -1 leaves the state without entering another. The machine then idles until Next names a state
  // again.
  shop.state.Next(-1);
  EXPECT_THAT(shop.Frame(), ElementsAre("end1"));
  EXPECT_THAT(shop.Frame(), IsEmpty());
  shop.state.Next(Shop::StateID::Farewell);
  EXPECT_THAT(shop.Frame(), ElementsAre("start2"));
  EXPECT_TRUE(shop.state.Current() == Shop::StateID::Farewell);
}

TEST(State, TheEndOfAStateMayChooseTheNext) {
  Shop shop;
  shop.state.Update();
  // The request made during End replaces the pending Purchase, so "start1" never appears.
  shop.onEnd = [&] { shop.state.Next(Shop::StateID::Farewell); };
  shop.state.Next(Shop::StateID::Purchase);
  EXPECT_THAT(shop.Frame(), ElementsAre("end0", "start2"));
}

TEST(SimpleState, TellsTheFirstFrame) {
  struct Logo {
    Typedefine::SimpleState state{0};
    std::vector<bool> starts;
    void Show(bool isStart) { starts.push_back(isStart); }
  } logo;
  logo.state.Add(&logo, &Logo::Show);
  logo.state.Add(&logo, &Logo::Show);
  // The flag is true only on entering a state: 0 gives true then false, 1 the same, -1 makes no
  // call, and coming back to 1 is a first frame again.
  for (int next : {0, 0, 1, 1, -1, 1}) {
    logo.state.Next(next);
    logo.state.Update();
    logo.state.MessageControl("ignored", {});
  }
  EXPECT_THAT(logo.starts, ElementsAre(true, false, true, false, true));
}

TEST(Sequence, CountsTheTimeInAStep) {
  Engine engine;
  Typedefine::Sequence sequence(0);
  EXPECT_TRUE(sequence.IsStart);
  auto frame = [&] {
    engine.Frame(0.25f);
    sequence.Update();
    return std::tuple(int{sequence.Current}, sequence.IsStart, sequence.Timer.time);
  };
  EXPECT_EQ(frame(), std::tuple(0, false, 0.25));
  sequence.Next(5);
  // The Update that changes the step sets the timer to zero instead of adding that frame's 0.25
  // seconds.
  EXPECT_EQ(frame(), std::tuple(5, true, 0.0));
  EXPECT_EQ(frame(), std::tuple(5, false, 0.25));
}
