#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/handle.hpp"
#include "engine/math.hpp"
#include "engine/task.hpp"

class Component;

// The callbacks a component class overrides. The frame visits only those that do something.
enum ComponentSteps : unsigned { StepFixed = 1, StepFrame = 2, StepAnimation = 4, StepLate = 8 };

// One per component class: how to make one, and what the frame has to call.
struct ComponentType {
  const std::type_info& type;
  std::unique_ptr<Component> (*make)();
  unsigned steps;

  template <class T>
  static const ComponentType& Of();
};

// A thing in the scene: a name, a place, children and components. The tree owns it; hold it by Handle.
class SceneObject final : public EngineObject {
 public:
  // Without a parent it becomes a root of the active scene.
  static SceneObject* New(std::string name, SceneObject* parent = nullptr);
  // A copy of the whole tree below, with the same parent. It is built again from its component classes; what has been
  // set since is copied as far as a component's CopyFrom says. Its name gets the suffix "(Clone)".
  SceneObject* Clone() const;
  ~SceneObject() override;

  std::string name;
  std::string tag;
  int layer = 0;

  // Place, relative to the parent.
  Vec3 localPosition;
  Quat localRotation;
  Vec3 localScale{1, 1, 1};
  // What the layout of drawing/ adds for a player who sees the screen. Nobody else writes it.
  struct Arrangement {
    Vec3 offset;           // to the place
    float scale = 1;       // of the object and everything below
    Vec2 size{1, 1};       // of what the object itself shows, besides its scale
    Rect clip;             // in the world: what lies outside is neither seen nor touched; empty for no limit
    bool isPanel = false;  // has a background of its own
    bool isBox = false;    // its sprite has no picture and is drawn as a box
    std::string caption;   // says what a control without a text or a bare number is
    std::string text;      // in place of its own one, which is too long for a line
    std::string picture;   // the name of what is shown as long as nobody has drawn its sprite
    bool isLeft = false;   // all lines of its text begin at the left
    bool isShade = false;  // what lies behind it is darker
  };
  const Arrangement& Arranged() const;
  Arrangement& Arrange() { return arrangement_ ? *arrangement_ : *(arrangement_ = std::make_unique<Arrangement>()); }
  Mat4 LocalToWorld() const;
  Vec3 Position() const;
  void Position(Vec3 world);
  Quat Rotation() const;
  void Rotation(Quat world);

  // Tree. Paths are names joined by "/" and start below this object.
  SceneObject* Parent() const { return parent_; }
  void Parent(SceneObject* parent);  // none: a root of the active scene
  const std::vector<std::unique_ptr<SceneObject>>& Children() const { return children_; }
  int ChildCount() const { return static_cast<int>(children_.size()); }
  SceneObject* Child(int index) const;  // none when there is none
  SceneObject* Find(std::string_view path) const;
  // The first descendant of that name, depth first.
  SceneObject* FindBelow(std::string_view name, bool includeInactive = true) const;
  // What the screen's layout is known to have: missing objects and components are made. Never use it as a test.
  SceneObject* Demand(std::string_view path);
  template <class T>
  T* Demand(std::string_view path);
  void Layer(int newLayer);  // of this object and everything below
  void KeepAcrossScenes();

  bool IsActive() const { return isActive_; }  // its own flag and those of all its parents
  bool IsActiveSelf() const { return isActiveSelf_; }
  void SetActive(bool isActive);

  // Components. T may also be an interface that components implement.
  template <class T>
  T* Add() {
    return static_cast<T*>(Add(ComponentType::Of<T>()));
  }
  Component* Add(const ComponentType& type);
  template <class T>
  T* Get() const;
  template <class T>
  T* GetOrAdd() {
    T* found = Get<T>();
    return found ? found : Add<T>();
  }
  template <class T>
  std::vector<T*> GetAll() const;
  // On this object or below, depth first.
  template <class T>
  T* GetBelow(bool includeInactive = false) const;
  template <class T>
  std::vector<T*> GetAllBelow(bool includeInactive = false) const;
  const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

  // At the end of the frame, or of the frame in which the seconds have passed. Until then it lives on as before.
  void Destroy(float afterSeconds = 0);
  void DestroyNow();

  // "Scene/Window/Title", for messages to developers.
  std::string Path() const;

 private:
  friend class Engine;
  friend class Component;
  friend class BuildScope;

  explicit SceneObject(std::string name) : name(std::move(name)) {}
  void Activate(bool isParentActive);
  std::unique_ptr<SceneObject> Detach();
  void ExpireBelow();
  Component* Twin(const Component& other) const;  // this object's component in the same role

  SceneObject* parent_ = nullptr;
  std::vector<std::unique_ptr<SceneObject>> children_;
  std::vector<std::unique_ptr<Component>> components_;
  bool isActive_ = false, isActiveSelf_ = true;
  std::unique_ptr<Arrangement> arrangement_;
};

// Behaviour or data attached to a scene object. Override the callbacks that you need; they are public, and the frame
// calls them in this order: first frame, fixed steps, frame, resumable operations, animation, late frame.
class Component : public EngineObject {
 public:
  ~Component() override;

  SceneObject* const object;

  virtual void OnBuilt() {}  // all declared children exist; nothing runs yet. Completes what is missing.
  virtual void OnWake() {}   // once, when the object is active for the first time
  virtual void OnActivated() {}
  virtual void OnDeactivated() {}
  virtual void OnFirstFrame() {}  // once, before the first OnFrame
  virtual void OnFixedStep() {}
  virtual void OnFrame() {}
  virtual void OnAnimationFrame() {}
  virtual void OnLateFrame() {}
  virtual void OnRemoved() {}  // if it ever woke
  virtual void OnApplicationPause(bool) {}
  virtual void OnApplicationFocus(bool) {}
  virtual void CopyFrom(const Component&) {}  // the same class: takes over what SceneObject::Clone should keep

  bool IsEnabled() const { return isEnabled_; }
  void Enabled(bool isEnabled);
  bool IsAwake() const { return isAwake_; }
  bool IsRunning() const { return isRunning_; }  // enabled, on an active object, awake

  // Starts an operation that ends with this component: when it is destroyed, disabled or its object deactivated.
  Ticket Run(Task task);
  void StopAll();

  template <class T>
  T* Get() const {
    return object->Get<T>();
  }

  void Destroy();  // this component alone, at the end of the frame

 protected:
  Component();

 private:
  friend class Engine;
  friend class SceneObject;
  friend class Operation;
  friend class TaskRunner;
  friend class BuildScope;
  void Refresh();      // after a change of what decides whether it runs
  void TellRemoved();  // once, also when a callback destroys what is being destroyed
  void Retire();       // it never runs again, and handles read none

  const ComponentType* type_ = nullptr;
  int operations_ = 0;
  bool isEnabled_ = true, isBuilt_ = false, isAwake_ = false, isRunning_ = false, isStarted_ = false;
};

// Names the exception that is being handled, with the component that threw it and its place, on the error stream.
void ReportException(const Component* component);

template <class T>
const ComponentType& ComponentType::Of() {
  static_assert(std::is_base_of_v<Component, T>);
  // A callback that the class does not override is still Component's own.
  static const ComponentType type{
      typeid(T), []() -> std::unique_ptr<Component> { return std::make_unique<T>(); },
      (std::is_same_v<decltype(&T::OnFixedStep), void (Component::*)()> ? 0u : StepFixed) |
          (std::is_same_v<decltype(&T::OnFrame), void (Component::*)()> ? 0u : StepFrame) |
          (std::is_same_v<decltype(&T::OnAnimationFrame), void (Component::*)()> ? 0u : StepAnimation) |
          (std::is_same_v<decltype(&T::OnLateFrame), void (Component::*)()> ? 0u : StepLate)};
  return type;
}

template <class T>
T* SceneObject::Get() const {
  for (auto& component : components_)
    if (auto* found = dynamic_cast<T*>(component.get()); found && !component->IsGone()) return found;
  return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const {
  std::vector<T*> all;
  for (auto& component : components_)
    if (auto* found = dynamic_cast<T*>(component.get()); found && !component->IsGone()) all.push_back(found);
  return all;
}

template <class T>
T* SceneObject::GetBelow(bool includeInactive) const {
  if (!includeInactive && !isActive_) return nullptr;
  if (T* found = Get<T>()) return found;
  for (auto& child : children_)
    if (T* found = child->GetBelow<T>(includeInactive)) return found;
  return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAllBelow(bool includeInactive) const {
  if (!includeInactive && !isActive_) return {};
  std::vector<T*> all = GetAll<T>();
  for (auto& child : children_) {
    auto below = child->GetAllBelow<T>(includeInactive);
    all.insert(all.end(), below.begin(), below.end());
  }
  return all;
}

template <class T>
T* SceneObject::Demand(std::string_view path) {
  return Demand(path)->GetOrAdd<T>();
}
