/*
 * Drives Sequential::Routing over a small graph of recording nodes and compares the callbacks that
 * run in a frame. A node logs the callback's name with its own state number into the fixture's
 * list, and in its update it orders whatever the fixture's wish holds. A test calls Start to build
 * the graph and then Frame for one Update and LateUpdate. An order is carried out by the end of
 * LateUpdate, so the next node's "pre" shows up only in the following frame.
 */
#include "framework/state/routing.hpp"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
enum class Step { Greet, Talk, Leave, Lost };

struct Visit {
  std::vector<std::string>* calls;
  Sequential::Order wish;  // what the current node will order
};

struct Recorder : Sequential::Node<Visit> {
  using Node::Node;
  void Log(Visit& visit, const char* call) { visit.calls->push_back(call + std::to_string(Mine)); }
  void OnPre(Visit& visit) override { Log(visit, "pre"); }
  void OnUpdate(Sequential::Order& order, Visit& visit) override {
    Log(visit, "update");
    // Overwrites the order in each update, and wish has to be set before the first one. Orders
    // from outside still win, so Routing has to keep them apart from this parameter.
    order = *wish;
  }
  void OnMessage(Sequential::Order& order, Visit& visit, const std::string& message, const Any&) override {
    Log(visit, message.c_str());
    order.Next = true;
  }
  void OnPost(Visit& visit) override { Log(visit, "post"); }
  Sequential::Order* wish = nullptr;
};

class RoutingTest : public testing::Test {
 protected:
  std::vector<std::string> calls;
  Sequential::Order wish;
  std::unique_ptr<Sequential::Routing<Visit>> routing;

  void Start(Step first, std::vector<Step> numbers = {Step::Greet, Step::Talk, Step::Leave}) {
    std::vector<Ref<Sequential::Node<Visit>>> nodes;
    for (Step number : numbers) {
      std::vector<Typedefine::StateIndex> destinations;
      // Only Greet gets destinations. Talk and Leave can be entered but lead nowhere, which the
      // tests use for the case without a next node.
      if (number == Step::Greet) destinations = {Step::Talk, Step::Leave};
      auto node = New<Recorder>(number, destinations);
      node->wish = &wish;
      nodes.push_back(node);
    }
    // Owners put the next flow in the place of the one that ends.
    routing = std::make_unique<Sequential::Routing<Visit>>(first, Visit{&calls, {}}, nodes, [this](Visit& visit) {
      // This destroys the routing inside its own callback, so Routing must keep the visit alive
      // until the callback returns. Afterwards the pointer is null, and Start has to run before
      // another Frame.
      routing.reset();
      visit.calls->push_back("end");
    });
  }
  std::vector<std::string> Frame(Sequential::Order order = {}) {
    calls.clear();
    wish = order;
    routing->Update();
    routing->LateUpdate();
    return calls;
  }
};
}  // namespace

TEST_F(RoutingTest, GoesFromNodeToNode) {
  Start(Step::Greet);
  EXPECT_THAT(Frame(), ElementsAre("pre0", "update0"));
  // Next takes the first listed destination, so Greet goes on to Talk, number 1.
  EXPECT_THAT(Frame({.Next = true}), ElementsAre("update0", "post0"));
  EXPECT_THAT(Frame(), ElementsAre("pre1", "update1"));
  EXPECT_THAT(Frame({.Next = true}), ElementsAre("update1")) << "there is no next";
  // Greet is in the graph, but Talk lists no destinations: "post1" still runs, yet the node stays
  // and gets no second "pre1".
  EXPECT_THAT(Frame({.Destination = Step::Greet}), ElementsAre("update1", "post1")) << "it may go nowhere and stays";
  EXPECT_THAT(Frame(), ElementsAre("update1"));
  EXPECT_THAT(Frame({.End = true}), ElementsAre("update1", "post1", "end"));
}

TEST_F(RoutingTest, MessagesOrderToo) {
  Start(Step::Greet);
  Frame();
  routing->Message("tap", {});
  routing->LateUpdate();
  EXPECT_THAT(Frame(), ElementsAre("pre1", "update1"));
}

TEST_F(RoutingTest, OrdersFromOutsideGoFirst) {
  Start(Step::Greet);
  routing->OrderDestination(Step::Leave);
  // The outside order for Leave beats the node's own Next, which would have led to Talk.
  EXPECT_THAT(Frame({.Next = true}), ElementsAre("pre0", "update0", "post0"));
  EXPECT_THAT(Frame(), ElementsAre("pre2", "update2"));
  routing->OrderEnd();
  EXPECT_THAT(Frame({.Destination = Step::Greet}), ElementsAre("update2", "post2", "end"));
}

TEST_F(RoutingTest, AnUnlistedDestinationEndsTheFlow) {
  Start(Step::Greet);
  // Unlike Talk above, Greet does list destinations, and Lost is not among them.
  EXPECT_THAT(Frame({.Destination = Step::Lost}), ElementsAre("pre0", "update0", "post0", "end"));
}

TEST_F(RoutingTest, AWrongGraphNeverStarts) {
  // Two broken graphs: a first state that has no node, and two nodes with the same number.
  Start(Step::Lost);
  EXPECT_THAT(Frame({.Next = true}), IsEmpty());
  Start(Step::Greet, {Step::Greet, Step::Talk, Step::Greet});
  EXPECT_TRUE(routing->Ended());
  EXPECT_THAT(Frame(), IsEmpty());
}
