#pragma once

namespace Definition::QuickMenu {
enum class MenuState { Open, Close };
}  // namespace Definition::QuickMenu
