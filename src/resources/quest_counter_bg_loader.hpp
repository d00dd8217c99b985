#pragma once
#include <memory>
#include <string>

#include "engine/task.hpp"
#include "engine/texture.hpp"

// The picture behind the areas of the quest counter, by the name that they have for it; none where there isn't one.
TaskOf<std::shared_ptr<Texture>> CoLoadQuestCounterBG(std::string assign);
