/*
 * Reads the content versions and the download sizes from JSON and turns the sizes into text for
 * display.
 */
#include "content/version.hpp"

#include "base/format.hpp"
#include "records/codec.hpp"
#include "records/tables.hpp"

using namespace Contents;

RECORDS(Version, AssetBundleSize)

Ref<Version> Version::ToVersion(const std::string& versionData) { return Json.Read<Version>(versionData).record; }

std::string& Version::Of(ContentsID group) {
  // Stands in the order of ContentsID, whose number is the index; a group added there needs its
  // entry here.
  std::string* const versions[] = {&AssetBundle, &Regulation, &ModelAssign, &Text, &Story};
  return *versions[static_cast<std::size_t>(group)];
}

Ref<AssetBundleSize> AssetBundleSize::ToAssetBundleSize(const std::string& data) {
  return Json.Read<AssetBundleSize>(data).record;
}

// The shift divides by 1,048,576 and drops the rest: 1,572,864 bytes give "1".
std::string AssetBundleSize::GetIconSizeMBString() const { return std::to_string(IconSize >> 20); }

std::string AssetBundleSize::GetTotalSizeGBString() const {
  // Counts in tenths so that rounding to a whole number leaves one decimal: 1280 MB are 12.5
  // tenths, which the default rounding to even makes 12, hence "1.2".
  const float tenths = static_cast<float>(TotalSize >> 20) * 0.0009765625f * 10;
  return FormatValue(std::nearbyint(tenths) / 10, "F1");
}
