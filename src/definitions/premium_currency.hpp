#pragma once

// What the premium currency is called and shown as on this platform.
namespace ACiACCombineUtil {
inline constexpr const char* ACDisp = "AC";
inline constexpr const char* ACIconAssign = "b_icon_ac_02";
inline constexpr const char* ACIconNewAssign = "re_icon02";
}  // namespace ACiACCombineUtil
