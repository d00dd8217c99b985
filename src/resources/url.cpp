/*
 * Builds addresses from a few bases and judges which hosts may be used. The service address is
 * fixed by the build, but the gateways and the file base are empty until UseServers has succeeded,
 * so that has to come before GetAssetBundleURL and GetContentsURL.
 */
#include "resources/url.hpp"

#include <array>

#include "base/log.hpp"

std::string URL::CurrentServiceAPI = CLIENT_SERVICE_URL;

bool URL::UseServers(const std::string& gameServer, const std::string& assetServer) {
  if (!IsSafe(gameServer) || !(IsSafe(assetServer) || assetServer.starts_with("http://"))) {
    LogError("no HTTPS address of a game server, or no web address of its files: \"" + gameServer + "\", \"" +
             assetServer + "\"");
    return false;
  }
  CurrentSyncAPI = gameServer + "/TarvexGW/";
  CurrentAsyncAPI = gameServer + "/TarvexGW.AsyncTarv/";
  CurrentCDN = assetServer + "/TarvexGW.Asset/";
  return true;
}

std::string URL::GetAssetBundleURL() { return CurrentCDN + "AssetBundle/Android/"; }
std::string URL::GetContentsURL() { return CurrentCDN + "Contents/Android/"; }

std::string URL::Address(Page page) {
  // The value of a Page is the index here, so both lists must keep the same order; at() throws if
  // a path is missing. The empty path gives the base itself.
  constexpr std::array paths{
      "store/android",
      "store/iphone",
      "account/settings",
      "veltrane/sp/players/news/?charid=veltrane_special_sc_web",
      "information/title",
      "profile_oem/OEMLogin.php?product_name=kestrom",
      "veltrane/players/news/",
      "help",
      "",
      "account/register",
      "news",
      "help/ranking",
      "legal/android",
      "legal/iphone",
      "legal",
      "privacypolicy/",
      "review",
  };
  constexpr std::string_view base = CLIENT_PAGES_URL;
  return (base.empty() ? CurrentServiceAPI + "pages/" : std::string(base)) + paths.at(static_cast<std::size_t>(page));
}

// Every text starts with an empty prefix, so without the first test any address would pass before
// UseServers.
bool URL::IsFile(std::string_view url) { return !CurrentCDN.empty() && url.starts_with(CurrentCDN); }

bool URL::IsSafe(std::string_view url) {
  if (url.starts_with("https://")) return true;
  for (std::string_view host : {"http://127.0.0.1", "http://localhost"}) {
    if (!url.starts_with(host)) continue;
    // A port or a path may follow. "http://127.0.0.1.example.org" and "http://localhost:80@example.org" lead elsewhere.
    const std::string_view rest = url.substr(host.size());
    const std::size_t end = rest.find('/');
    const std::string_view port = rest.substr(0, end);
    // From ":8080/x" the port is ":8080", which passes because only digits follow the colon.
    if (port.empty() || (port[0] == ':' && port.find_first_not_of("0123456789", 1) == port.npos)) return true;
  }
  return false;
}
