#pragma once
#include "scenes/lobby/community/lobby_community_scene.hpp"

namespace Tarvex::Common::O::Response {
struct SnsResponse;
}

// Once a day the player can answer a question on the social service with which he has linked his account. Only the game
// server talks to that.
class PostPages {
 public:
  explicit PostPages(LobbyCommunityScene& screen) : screen_(screen) {}
  Task CoShow();

 private:
  enum class Page { Link, Linked, Write, Leave };
  using State = Tarvex::Common::O::Response::SnsResponse;

  TaskOf<Page> CoShowLink();
  TaskOf<Page> CoShowLinked();
  TaskOf<Page> CoWrite();
  TaskOf<Page> CoLink();
  TaskOf<Page> CoPost(std::string answer);
  Task CoAskState();
  Page Start() const;

  LobbyCommunityScene& screen_;
  std::string answer_;  // as far as the player has written it
};
