/*
 * Queues signed POST requests for the push service and sends them from OnFrame. The first frame
 * and each return from pause ask the device for its token; the answer comes as a platform message,
 * is stored, and queues a registration plus, if a notice id is present, a counter request. Device
 * ids come from the saved system data, so Global::system must be set before a token is asked for.
 */
#include "framework/platform/pnote_client.hpp"

#include <algorithm>

#include "base/date_time.hpp"
#include "base/format.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/clock.hpp"
#include "engine/crypto.hpp"
#include "resources/version.hpp"
#include "save/android_uuid_utility.hpp"
#include "state/global_system.hpp"

namespace Pnote {
namespace {
// Without an address nothing is sent.
constexpr std::string_view BaseUrl = CLIENT_PUSH_URL;
constexpr std::string_view SecretKey = CLIENT_PUSH_SECRET;
constexpr std::string_view SenderID = CLIENT_PUSH_SENDER;
constexpr double Timeout = 30;

constexpr const char* AppID = "Veltrane.prod";
constexpr const char* Android = "2";

std::string DeviceID() { return AndroidUuidUtility::LoadUuid(Global::system->SystemData); }

// "+0900"
std::string TimeZone() {
  // The sign is split off so that hours and minutes both come from a positive number: -210 gives
  // "-0330".
  int minutes = static_cast<int>(UtcOffset().TotalMinutes());
  return (minutes < 0 ? "-" : "+") + Format("{0:00}{1:00}", std::abs(minutes) / 60, std::abs(minutes) % 60);
}

std::string OSVersion() {
  auto words = Split(SystemInfo::OperatingSystem(), " ");
  return words.size() < 3 ? "" : words[2];
}

// Makes the digits of every "%2f" capital.
std::string UpperCased(std::string text) {
  auto isDigit = [](char c) { return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'f'); };
  for (std::size_t i = 0; i + 2 < text.size(); ++i)
    if (text[i] == '%' && isDigit(text[i + 1]) && isDigit(text[i + 2]))
      std::transform(&text[i + 1], &text[i + 3], &text[i + 1], [](char c) { return c >= 'a' ? c - 'a' + 'A' : c; });
  return text;
}
}  // namespace

// Works byte by byte, so a character of several UTF-8 bytes becomes several escapes; unsigned char
// keeps bytes above 0x7F from turning negative. "a b/c" becomes "a+b%2fc", with small hex digits
// that the callers put through UpperCased.
std::string Escape(std::string_view text) {
  constexpr std::string_view special = "&;:<>=?/\\!#%+$,{}|^[]@\"'`";
  std::string escaped;
  for (unsigned char c : text) {
    if (c == ' ')
      escaped += '+';
    else if (c < 0x20 || c > 0x7E || Contains(special, std::string_view(reinterpret_cast<char*>(&c), 1)))
      escaped += Format("%{0:x2}", c);
    else
      escaped += static_cast<char>(c);
  }
  return escaped;
}

std::string CreateSignatureBaseString(std::string_view method, std::string_view url, const Fields& parameters) {
  std::vector<std::string> pairs;
  // Fields is a sorted map, so the pairs come out in key order, which the OAuth base string
  // requires.
  for (auto& [key, value] : parameters) pairs.push_back(key + "=" + Escape(value));
  // A plus inside a value is already escaped here, so a remaining "+" stands for a space. The
  // value "a b" becomes "a+b", then "a%20b", and after the second Escape below "a%2520b".
  std::string normalised = Replace(UpperCased(Join(pairs, "&")), "+", "%20");
  return UpperCased(std::string(method) + "&" + Escape(url) + "&" + Escape(normalised));
}

std::string CreateAuthorizationHeader(const Fields& parameters) {
  std::vector<std::string> pairs;
  for (auto& [key, value] : parameters) pairs.push_back(UpperCased(Escape(key) + "=\"" + Escape(value) + "\""));
  return "OAuth " + Join(pairs, ", ");
}

std::string PnoteClient::DeviceToken() {
  // Each read without a token asks the device again.
  if (deviceToken_.empty()) UpdateDeviceToken();
  return deviceToken_;
}

void PnoteClient::OnWake() {
  if (CheckInstance()) object->KeepAcrossScenes();
}

void PnoteClient::OnFirstFrame() { UpdateDeviceToken(); }

// A registration may have lapsed while the game was away.
void PnoteClient::OnApplicationPause(bool isPaused) {
  if (!isPaused) UpdateDeviceToken();
}

void PnoteClient::UpdateDeviceToken() {
  PlatformPlugin::SetDeviceID(DeviceID());
  PlatformPlugin::GetFcmRegistrationToken(std::string(SenderID));
}

void PnoteClient::OnPlatformMessage(PlatformMessage message, const std::string& text) {
  if (message == PlatformMessage::UpdateDeviceTokenCallback) UpdateDeviceTokenCallback(text);
}

void PnoteClient::UpdateDeviceTokenCallback(const std::string& token) {
  // An empty answer keeps the previous token and leaves a waiting notice for the next answer.
  if (token.empty()) return;
  deviceToken_ = token;
  SendDeviceRegist();
  std::string notificationId = PlatformPlugin::GetPnoteMID();
  if (notificationId.empty()) return;
  // A token answer can follow each return to the game, so the parameters are cleared for the
  // notice to be counted once.
  PlatformPlugin::ClearPnoteParams();
  SendMessageCounter(notificationId);
}

void PnoteClient::SendDeviceRegist() {
  std::string deviceId = DeviceID();
  AddPostRequest("device/regist", {{"device_id", deviceId},
                                   {"device_token", deviceToken_},
                                   {"guid", deviceId},
                                   {"app_version", Version::CLIENT_VERISON},
                                   {"os", Android},
                                   {"os_version", OSVersion()},
                                   {"timezone", TimeZone()},
                                   {"language", SystemInfo::Language()},
                                   {"api_version", "1.8.0"}});
}

void PnoteClient::SendMessageCounter(const std::string& notificationId) {
  AddPostRequest("message/counter",
                 {{"mid", notificationId}, {"os", Android}, {"api_version", "1.6.0"}, {"device_id", DeviceID()}});
}

void PnoteClient::SendTagRegist(const std::string& tags) {
  AddPostRequest("tag/regist", {{"device_id", DeviceID()}, {"tags", tags}, {"api_version", "1.6.0"}});
}

void PnoteClient::SendDeviceUnregist() {
  AddPostRequest("device/unregist", {{"device_id", DeviceID()}, {"api_version", "1.6.0"}});
}

void PnoteClient::SendMessageRegist(const std::string& sReceiverId, const std::string& sMessage, int nBadge,
                                    const std::string& sSound, const std::string& sLaunch) {
  Fields fields{
      {"api_version", "1.6.0"}, {"sender_guid", DeviceID()}, {"receiver_guids", sReceiverId}, {"message", sMessage}};
  // A badge of 0 or 1 is left out of the message, as are an empty sound and launch.
  if (nBadge >= 2) fields["badge"] = std::to_string(nBadge);
  if (!sSound.empty()) fields["sound"] = sSound;
  if (!sLaunch.empty()) fields["launch"] = sLaunch;
  AddPostRequest("message/regist", std::move(fields));
}

void PnoteClient::AddPostRequest(std::string_view api, Fields fields) {
  if (BaseUrl.empty()) return;
  std::string url = std::string(BaseUrl) + std::string(api);
  // Added before the copy below so that the signature covers it too.
  fields["app_id"] = AppID;
  // The timestamp, in whole seconds since 1970, and the nonce are fixed when the request is
  // queued, not when it leaves.
  Fields oauth = {{"oauth_consumer_key", AppID},
                  {"oauth_signature_method", "HMAC-SHA1"},
                  {"oauth_timestamp",
                   std::to_string((DateTime::UtcNow().ticks - DateTime::UnixEpochTicks) / TimeSpan::TicksPerSecond)},
                  {"oauth_nonce", RandomUuid()},
                  {"oauth_version", "1.0"}};
  // Form and OAuth fields are signed together but travel apart, the first in the body, the second
  // in the header.
  Fields all = fields;
  all.insert(oauth.begin(), oauth.end());
  std::string text = CreateSignatureBaseString("POST", url, all);
  // Added only after the base string is made, since the signature doesn't cover itself. OAuth 1.0
  // joins consumer and token secret with "&"; without a token the key ends there.
  oauth["oauth_signature"] = ToBase64(HmacSha1(text, std::string(SecretKey) + "&"));

  WebCall call{.url = url, .form = Form()};
  for (auto& [key, value] : fields) call.form->Add(key, value);
  call.headers["Authorization"] = CreateAuthorizationHeader(oauth);
  requests_.push(std::move(call));
}

void PnoteClient::OnFrame() {
  if (requests_.empty() || sending_.IsRunning()) return;
  WebCall call = std::move(requests_.front());
  requests_.pop();
  sending_ = Run(CoSend(std::move(call)));
}

// Takes the call by value because the coroutine outlives the frame that started it. A request
// still open after 30 seconds is given up, so that it can't hold up the queue.
Task PnoteClient::CoSend(WebCall call) {
  WebRequest request(std::move(call));
  double end = Clock::RealNow() + Timeout;
  while (!request.IsDone() && Clock::RealNow() < end) co_await NextFrame();
}

// Sets only the first of the five tags, to 1 or 0, and leaves the others empty.
void UpdateTagAdminAllEnable() {
  if (auto* client = PnoteClient::Instance())
    client->SendTagRegist(Global::system->SystemData.storage.PushSettingFlag > 0 ? "1,,,," : "0,,,,");
}
}  // namespace Pnote
