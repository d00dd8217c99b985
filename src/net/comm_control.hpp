#pragma once
#include <list>
#include <memory>
#include <string>
#include <string_view>

#include "base/object.hpp"
#include "engine/http.hpp"
#include "engine/scene_object.hpp"
#include "engine/task.hpp"

// The client's one way to its servers: a request at a time, in the order in which they came.
class CommControl : public Component {
 public:
  static constexpr int MAX_RETRY_COUNT = 5;

  bool IsAccess() const { return !queue_->empty(); }  // a request is on its way or due
  // How long the next one may take, in game time: longer after each failure in a row.
  float TimeoutSecond() const;

 protected:
  // A place in the queue, for as long as it exists. Whoever keeps it keeps the others waiting.
  class Turn {
   public:
    explicit Turn(CommControl& control) : queue_(control.queue_), place_(queue_->insert(queue_->end(), 0)) {}
    ~Turn() { queue_->erase(place_); }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;
    bool IsDue() const { return place_ == queue_->begin(); }

   private:
    Ref<std::list<char>> queue_;
    std::list<char>::iterator place_;
  };

  struct Answer {
    bool isSuccessful = false;
    std::string body;
  };
  // Sends one request. The caller's turn has come.
  TaskOf<Answer> CoAccess(WebCall call, float fixedTimeout);
  // For developers: players read the same words whatever the reason.
  static void LogFailure(std::string_view url, std::string_view reason);

 private:
  Ref<std::list<char>> queue_ = New<std::list<char>>();
  int retryCount_ = 0;  // failures in a row
};
