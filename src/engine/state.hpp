#pragma once
#include <atomic>
#include <deque>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/application.hpp"
#include "engine/clip_player.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "engine/platform.hpp"
#include "engine/render.hpp"
#include "engine/scenes.hpp"
#include "engine/task_runner.hpp"
#include "engine/web_view.hpp"

// What the engine's own files share. Nobody outside this folder includes it.
struct Engine::State {
  EngineOptions options;

  // Clock
  uint64_t frame = 0;
  float delta = 0, smoothDelta = 0, scale = 1;
  double now = 0, fixedRest = 0;

  // Objects
  std::vector<std::unique_ptr<SceneObject>> survivors, roots;
  std::vector<std::unique_ptr<SceneObject>> removedObjects;  // freed when no call can be running in them any more
  std::vector<std::unique_ptr<Component>> removedComponents;
  struct Doomed {
    Handle<SceneObject> object;
    Handle<Component> component;
    double time;
  };
  std::vector<Doomed> doomed, due;

  // Making components: see SceneObject::Add.
  SceneObject* constructing = nullptr;
  int buildDepth = 0;
  std::vector<Handle<Component>> built;

  // The frame
  std::vector<Handle<Component>> unstarted, starting;
  std::vector<Component*> fixedSteps, frameSteps, animationSteps, lateSteps;
  bool isOrderStale = true;
  TaskRunner tasks;

  // Scenes, templates and clips
  std::deque<ObjectTemplate> scenes;  // the next one stays where it is while others are registered
  const ObjectTemplate* nextScene = nullptr;
  std::string activeScene;
  std::unordered_map<std::string, ObjectTemplate> templates;
  std::unordered_map<std::string, std::string_view> texts;
  std::deque<std::pair<std::string, Clip>> clips;           // by pattern; players refer to them
  std::unordered_map<std::string, const Clip*> foundClips;  // by name, as patterns take time

  std::optional<Fog> fog;

  // Input: what this frame sees, and the fingers and keys that the next one takes up
  std::vector<Touch> touches;
  std::vector<Key> keys, nextKeys;
  std::string typed, nextTyped;
  struct Finger {
    Touch touch;
    Vec2 next{};  // where it is by now, once it has moved
    bool isNew = true, hasMoved = false, isLifted = false, isCanceled = false;
  };
  std::vector<Finger> fingers;
  Gyroscope gyroscope;
  ScreenKeyboardOptions keyboard;
  bool isKeyboardOpen = false;

  // The device
  Application::Settings settings;
  int screenWidth = 1280, screenHeight = 720;
  std::atomic<bool> isQuitting = false;
  PlatformDevice device;
  std::vector<std::pair<PlatformMessage, std::string>> messages;
  Handle<WebView> webView;

  std::filesystem::path DataFolder() const;
  void TakeInput();
  void DeliverMessages();
  void Start();
  void Order();
  void Step(std::vector<Component*>& components, void (Component::*callback)());
  void TellAll(void (Component::*callback)(bool), bool value);
  void DestroyDoomed();
  void FreeRemoved();
  void SwitchScene();
};

// Instantiate under a name of its own.
SceneObject* Build(const ObjectTemplate& objectTemplate, std::string name, SceneObject* parent = nullptr);

// Calls a component; what it throws is reported with its place.
template <class... Args>
void Guarded(Component* component, void (Component::*callback)(Args...), Args... args);

template <class... Args>
void Guarded(Component* component, void (Component::*callback)(Args...), Args... args) {
  try {
    (component->*callback)(args...);
  } catch (...) {
    ReportException(component);
  }
}
