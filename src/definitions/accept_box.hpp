#pragma once

// The limits of deliveries, and the widths of their count on a screen that doesn't lay itself out.
namespace Definition::AcceptBox::AcceptBoxSettings {
inline constexpr int ReceiveMax = 300, ShowItemNumMax = 999;
inline constexpr float ItemNumFrameScaleX = 50, ShowNumMaxFrameScaleX = 60;
}  // namespace Definition::AcceptBox::AcceptBoxSettings
