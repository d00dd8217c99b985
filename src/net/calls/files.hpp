#pragma once
#include <string>

#include "content/identifiers.hpp"
#include "net/api_call.hpp"

struct CharacterSettingRoot;
struct FigureRoot;

// Files that the client fetches beside the bundles.
namespace Api {

// The content database: from which version on the stored data has to go, the versions and the groups themselves.
FileCall<std::string> GetContentsDeleteVersion();
FileCall<std::string> GetContentsVersion();
FileCall<std::string> GetContents(Contents::ContentsID contentsID, bool hasWindow = false);
FileCall<std::string> GetAssetBundleSize();

// The market's data.
FileCall<std::string> GetMyShopContentsVersion();
FileCall<std::string> GetMyShopContents(const std::string& fileName);

// Looks and light. They are fetched once.
FileCall<CharacterSettingRoot> GetCharacterParam();
FileCall<FigureRoot> GetFigureParam(const std::string& filename);
FileCall<std::string> GetSceneLightParam(const std::string& filename);

// No screen makes this call: it is for tools that talk to the servers through the client's code.
FileCall<int32_t> GetAssetBundleVersion(bool hasWindow = false);

}  // namespace Api
