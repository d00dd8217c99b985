#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

namespace EventFlag {
enum class GroupID;
}
namespace Tarvex::Common::O::Response {
struct ChangeEventFlagResponse;
}

// How a call has ended.
struct CommResult {
  int ID = 0;  // 0: it has succeeded
};

class CommHandler : public Component {
 public:
  void GotoTitleScene() UNBUILT
  void ShowCommErrorDialogYesNo(int /*code*/, std::function<void()> /*yes*/, std::function<void()> /*no*/) UNBUILT
  void OpenWindowLoading(float /*x*/, float /*y*/, std::function<void()>) UNBUILT
  void CloseWindowLoading(std::function<void()>) UNBUILT

  void ChangeEventFlag(
      uint32_t /*charaNO*/, EventFlag::GroupID, uint32_t /*questNo*/, std::vector<uint32_t> /*digits*/,
      std::vector<uint8_t> /*flags*/,
      std::function<void(const CommResult&, const Tarvex::Common::O::Response::ChangeEventFlagResponse&)>) UNBUILT
};
