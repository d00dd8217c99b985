/*
 * Runs the game one frame at a time: Frame takes a length in seconds and goes through scene
 * switch, background work, input, component callbacks, resumable operations and destruction in a
 * fixed order. All of it works on one State, which Clock, Scenes and Resources reach through
 * Engine::Current; apart from Clock::RealNow they throw without an engine. Components are sorted
 * into lists by the steps they want, and the lists are rebuilt only when marked stale. A component
 * due for removal leaves its object first and is freed later, in FreeRemoved.
 */
#include "engine/engine.hpp"

#include <algorithm>
#include <chrono>
#include <set>
#include <stdexcept>

#include "base/log.hpp"
#include "engine/background.hpp"
#include "engine/clock.hpp"
#include "engine/random.hpp"
#include "engine/state.hpp"

namespace {
// Cleared last in the destructor, so callbacks that run during destruction still find the engine.
Engine* current = nullptr;

double RealTime() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }
// Taken when the program's static objects are set up, so RealNow counts from about then and not
// from the engine's construction.
const double realStart = RealTime();
}  // namespace

Engine::Engine(EngineOptions options) : state_(std::make_unique<State>()) {
  if (current) throw std::logic_error("there is an engine already");
  current = this;
  state_->options = std::move(options);
  // Only the lower 32 bits of the seed count.
  if (state_->options.randomSeed != 0) Random::Seed(static_cast<uint32_t>(state_->options.randomSeed));
}

Engine::~Engine() {
  // Scene objects go before the survivors. The loop takes the last root anew each time, so
  // callbacks may add or remove roots; it ends because DestroyNow takes the root out of its list.
  for (auto* owners : {&state_->roots, &state_->survivors}) {
    while (!owners->empty()) owners->back()->DestroyNow();
    state_->FreeRemoved();  // ends the work on other threads, which uses what survives scenes
  }
  current = nullptr;
}

Engine& Engine::Current() {
  if (!current) throw std::logic_error("there is no engine");
  return *current;
}

void Engine::Frame(float seconds) {
  State& s = *state_;
  s.SwitchScene();
  ++s.frame;
  s.delta = seconds * s.scale;
  // Moves a fifth of the way to the new length in each frame: from 0.02, a delta of 0.07 leads to
  // 0.03. The first frame has no earlier value and takes its own.
  s.smoothDelta = s.frame == 1 ? s.delta : s.smoothDelta + (s.delta - s.smoothDelta) * 0.2f;
  s.now += s.delta;
  s.tasks.StartFrame(s.now);

  Background::StepAll();
  s.TakeInput();
  s.DeliverMessages();
  s.Start();
  s.Order();
  // What is left over is carried to the next frame: if the fixed step were 0.02, a delta of 0.05
  // would run two steps and keep 0.01. No time is saved up while the list is empty, so a component
  // that comes later has nothing to catch up on.
  if (!s.fixedSteps.empty())
    for (s.fixedRest += s.delta; s.fixedRest >= Clock::FixedStep; s.fixedRest -= Clock::FixedStep)
      s.Step(s.fixedSteps, &Component::OnFixedStep);
  s.Step(s.frameSteps, &Component::OnFrame);
  s.tasks.ResumeDue();
  s.Step(s.animationSteps, &Component::OnAnimationFrame);
  s.Step(s.lateSteps, &Component::OnLateFrame);
  s.tasks.ResumeEndOfFrame();
  s.DestroyDoomed();
  s.FreeRemoved();
}

// Components made by these callbacks land in unstarted and wait for the next frame. Until then
// Step passes over them, since they aren't marked as started.
void Engine::State::Start() {
  starting.clear();
  starting.swap(unstarted);  // callbacks make others
  for (Component* component : starting) {
    // One that isn't running is dropped here without the mark, so it gets its first frame only if
    // it is put into unstarted again. The mark also keeps a component that is listed twice from
    // starting twice.
    if (!component || !component->isRunning_ || component->isStarted_) continue;
    component->isStarted_ = true;
    Guarded(component, &Component::OnFirstFrame);
  }
}

void Engine::State::Order() {
  // The lists hold plain pointers. Whatever takes a component away must set this flag, or a later
  // frame would call into freed memory.
  if (!isOrderStale) return;
  isOrderStale = false;
  for (auto* steps : {&fixedSteps, &frameSteps, &animationSteps, &lateSteps}) steps->clear();
  // Visits an object's own components before its children, so parents run before what lies below
  // them. The lambda receives itself as a parameter because it can't call itself by name.
  auto visit = [&](auto& self, const SceneObject& object) -> void {
    for (auto& component : object.components_) {
      unsigned steps = component->type_->steps;
      if (steps & StepFixed) fixedSteps.push_back(component.get());
      if (steps & StepFrame) frameSteps.push_back(component.get());
      if (steps & StepAnimation) animationSteps.push_back(component.get());
      if (steps & StepLate) lateSteps.push_back(component.get());
    }
    for (auto& child : object.children_) self(self, *child);
  };
  for (auto& root : survivors) visit(visit, *root);
  for (auto& root : roots) visit(visit, *root);
}

// The checks are made right before each call, so a component that an earlier one has just disabled
// is skipped in the same pass.
void Engine::State::Step(std::vector<Component*>& components, void (Component::*callback)()) {
  for (Component* component : components)
    if (component->isRunning_ && component->isStarted_) Guarded(component, callback);
}

void Engine::State::DestroyDoomed() {
  if (doomed.empty()) return;
  due.clear();
  doomed.swap(due);  // callbacks doom others
  for (auto& entry : due) {
    // Compared with game time: at a scale of 0 the clock stands still and delayed entries wait. An
    // entry that is due but has neither object nor component left matches no branch and is
    // dropped.
    if (entry.time > now) {
      doomed.push_back(entry);
    } else if (SceneObject* object = entry.object) {
      object->DestroyNow();
    } else if (Component* component = entry.component) {
      // The component hears of its end while it still belongs to its object; only then is it taken
      // out of the object's list.
      component->Enabled(false);
      component->TellRemoved();
      component->Retire();
      auto& siblings = component->object->components_;
      auto place = std::find_if(siblings.begin(), siblings.end(), [&](auto& s) { return s.get() == component; });
      // Ownership has to move before the erase, which would otherwise delete the component at
      // once, perhaps while one of its calls is still running.
      removedComponents.push_back(std::move(*place));
      siblings.erase(place);
      isOrderStale = true;
    }
  }
}

void Engine::State::FreeRemoved() {
  tasks.FreeOver();  // an operation's variables may refer to its component
  // Each round moves the lists into locals and frees their contents at its closing brace. What
  // destructors add meanwhile goes into the emptied lists and is freed in the next round.
  while (!removedObjects.empty() || !removedComponents.empty()) {  // destructors may destroy others
    auto objects = std::exchange(removedObjects, {});
    auto components = std::exchange(removedComponents, {});
  }
}

void Engine::State::SwitchScene() {
  if (!nextScene) return;
  // The request is cleared before anything is destroyed or built, so a callback may ask for yet
  // another scene, which then comes with the next frame. Survivors stay untouched.
  const ObjectTemplate& scene = *std::exchange(nextScene, nullptr);
  while (!roots.empty()) roots.back()->DestroyNow();
  FreeRemoved();
  activeScene = scene.name;
  Build(scene, scene.name);
}

void Engine::State::TellAll(void (Component::*callback)(bool), bool value) {
  std::vector<Component*> all;  // callbacks may add and remove objects
  for (auto* owners : {&survivors, &roots})
    for (auto& root : *owners)
      for (Component* component : root->GetAllBelow<Component>()) all.push_back(component);
  for (Component* component : all)
    if (component->IsRunning()) Guarded(component, callback, value);
}

void Engine::ApplicationPause(bool isPaused) { state_->TellAll(&Component::OnApplicationPause, isPaused); }
void Engine::ApplicationFocus(bool isFocused) { state_->TellAll(&Component::OnApplicationFocus, isFocused); }

// Must be called while an exception is being handled: the bare throw raises that one again to read
// its message, and without one it would end the program.
void ReportException(const Component* component) {
  std::string what = "an unknown exception";
  try {
    throw;
  } catch (const std::exception& error) {
    what = error.what();
  } catch (...) {
  }
  LogError("scene " + Scenes::ActiveName() + ", object " + component->object->Path() + ", component " +
           TypeName(typeid(*component)) + ": " + what);
}

float Clock::Delta() { return Engine::Current().state().delta; }
float Clock::SmoothDelta() { return Engine::Current().state().smoothDelta; }
double Clock::Now() { return Engine::Current().state().now; }
double Clock::RealNow() { return RealTime() - realStart; }
uint64_t Clock::FrameCount() { return Engine::Current().state().frame; }
float Clock::Scale() { return Engine::Current().state().scale; }
void Clock::Scale(float scale) { Engine::Current().state().scale = scale; }

void Scenes::Register(ObjectTemplate scene) { Engine::Current().state().scenes.push_back(std::move(scene)); }

bool Scenes::IsRegistered(std::string_view name) {
  auto& scenes = Engine::Current().state().scenes;
  return std::any_of(scenes.begin(), scenes.end(), [&](auto& scene) { return scene.name == name; });
}

// Only notes the scene; SwitchScene changes to it at the start of the next frame. Until then a
// later call replaces the earlier one.
bool Scenes::Load(std::string_view name) {
  Engine::State& state = Engine::Current().state();
  for (auto& scene : state.scenes) {
    if (scene.name != name) continue;
    state.nextScene = &scene;
    return true;
  }
  LogError("there is no scene named " + std::string(name));
  return false;
}

bool Scenes::Load(int index) {
  auto& scenes = Engine::Current().state().scenes;
  // An index out of range gives false without a log entry, unlike an unknown name.
  return index >= 0 && index < static_cast<int>(scenes.size()) && Load(scenes[index].name);
}

const std::string& Scenes::ActiveName() { return Engine::Current().state().activeScene; }
const std::vector<std::unique_ptr<SceneObject>>& Scenes::Roots() { return Engine::Current().state().roots; }
const std::vector<std::unique_ptr<SceneObject>>& Scenes::Survivors() { return Engine::Current().state().survivors; }

SceneObject* Scenes::Find(std::string_view name) {
  for (auto* roots : {&Survivors(), &Roots()})
    for (auto& root : *roots) {
      // An inactive root hides everything below it from the search.
      if (!root->IsActive()) continue;
      if (root->name == name) return root.get();
      if (SceneObject* found = root->FindBelow(name, false)) return found;
    }
  return nullptr;
}

void Resources::Register(std::string_view path, ObjectTemplate objectTemplate) {
  Engine::Current().state().templates[std::string(path)] = std::move(objectTemplate);
}

const ObjectTemplate* Resources::Load(std::string_view path) {
  auto& templates = Engine::Current().state().templates;
  auto found = templates.find(std::string(path));
  if (found != templates.end()) return &found->second;
  // Reports each missing path once in the life of the program, even if it is asked for in every
  // frame or by a later engine.
  static auto& reported = *new std::set<std::string, std::less<>>;
  if (reported.emplace(path).second) LogError("there is no template at " + std::string(path));
  return nullptr;
}

void Resources::RegisterText(std::string_view path, std::string_view text) {
  Engine::Current().state().texts[std::string(path)] = text;
}

std::string_view Resources::Text(std::string_view path) {
  auto& texts = Engine::Current().state().texts;
  auto found = texts.find(std::string(path));
  return found == texts.end() ? std::string_view() : found->second;
}
