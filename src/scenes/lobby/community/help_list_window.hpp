#pragma once
#include "engine/task.hpp"
#include "net/messages/service.hpp"

// The topics on which there is help; each has a page of the web. Until the player closes them.
Task CoShowHelpList(std::vector<Tarvex::Common::O::Response::HelpInfoParam> topics);
