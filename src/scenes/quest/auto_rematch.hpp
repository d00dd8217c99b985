#pragma once
#include "framework/scene/presses.hpp"
#include "framework/scene/scene.hpp"
#include "ui/ui_re_order_setting_window.hpp"

// Quests that repeat themselves: the same in their fields, battles and results.

// Asks whether the quest should no longer do so, and sees to it. True when it has ended.
TaskOf<bool> CoAskToEndAutoRematch();
// The window that sets whether it does.
Task CoSetAutoRematch(Scene& scene, Presses& presses, UIReOrderSettingWindow::CurrentScene place);
