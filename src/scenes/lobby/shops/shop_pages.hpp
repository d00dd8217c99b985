#pragma once
#include "engine/task.hpp"

class LobbyCorranShopScene;

// What the shop is entered for. Each lasts until the player leaves the screen.
Task CoSellChips(LobbyCorranShopScene& screen, bool isMaterial);  // what he sees first: he can choose from both
Task CoSellItems(LobbyCorranShopScene& screen);
Task CoVisitExchange(LobbyCorranShopScene& screen);
