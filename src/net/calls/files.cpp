/*
 * Describes downloads: each function pairs an address with a reader that turns the received bytes
 * into the result type. Content files sit under the contents URL, the market's files under the
 * service address and the bundle revision under the asset bundle URL. Character, figure and light
 * files also hand over a string in the global system state as their cache, so that state must
 * exist before these calls are made and outlive them.
 */
#include "net/calls/files.hpp"

#include "base/number.hpp"
#include "content/records/character_setting.hpp"
#include "content/records/figure.hpp"
#include "content/serializer.hpp"
#include "definitions/global.hpp"
#include "resources/url.hpp"
#include "state/global_system.hpp"

namespace Api {
namespace {
constexpr float Long = 150;  // a group of the content database takes its time

// Reader for files whose bytes the caller interprets itself: it copies them into a new string
// without parsing or converting.
Ref<std::string> AsItIs(const std::string& bytes) { return New<std::string>(bytes); }

// The call keeps a pointer to cache, not a copy, so pass a string that outlives it. The false and
// 0 are there to reach the cache, which is the fifth value.
template <class T>
FileCall<T> Document(const std::string& filename, std::string& cache) {
  return {URL::GetContentsURL() + "XML/" + filename, Contents::Serializer::DeserializeMemory<T>, false, 0, &cache};
}
}  // namespace

FileCall<std::string> GetContentsDeleteVersion() { return {URL::GetContentsURL() + "resetversion.bin", AsItIs}; }
FileCall<std::string> GetContentsVersion() { return {URL::GetContentsURL() + "version.bin", AsItIs}; }
FileCall<std::string> GetContents(Contents::ContentsID contentsID, bool hasWindow) {
  // The order must follow the numbers of ContentsID: value 3 gives Text.bin. A value outside 0 to
  // 4 makes at() throw, so a new group needs its name here too.
  constexpr std::array names{"AssetBundle", "Regulation", "ModelAssign", "Text", "Story"};
  return {URL::GetContentsURL() + names.at(static_cast<int>(contentsID)) + ".bin", AsItIs, hasWindow, Long};
}
FileCall<std::string> GetAssetBundleSize() { return {URL::GetContentsURL() + "AssetBundleSize.bin", AsItIs}; }
FileCall<int32_t> GetAssetBundleVersion(bool hasWindow) {
  // Text that doesn't parse gives a null result rather than 0, so a bad file can't pass for
  // revision 0.
  const auto read = [](const std::string& text) {
    const auto revision = TryParse<int32_t>(text);
    return revision ? New<int32_t>(*revision) : nullptr;
  };
  return {URL::GetAssetBundleURL() + "revision.log", read, hasWindow};
}

FileCall<std::string> GetMyShopContentsVersion() { return {URL::CurrentServiceAPI + "xml/myshop_version.xml", AsItIs}; }
FileCall<std::string> GetMyShopContents(const std::string& fileName) {
  return {URL::CurrentServiceAPI + "xml/" + fileName, AsItIs, false, Long};
}

FileCall<CharacterSettingRoot> GetCharacterParam() {
  return Document<CharacterSettingRoot>("character_setting.xml", Global::system->CharacterSettingCache);
}
FileCall<FigureRoot> GetFigureParam(const std::string& filename) {
  // One cache string per file name, so figure files don't overwrite each other's contents.
  return Document<FigureRoot>(filename, Global::system->figureParamCache[filename]);
}
FileCall<std::string> GetSceneLightParam(const std::string& filename) {
  // Lies in the same XML folder as the documents above but stays raw text, so the caller has to
  // parse it.
  return {URL::GetContentsURL() + "XML/" + filename, AsItIs, false, 0, &Global::system->lightParamCache[filename]};
}
}  // namespace Api
