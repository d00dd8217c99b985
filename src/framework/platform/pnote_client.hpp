#pragma once
#include <map>
#include <queue>
#include <string>
#include <string_view>

#include "definitions/singleton_component.hpp"
#include "engine/http.hpp"
#include "engine/platform.hpp"

namespace Pnote {
using Fields = std::map<std::string, std::string>;

// Registers this installation with the service that pushes notices to players' phones. Requests wait in a queue and go
// out one at a time; what the service answers doesn't matter, and a request that fails is not repeated.
class PnoteClient : public SingletonComponent<PnoteClient>, public PlatformListener {
 public:
  // Empty until the device has answered, which reading it sets off.
  std::string DeviceToken();

  void SendMessageCounter(const std::string& notificationId);  // the player opened the game from a notice
  void SendTagRegist(const std::string& tags);                 // up to five numbers with commas between them
  // The game sends neither of these by itself.
  void SendDeviceUnregist();
  void SendMessageRegist(const std::string& sReceiverId, const std::string& sMessage, int nBadge = 0,
                         const std::string& sSound = "", const std::string& sLaunch = "");  // to another player

  void OnWake() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnApplicationPause(bool isPaused) override;
  void OnPlatformMessage(PlatformMessage message, const std::string& text) override;

 private:
  void UpdateDeviceToken();
  void UpdateDeviceTokenCallback(const std::string& token);
  void SendDeviceRegist();
  void AddPostRequest(std::string_view api, Fields fields);
  Task CoSend(WebCall call);

  std::string deviceToken_;
  std::queue<WebCall> requests_;
  Ticket sending_;
};

// Whether the player wants notices.
void UpdateTagAdminAllEnable();

// The OAuth 1.0 signature, for which the service expects exactly this escaping.
std::string Escape(std::string_view text);
std::string CreateSignatureBaseString(std::string_view method, std::string_view url, const Fields& parameters);
std::string CreateAuthorizationHeader(const Fields& parameters);
}  // namespace Pnote
