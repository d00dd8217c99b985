/*
 * Builds, moves, switches and destroys the tree of scene objects and their components. Components
 * are built in batches: nested scopes collect them in the engine's shared state, and the outermost
 * one completes them before it wakes them. Later changes of the active flag run down the tree and
 * end in Component::Refresh, which turns them into callbacks. Destruction calls back first, then
 * expires the handles, then parks the object in a list, since calls may still be running in it.
 */
#include "engine/scene_object.hpp"

#include <algorithm>
#include <stdexcept>

#include "base/log.hpp"
#include "engine/state.hpp"

namespace {
Engine::State& State() { return Engine::Current().state(); }

// Makes components with all that they declare. The outermost scope completes and wakes them together.
constexpr int MaxBuildDepth = 100;
}  // namespace

class BuildScope {
 public:
  explicit BuildScope(SceneObject* object) {
    // Thrown before the count goes up: a scope that failed has no destructor call to take it down
    // again.
    if (state_.buildDepth >= MaxBuildDepth)
      throw std::logic_error("declared children go in a circle: " + object->Path());
    ++state_.buildDepth;
  }
  ~BuildScope() {
    if (--state_.buildDepth == 0) state_.built.clear();
  }

  // The constructor that make() runs may itself add components. With A declaring B, built is first
  // [none], then [none, B], then [A, B]. If the constructor throws, its place stays none and
  // Finish passes over it.
  Component* Make(SceneObject* object, const ComponentType& type) {
    std::size_t place = state_.built.size();
    state_.built.emplace_back();  // owners come before what they declare
    state_.constructing = object;
    std::unique_ptr<Component> made = type.make();
    Component* component = made.get();
    component->type_ = &type;
    object->components_.push_back(std::move(made));
    state_.built[place] = component;
    state_.isOrderStale = true;
    return component;
  }

  void Finish() {
    if (state_.buildDepth > 1) return;
    // By index, with the size read anew: OnBuilt may add components, whose nested scopes append
    // them here for this loop to complete.
    for (std::size_t i = 0; i < state_.built.size(); ++i)
      if (Component* component = state_.built[i]) Guarded(component, &Component::OnBuilt);
    std::vector<Handle<Component>> built = std::move(state_.built);
    state_.built.clear();
    // The batch is a local list now and the depth is 0, so what OnWake adds is a batch of its own
    // and complete when Add returns. The increment at the end balances the destructor.
    --state_.buildDepth;
    // All are marked before the first one wakes: its callbacks may switch the others, and Refresh
    // ignores what is not built.
    for (auto& component : built)
      if (component) component->isBuilt_ = true;
    for (auto& component : built)
      if (component) component->Refresh();
    ++state_.buildDepth;
  }

 private:
  Engine::State& state_ = State();
};

SceneObject* SceneObject::New(std::string name, SceneObject* parent) {
  std::unique_ptr<SceneObject> made(new SceneObject(std::move(name)));
  SceneObject* object = made.get();
  object->parent_ = parent;
  object->layer = parent ? parent->layer : 0;
  object->isActive_ = !parent || parent->isActive_;
  (parent ? parent->children_ : State().roots).push_back(std::move(made));
  return object;
}

SceneObject::~SceneObject() = default;

// Two passes in one scope: build makes the same tree, copy fills it in. Nothing is completed
// before Finish, so CopyFrom comes before OnBuilt, and the copy of an object that is switched off
// does not wake.
SceneObject* SceneObject::Clone() const {
  SceneObject* clone = New(name + "(Clone)", parent_);
  BuildScope scope(clone);
  // Children first: what the components declare then finds them. State comes last: declarations set some of their own.
  auto build = [](auto& self, const SceneObject& from, SceneObject& to) -> void {
    for (auto& child : from.children_) self(self, *child, *New(child->name, &to));
    for (auto& component : from.components_)
      if (!to.Twin(*component)) to.Add(*component->type_);
  };
  auto copy = [](auto& self, const SceneObject& from, SceneObject& to) -> void {
    to.tag = from.tag;
    to.layer = from.layer;
    to.localPosition = from.localPosition;
    to.localRotation = from.localRotation;
    to.localScale = from.localScale;
    to.SetActive(from.isActiveSelf_);
    for (auto& component : from.components_) to.Twin(*component)->CopyFrom(*component);
    for (std::size_t i = 0; i < from.children_.size(); ++i) self(self, *from.children_[i], *to.children_[i]);
  };
  build(build, *this, *clone);
  copy(copy, *this, *clone);
  scope.Finish();
  return clone;
}

// Returns the component with the same rank among those of its class. With A, B, A on both objects,
// the second A has before = 1: the first A here takes that to 0, and the next one is returned.
Component* SceneObject::Twin(const Component& other) const {
  int before = 0;  // an object may have several of a class
  for (auto& component : other.object->components_) {
    if (component.get() == &other) break;
    before += component->type_ == other.type_;
  }
  for (auto& component : components_)
    if (component->type_ == other.type_ && before-- == 0) return component.get();
  return nullptr;
}

const SceneObject::Arrangement& SceneObject::Arranged() const {
  static const Arrangement none;
  return arrangement_ ? *arrangement_ : none;
}

Mat4 SceneObject::LocalToWorld() const {
  Mat4 local = Mat4::Place(localPosition + Arranged().offset, localRotation, localScale * Arranged().scale);
  return parent_ ? parent_->LocalToWorld() * local : local;
}

Vec3 SceneObject::Position() const {
  Vec3 place = localPosition + Arranged().offset;
  return parent_ ? parent_->LocalToWorld().Point(place) : place;
}

// Takes the offset off so that Position() returns what was set: without a parent, world y 5 and
// offset 2 store 3, and 3 + 2 is 5.
void SceneObject::Position(Vec3 world) {
  localPosition = (parent_ ? parent_->LocalToWorld().Inverse().Point(world) : world) - Arranged().offset;
}

Quat SceneObject::Rotation() const { return parent_ ? parent_->Rotation() * localRotation : localRotation; }

void SceneObject::Rotation(Quat world) { localRotation = parent_ ? parent_->Rotation().Inverse() * world : world; }

// Moves the object out of the list that owns it. The caller must hold the result, or the object
// dies within its own call. parent_ still names the old parent afterwards.
std::unique_ptr<SceneObject> SceneObject::Detach() {
  std::unique_ptr<SceneObject> self;
  auto takeFrom = [&](std::vector<std::unique_ptr<SceneObject>>& owners) {
    auto found = std::find_if(owners.begin(), owners.end(), [&](auto& owned) { return owned.get() == this; });
    if (found == owners.end()) return;
    self = std::move(*found);
    owners.erase(found);
  };
  if (parent_) {
    takeFrom(parent_->children_);
  } else {
    takeFrom(State().roots);
    if (!self) takeFrom(State().survivors);
  }
  State().isOrderStale = true;
  return self;
}

// Keeps the local place, so the object's place in the world follows from the new parent.
void SceneObject::Parent(SceneObject* parent) {
  if (IsGone()) return;
  for (SceneObject* above = parent; above; above = above->parent_)
    if (above == this) throw std::invalid_argument("an object cannot stand below itself: " + Path());
  std::unique_ptr<SceneObject> self = Detach();
  parent_ = parent;
  (parent ? parent->children_ : State().roots).push_back(std::move(self));
  Activate(!parent || parent->isActive_);
}

SceneObject* SceneObject::Child(int index) const {
  return index >= 0 && index < ChildCount() ? children_[index].get() : nullptr;
}

// Children may share a name: if the rest of the path fails below one, the next of that name is
// tried.
SceneObject* SceneObject::Find(std::string_view path) const {
  auto end = path.find('/');
  std::string_view first = path.substr(0, end);
  for (auto& child : children_) {
    if (child->name != first) continue;
    if (end == path.npos) return child.get();
    if (SceneObject* found = child->Find(path.substr(end + 1))) return found;
  }
  return nullptr;
}

SceneObject* SceneObject::FindBelow(std::string_view wanted, bool includeInactive) const {
  for (auto& child : children_) {
    if (!includeInactive && !child->isActive_) continue;
    if (child->name == wanted) return child.get();
    if (SceneObject* found = child->FindBelow(wanted, includeInactive)) return found;
  }
  return nullptr;
}

SceneObject* SceneObject::Demand(std::string_view path) {
  if (path.empty()) return this;
  // The whole path comes first, as it may lead through a later child of the same name; going by
  // steps at once would make a double below the first.
  if (SceneObject* found = Find(path)) return found;
  auto end = path.find('/');
  std::string_view first = path.substr(0, end);
  SceneObject* child = Find(first);
  if (!child) child = New(std::string(first), this);
  return end == path.npos ? child : child->Demand(path.substr(end + 1));
}

void SceneObject::Layer(int newLayer) {
  layer = newLayer;
  for (auto& child : children_) child->Layer(newLayer);
}

void SceneObject::KeepAcrossScenes() {
  if (IsGone()) return;
  std::unique_ptr<SceneObject> self = Detach();
  parent_ = nullptr;
  State().survivors.push_back(std::move(self));
  Activate(true);
}

void SceneObject::SetActive(bool isActive) {
  isActiveSelf_ = isActive;
  Activate(!parent_ || parent_->isActive_);
}

void SceneObject::Activate(bool isParentActive) {
  bool isActive = isParentActive && isActiveSelf_;
  if (isActive == isActive_) return;
  isActive_ = isActive;
  // Callbacks may add and remove parts meanwhile.
  for (std::size_t i = 0; i < components_.size(); ++i) components_[i]->Refresh();
  // Starting over is cheap, as children already in the right state return at once. isActive_ is
  // read for each child because a callback may have switched this object back.
  for (std::size_t i = 0; i < children_.size();) {
    SceneObject* child = children_[i].get();
    child->Activate(isActive_);
    i = i < children_.size() && children_[i].get() == child ? i + 1 : 0;  // the places have moved: look again
  }
}

Component* SceneObject::Add(const ComponentType& type) {
  BuildScope scope(this);
  Component* component = scope.Make(this, type);
  scope.Finish();
  return component;
}

void SceneObject::Destroy(float afterSeconds) { State().doomed.push_back({this, {}, State().now + afterSeconds}); }

void SceneObject::DestroyNow() {
  if (IsGone()) return;
  // Gathered beforehand, as callbacks may change the tree. The whole tree is then deactivated
  // before the first OnRemoved.
  std::vector<Component*> components;
  auto collect = [&](auto& self, SceneObject& object) -> void {
    for (auto& component : object.components_) components.push_back(component.get());
    for (auto& child : object.children_) self(self, *child);
  };
  collect(collect, *this);
  SetActive(false);
  for (Component* component : components) component->TellRemoved();
  if (IsGone()) return;  // one of them has destroyed it meanwhile
  ExpireBelow();
  State().removedObjects.push_back(Detach());
}

void SceneObject::ExpireBelow() {
  for (auto& component : components_) component->Retire();
  for (auto& child : children_) child->ExpireBelow();
  Expire();
}

std::string SceneObject::Path() const { return parent_ ? parent_->Path() + "/" + name : name; }

// Clears the pointer as it takes it: the derived constructor runs next and may add components of
// its own, and a component made without Add finds null and throws.
Component::Component() : object(std::exchange(State().constructing, nullptr)) {
  if (!object) throw std::logic_error("components are made by SceneObject::Add");
}

Component::~Component() = default;

void Component::Enabled(bool isEnabled) {
  isEnabled_ = isEnabled;
  Refresh();
}

void Component::Refresh() {
  if (!isBuilt_ || IsGone()) return;
  if (object->isActive_ && !isAwake_) {
    isAwake_ = true;
    Guarded(this, &Component::OnWake);
  }
  // Worked out after OnWake, which may have disabled or destroyed the component.
  bool isRunning = object->isActive_ && isEnabled_ && !IsGone();
  if (!isRunning) StopAll();
  if (isRunning == isRunning_) return;
  // Set before the callback, so that a Refresh from within it does not announce the same change
  // again.
  isRunning_ = isRunning;
  if (isRunning && !isStarted_) State().unstarted.push_back(this);
  Guarded(this, isRunning ? &Component::OnActivated : &Component::OnDeactivated);
}

// Clearing isBuilt_ first also makes Refresh ignore the component from here on.
void Component::TellRemoved() {
  if (std::exchange(isBuilt_, false) && isAwake_) Guarded(this, &Component::OnRemoved);
}

void Component::Retire() {
  StopAll();
  isRunning_ = false;
  Expire();
}

Ticket Component::Run(Task task) { return State().tasks.Run(std::move(task), this); }

void Component::StopAll() {
  if (operations_ > 0) State().tasks.StopAll(this);
}

void Component::Destroy() { State().doomed.push_back({{}, this, State().now}); }

SceneObject* Instantiate(const ObjectTemplate& objectTemplate, SceneObject* parent) {
  return Build(objectTemplate, objectTemplate.name + "(Clone)", parent);
}

SceneObject* Build(const ObjectTemplate& objectTemplate, std::string name, SceneObject* parent) {
  SceneObject* object = SceneObject::New(std::move(name), parent);
  try {
    // An exception ends the scope before the handler runs, so the depth is right again. The
    // components are not yet marked as built, so DestroyNow calls none of their callbacks.
    BuildScope scope(object);
    objectTemplate.build(*object);
    scope.Finish();
    return object;
  } catch (const std::exception& error) {
    LogError("the template " + objectTemplate.name + " cannot be built: " + error.what());
    object->DestroyNow();
    return nullptr;
  }
}
