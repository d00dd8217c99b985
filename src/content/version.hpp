#pragma once
#include <cstdint>
#include <string>

#include "content/identifiers.hpp"
#include "records/fields.hpp"

namespace Contents {

// The version of each group of the content database, as in "12_3".
struct Version {
  std::string AssetBundle, Regulation, ModelAssign, Text, Story;

  static Ref<Version> ToVersion(const std::string& versionData);  // from JSON; none when it is malformed
  std::string& Of(ContentsID group);
  const std::string& Of(ContentsID group) const { return const_cast<Version*>(this)->Of(group); }

  FIELDS(Version, NoBase, AssetBundle, Regulation, ModelAssign, Text, Story)
};

// How much a full download of all asset bundles, or of the icons alone, takes in bytes.
struct AssetBundleSize {
  int64_t TotalSize = 0, IconSize = 0;

  static Ref<AssetBundleSize> ToAssetBundleSize(const std::string& data);  // as above
  std::string GetIconSizeMBString() const;
  std::string GetTotalSizeGBString() const;  // with one decimal

  FIELDS(AssetBundleSize, NoBase, TotalSize, IconSize)
};

}  // namespace Contents
