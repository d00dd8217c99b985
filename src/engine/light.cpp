/*
 * Keeps one shared list of the lights that are on: activation appends a light and deactivation
 * erases it.
 */
#include "engine/light.hpp"

namespace {
std::vector<SceneLight*>& Running() {
  static auto* lights = new std::vector<SceneLight*>;
  return *lights;
}
}  // namespace

const std::vector<SceneLight*>& SceneLight::All() { return Running(); }
void SceneLight::OnActivated() { Running().push_back(this); }
void SceneLight::OnDeactivated() { std::erase(Running(), this); }
