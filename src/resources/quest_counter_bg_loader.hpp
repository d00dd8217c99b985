#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/task.hpp"
#include "engine/texture.hpp"

// The pictures behind the areas of the quest counter, by the names that the areas have for them. Areas without a
// picture of their own have none here.
using QuestCounterBackgrounds = std::map<std::string, std::shared_ptr<Texture>>;
TaskOf<QuestCounterBackgrounds> CoLoadQuestCounterBG(std::vector<std::string> assigns);
