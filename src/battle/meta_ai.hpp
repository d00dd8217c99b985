#pragma once
#include <memory>
#include <vector>

namespace Battle {

// What a battle does to its participants by itself, while the player fights: in survival battles HP are lost and
// enemies follow. In other battles there are no workers.
class MetaAI {
 public:
  struct Worker {
    virtual ~Worker() = default;
    virtual void Update() = 0;
  };

  std::vector<std::unique_ptr<Worker>> workers;

  void Update() const {
    for (auto& worker : workers) worker->Update();
  }
};

}  // namespace Battle
