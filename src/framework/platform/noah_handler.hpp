#pragma once
#include <string_view>

#include "engine/scenes.hpp"

// The connection to an offer service, for title screens with offers. This app shows none, so what it is told has no
// effect.
class NoahHandler : public Component {
 public:
  // None unless there is an object named "Noah".
  static NoahHandler* Instance() {
    SceneObject* noah = Scenes::Find("Noah");
    return noah ? noah->Get<NoahHandler>() : nullptr;
  }

  bool IsOfferButton() const { return false; }
  void SetGuid(std::string_view) {}
  void Offer(std::string_view) {}
  void OnBannerViewStart() {}
  void OnBannerViewEnd() {}

  void OnWake() override { object->KeepAcrossScenes(); }
};
