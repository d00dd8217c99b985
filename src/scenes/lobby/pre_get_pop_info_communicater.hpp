/*
 * Stands in for a communication step with fixed answers: no order is taken, and the end is
 * reported at once.
 */
#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "definitions/scene.hpp"

namespace PreGetPopInfoCommunicater {
inline bool TryCommunicationOrder(const std::string& /*sceneName*/, Definition::Scene::Request) UNBUILT_RETURN(false);
inline bool IsCommunicationOrderEnd() UNBUILT_RETURN(true);
}  // namespace PreGetPopInfoCommunicater
