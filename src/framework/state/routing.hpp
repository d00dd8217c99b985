#pragma once
#include <algorithm>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "base/format.hpp"
#include "base/log.hpp"
#include "base/object.hpp"
#include "engine/any.hpp"
#include "framework/state/state_index.hpp"

// A flow as a graph of steps. One node at a time is current; it does its work each frame and says in its Order where to
// go next. All nodes share one record of data. For flows that others may lead elsewhere or end at any moment.
// Today's screens are operations and don't use it.
//
//   struct Greet : Sequential::Node<Visit> {
//     using Node::Node;
//     void OnUpdate(Sequential::Order& order, Visit& visit) override { order.Next = visit.isGreeted; }
//   };
//   Sequential::Routing<Visit> routing(Step::Greet, Visit(), {New<Greet>(Step::Greet, {Step::Talk}),
//                                      New<Talk>(Step::Talk)}, [this](Visit& visit) { Leave(visit); });
namespace Sequential {
using Typedefine::StateIndex;

// What the current node wants at the end of the frame.
struct Order {
  bool End = false;             // end the flow
  bool Next = false;            // go to the first destination
  StateIndex Destination = -1;  // go to this node
};

template <class ShareData>
class Node {
 public:
  Node(StateIndex mine, std::vector<StateIndex> destinations = {})
      : Mine(mine), Destinations(std::move(destinations)) {}
  virtual ~Node() = default;

  const StateIndex Mine;
  const std::vector<StateIndex> Destinations;  // no other node may follow
  StateIndex GetNext() const { return Destinations.empty() ? StateIndex(-1) : Destinations.front(); }

  virtual void OnPre(ShareData&) {}  // in the node's first frame, before its first OnUpdate
  virtual void OnUpdate(Order&, ShareData&) {}
  virtual void OnMessage(Order&, ShareData&, const std::string& /*message*/, const Any& /*parameter*/) {}
  virtual void OnPost(ShareData&) {}
};

class IRouting {
 public:
  virtual ~IRouting() = default;
  virtual void Update() = 0;
  virtual void LateUpdate() = 0;  // after the messages of the frame; changes the node
  virtual void Message(const std::string& message, const Any& parameter) = 0;
};

template <class ShareData>
class Routing : public IRouting {
 public:
  // The end reaction is called once, at the end of the flow. It may destroy the routing.
  Routing(StateIndex startNode, ShareData shareData, std::vector<Ref<Node<ShareData>>> nodes,
          std::function<void(ShareData&)> endReaction)
      : shareData_(std::move(shareData)), nodes_(std::move(nodes)), endReaction_(std::move(endReaction)) {
    bool isUnique = std::all_of(nodes_.begin(), nodes_.end(), [&](auto& n) { return Find(n->Mine) == n.get(); });
    if (isUnique) current_ = Find(startNode);
    if (!isUnique)
      LogError("Mineの指定に重複がありました。");
    else if (!current_)
      LogError(Format("該当するノードが見つかりませんでした。NodeNumber[{0}]", int{startNode}));
  }

  bool Ended() const { return !current_; }

  void Update() override {
    if (Ended()) return;
    if (!std::exchange(isStarted_, true)) current_->OnPre(shareData_);
    current_->OnUpdate(order_, shareData_);
  }
  void Message(const std::string& message, const Any& parameter) override {
    if (!Ended()) current_->OnMessage(order_, shareData_, message, parameter);
  }
  void LateUpdate() override {
    if (Ended()) return;
    Order order = std::exchange(order_, Order());
    if (order.Next) order.Destination = current_->GetNext();
    if (ordered_.Destination != -1) order.Destination = ordered_.Destination;
    order.End |= ordered_.End;
    ordered_ = Order();
    if (order.Destination == -1 && !order.End) return;

    current_->OnPost(shareData_);
    if (order.End)
      current_ = nullptr;
    else if (!current_->Destinations.empty())
      GoTo(order.Destination);
    if (Ended()) {
      auto endReaction = std::move(endReaction_);
      auto shareData = std::move(shareData_);
      endReaction(shareData);
    }
  }

  // From outside: they go before what the node wants.
  void OrderDestination(StateIndex destination) { ordered_.Destination = destination; }
  void OrderEnd() { ordered_.End = true; }

 private:
  Node<ShareData>* Find(StateIndex number) const {
    for (auto& node : nodes_)
      if (node->Mine == number) return node.get();
    return nullptr;
  }
  void GoTo(StateIndex destination) {
    auto& listed = current_->Destinations;
    isStarted_ = false;
    if (std::find(listed.begin(), listed.end(), destination) == listed.end()) {
      LogError(Format("Mine[{0}] Destination[{1}]destinationの指定に誤りがあります。", int{current_->Mine},
                      int{destination}));
      current_ = nullptr;
    } else {
      current_ = Find(destination);
    }
  }

  ShareData shareData_;
  std::vector<Ref<Node<ShareData>>> nodes_;
  std::function<void(ShareData&)> endReaction_;
  Node<ShareData>* current_ = nullptr;  // none once the flow has ended
  bool isStarted_ = false;
  Order order_, ordered_;
};
}  // namespace Sequential
