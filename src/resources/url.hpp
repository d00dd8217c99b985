#pragma once
#include <string>
#include <string_view>

// The addresses of the servers, each ending in "/". The build names the service host (CLIENT_SERVICE_URL); it tells the
// client the others at every start.
namespace URL {
extern std::string CurrentServiceAPI;
inline std::string CurrentSyncAPI, CurrentAsyncAPI;  // the two gateways of the game server
inline std::string CurrentCDN;                       // asset bundles and content files

// False, and nothing changes, when one of them can't be used. They come without the "/" at their end.
bool UseServers(const std::string& gameServer, const std::string& assetServer);

std::string GetAssetBundleURL();
std::string GetContentsURL();

// Pages for the browser and for web views: URL::Address(URL::HELP).
enum class Page {
  APPSTORE_ANDROID,
  APPSTORE_IPHONE,
  USER_SETTING,
  SP_SCRATCH_HELP,
  TITLE_INFORMATION,
  KESTROMID_MANAGE,
  INFORMATION,
  HELP,
  OFFICIAL_SITE,
  KESTROMID_REGISTER,
  CORVANTH_NEWS,
  RANKING_HELP,
  SCC_ANDROID,
  SCC_IOS,
  SCC,
  PrivacyPolicy,
  APPLE_REVIEW_WEBVIEW,
};
using enum Page;
std::string Address(Page page);

// Logins and purchases travel encrypted. Only a server on this machine may speak plain HTTP.
bool IsSafe(std::string_view url);

// The asset server may do so too: its files are public, and are checked when they are read.
bool IsFile(std::string_view url);
}  // namespace URL
