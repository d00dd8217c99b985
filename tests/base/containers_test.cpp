/*
 * Pins down the order that Dictionary and Sort promise and how Event treats its subscribers.
 * Listener notes the values it hears and has handlers that unsubscribe or drop their own object in
 * the middle of a call.
 */
#include <gmock/gmock.h>

#include "base/dictionary.hpp"
#include "base/event.hpp"
#include "base/object.hpp"
#include "base/sort.hpp"

using testing::ElementsAre;
using testing::Pair;

TEST(Dictionary, IsWalkedInTheOrderOfAdding) {
  Dictionary<std::string, int> ages{{"Zoe", 3}, {"Ann", 5}};
  ages["Max"] = 4;
  // Assigning to a known key keeps its place; removing it and adding it again moves it to the end.
  ages["Zoe"] = 30;
  EXPECT_THAT(ages, ElementsAre(Pair("Zoe", 30), Pair("Ann", 5), Pair("Max", 4)));
  EXPECT_TRUE(ages.Remove("Zoe"));
  EXPECT_FALSE(ages.Remove("Zoe"));
  ages.Add("Zoe", 1);
  EXPECT_THAT(ages, ElementsAre(Pair("Ann", 5), Pair("Max", 4), Pair("Zoe", 1)));
  EXPECT_THROW(ages.Add("Zoe", 2), std::invalid_argument);
  EXPECT_THROW(ages.at("Tom"), std::out_of_range);
  EXPECT_EQ(ages.Find("Tom"), nullptr);
}

TEST(Dictionary, CopiesStandAlone) {
  Dictionary<int, int> original{{2, 20}, {1, 10}}, copy = original;
  original.Remove(2);
  *copy.Find(1) = 11;
  EXPECT_THAT(copy, ElementsAre(Pair(2, 20), Pair(1, 11)));
  original = std::move(copy);
  // The moved entries can be looked up by key as well: 2 is found although this dictionary had
  // removed it.
  EXPECT_EQ(original.at(2), 20);
}

TEST(Sort, KeepsTheOrderOfEqualItems) {
  std::vector<std::pair<int, char>> items{{2, 'a'}, {1, 'b'}, {2, 'c'}, {1, 'd'}, {0, 'e'}};
  Sort(items, [](auto& a, auto& b) { return Compare(a.first, b.first); });
  EXPECT_THAT(items, ElementsAre(Pair(0, 'e'), Pair(1, 'b'), Pair(1, 'd'), Pair(2, 'a'), Pair(2, 'c')));
}

TEST(Sort, BearsAComparisonThatContradictsItself) {
  std::vector<std::string> items;
  // 7919 shares no factor with 1000, so this gives each number from 0 to 999 once, in mixed order.
  for (int i = 0; i < 1000; ++i) items.push_back(std::to_string(i * 7919 % 1000));
  // std::sort has undefined behaviour with such a comparison. Sort must still end and neither lose
  // nor double an item.
  for (int answer : {1, -1}) {
    auto sorted = items;
    Sort(sorted, [=](auto&, auto&) { return answer; });
    EXPECT_THAT(sorted, testing::UnorderedElementsAreArray(items));
  }
}

namespace {
struct Listener : Object {
  std::vector<int> heard;
  Event<int>* event = nullptr;
  Ref<Listener>* onlyOwner = nullptr;

  void OnCall(int value) { heard.push_back(value); }
  void OnCallOnce(int value) {
    event->Remove(this, &Listener::OnCallOnce);
    OnCall(value);
  }
  void OnCallVanish(int value) {
    // This drops the last reference, yet the next line still uses the object, so the event has to
    // keep it alive until the handler returns.
    onlyOwner->reset();
    OnCall(value);
  }
  bool OnAsk(int value) { return value > 0; }
  bool OnRefuse(int) { return false; }
};
}  // namespace

TEST(Event, ASubscriptionIsAnObjectAndItsFunction) {
  Event<int> event;
  event(0);
  auto a = New<Listener>(), b = New<Listener>();
  event.Add(a.get(), &Listener::OnCall);
  event.Add(a.get(), &Listener::OnCall);
  event.Add(b.get(), &Listener::OnCall);
  // Adding twice made two subscriptions and this ends one of them, so a hears the value once.
  // Removing a function that was never added does nothing.
  event.Remove(a.get(), &Listener::OnCall);
  event.Remove(b.get(), &Listener::OnCallOnce);
  event(1);
  EXPECT_THAT(a->heard, ElementsAre(1));
  EXPECT_THAT(b->heard, ElementsAre(1));
}

TEST(Event, SubscribersMayEndWhileTheyAreCalled) {
  Event<int> event;
  auto once = New<Listener>(), vanishing = New<Listener>();
  once->event = &event;
  vanishing->onlyOwner = &vanishing;
  event.Add(vanishing.get(), &Listener::OnCallVanish);
  event.Add(once.get(), &Listener::OnCallOnce);
  event(1);
  event(2);
  EXPECT_EQ(vanishing, nullptr);
  EXPECT_THAT(once->heard, ElementsAre(1));
}

TEST(Event, TheLastAnswerCounts) {
  EventOf<bool(int)> question;
  // Without subscribers the answer is true.
  EXPECT_TRUE(question(0));
  auto refuser = New<Listener>(), asker = New<Listener>();
  question.Add(refuser.get(), &Listener::OnRefuse);
  EXPECT_FALSE(question(1));
  question.Add(asker.get(), &Listener::OnAsk);
  EXPECT_TRUE(question(1));
  // An event does not own its subscribers: the asker goes without a Remove(), and the refuser's
  // answer is the last again.
  asker = nullptr;
  EXPECT_FALSE(question(1));
}
