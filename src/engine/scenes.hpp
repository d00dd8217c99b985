#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/declared.hpp"

// What can be loaded by name: scenes, and templates by their resource path. The application names them all at start.
template <class T>
ObjectTemplate Shape(std::string name) {
  return {std::move(name), [](SceneObject& object) { object.GetOrAdd<T>(); }};
}

namespace Scenes {
// Index 0 is the first scene that is registered.
void Register(ObjectTemplate scene);
bool IsRegistered(std::string_view name);

// The switch comes with the next frame: what follows the call still runs in the old scene. An unknown name is reported
// and changes nothing. Returns whether the scene will be loaded.
bool Load(std::string_view name);
bool Load(int index);

const std::string& ActiveName();
const std::vector<std::unique_ptr<SceneObject>>& Roots();  // of the active scene

// By name in everything that is loaded, active objects only.
SceneObject* Find(std::string_view name);
// The first active component of the class.
template <class T>
T* FindComponent();

const std::vector<std::unique_ptr<SceneObject>>& Survivors();  // objects kept across scenes
}  // namespace Scenes

namespace Resources {
void Register(std::string_view path, ObjectTemplate objectTemplate);
// None for a path that nobody has registered, which is reported once.
const ObjectTemplate* Load(std::string_view path);

// Text files that ship with the application. Empty for a path that nobody has registered.
void RegisterText(std::string_view path, std::string_view text);
std::string_view Text(std::string_view path);
}  // namespace Resources

template <class T>
T* Scenes::FindComponent() {
  for (auto* roots : {&Survivors(), &Roots()})
    for (auto& root : *roots)
      if (T* found = root->template GetBelow<T>()) return found;
  return nullptr;
}
