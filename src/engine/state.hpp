#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "engine/task_runner.hpp"

// What the engine's own files share. Nobody outside this folder includes it.
struct Engine::State {
  EngineOptions options;

  // Clock
  uint64_t frame = 0;
  float delta = 0, smoothDelta = 0, scale = 1;
  double now = 0, sceneStart = 0, fixedRest = 0;

  // Objects
  std::vector<std::unique_ptr<SceneObject>> survivors, roots;
  std::vector<std::unique_ptr<SceneObject>> removedObjects;  // freed when no call can be running in them any more
  std::vector<std::unique_ptr<Component>> removedComponents;
  struct Doomed {
    Handle<SceneObject> object;
    Handle<Component> component;
    double time;
  };
  std::vector<Doomed> doomed;

  // Making components: see SceneObject::Add.
  SceneObject* constructing = nullptr;
  int buildDepth = 0;
  std::vector<Handle<Component>> built;

  // The frame
  std::vector<Handle<Component>> unstarted;
  std::vector<Component*> fixedSteps, frameSteps, animationSteps, lateSteps;
  bool isOrderStale = true;
  TaskRunner tasks;

  // Scenes and templates
  std::vector<ObjectTemplate> scenes;
  const ObjectTemplate* nextScene = nullptr;
  std::string activeScene;
  std::unordered_map<std::string, ObjectTemplate> templates;

  void Start();
  void Order();
  void Step(std::vector<Component*>& components, void (Component::*callback)());
  void DestroyDoomed();
  void FreeRemoved();
  void SwitchScene();
};

// Instantiate under a name of its own.
SceneObject* Build(const ObjectTemplate& objectTemplate, std::string name, SceneObject* parent = nullptr);

// Calls a component; what it throws is reported with its place.
template <class... Args>
void Guarded(Component* component, void (Component::*callback)(Args...), Args... args);
void ReportException(const Component* component);

template <class... Args>
void Guarded(Component* component, void (Component::*callback)(Args...), Args... args) {
  try {
    (component->*callback)(args...);
  } catch (...) {
    ReportException(component);
  }
}
