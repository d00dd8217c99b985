#pragma once
#include "definitions/singleton_component.hpp"
#include "engine/platform.hpp"

// Asks for the permissions that the game needs, at the start and whenever the player comes back to it. Game time stands
// still until the player has answered. Without them the game ends.
class AndroidPermissionManager : public SingletonComponent<AndroidPermissionManager>, public PlatformListener {
 public:
  void CheckAndRequestRequiredPermissions();

  void OnFirstFrame() override { CheckAndRequestRequiredPermissions(); }
  void OnApplicationPause(bool isPaused) override;
  void OnPlatformMessage(PlatformMessage message, const std::string& text) override;

 private:
  bool requesting_ = false;
};
