#pragma once

namespace Definition::AcceptBox::AcceptBoxSettings {
inline constexpr int ReceiveMax = 300, ShowItemNumMax = 999;
inline constexpr float ItemNumFrameScaleX = 50, ShowNumMaxFrameScaleX = 60;
}  // namespace Definition::AcceptBox::AcceptBoxSettings
