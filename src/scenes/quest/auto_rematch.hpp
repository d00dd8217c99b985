#pragma once
#include "framework/scene/presses.hpp"
#include "framework/scene/scene.hpp"
#include "ui/ui_re_order_setting_window.hpp"

// Quests that repeat themselves: the same at their counter, in their fields, battles and results.

// What the player does next. While the game plays by itself it presses the button, after some seconds in which the
// player can see what is offered.
TaskOf<Press> CoNextOrAuto(Presses& presses, bool isAuto, std::string button, float seconds);
// Asks whether the quest should no longer do so, and sees to it. True when it has ended.
TaskOf<bool> CoAskToEndAutoRematch();
// The window that sets whether quests do. For a quest under way that counts at once. True when the
// player leaves it to go on with the quest.
TaskOf<bool> CoOpenAutoRematch(Scene& scene, Presses& presses, UIReOrderSettingWindow::CurrentScene place);
TaskOf<bool> CoSetAutoRematch(Scene& scene, Presses& presses, UIReOrderSettingWindow::CurrentScene place);
