#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene_object.hpp"

// Fields by which a component declares the objects of its layout. There are no scene files: the field is the reference
// and also what makes the object.
//
//   struct ScoreWindow : Component {
//     Child<TextMesh>        title  {this, "Title"};                  // object and component exist after creation
//     Children<AtlasSprite>  medals {this, "Medals/Medal_{}", 3};     // Medal_0, Medal_1, Medal_2
//     Child<SceneObject>     hint   {this, "Hint", Hidden};           // a set-up step, before the child wakes
//     Optional<TextMesh>     record {this, "Record"};                 // none unless another field or shape makes it
//     Template<ScoreRow>     row    {this, "ScoreRow"};               // built only when instantiated
//     struct Footer : Group { using Group::Group; Child<UIButton> back{this, "Back"}; } footer{this, "Footer"};
//   };

class Group;

// Where a declaration stands: below a component's object, another declared part or a group.
struct Place {
  SceneObject* object;
  Place(SceneObject* object) : object(object) {}
  Place(Component* owner) : object(owner->object) {}
  Place(const Group* owner);
  template <class T>
  Place(const Handle<T>& part) : Place(&*part) {}
};

// Part of a component's layout with a path of its own.
class Group {
 public:
  Group(Place owner, std::string_view path) : object_(owner.object->Demand(path)) {}
  SceneObject* Root() const { return object_; }

 private:
  SceneObject* object_;
};
inline Place::Place(const Group* owner) : object(owner->Root()) {}

// Common set-up step: code shows the object later.
inline constexpr auto Hidden = [](auto& part) {
  if constexpr (requires { part.SetActive(false); })
    part.SetActive(false);
  else
    part.object->SetActive(false);
};

template <class T>
T* MakePart(SceneObject* object) {
  if constexpr (std::is_same_v<T, SceneObject>)
    return object;
  else
    return object->GetOrAdd<T>();
}

template <class T>
class Child : public Handle<T> {
 public:
  Child(Place owner, std::string_view path) : Handle<T>(MakePart<T>(owner.object->Demand(path))) {}
  template <class Setup>
  Child(Place owner, std::string_view path, Setup setup) : Child(owner, path) {
    setup(**this);
  }
  using Handle<T>::operator=;
  Child& operator=(T* other) {
    Handle<T>::operator=(Handle<T>(other));
    return *this;
  }
};

// "{}" in the path stands for the index, which otherwise follows the path.
template <class T>
class Children : public std::vector<Handle<T>> {
 public:
  template <class Setup = void (*)(T&)>
  Children(
      Place owner, std::string_view path, int count, Setup setup = [](T&) {}, int firstIndex = 0) {
    for (int i = 0; i < count; ++i) this->push_back(Child<T>(owner, NumberedPath(path, firstIndex + i), setup));
  }

 private:
  static std::string NumberedPath(std::string_view path, int index) {
    auto place = path.find("{}");
    if (place == path.npos) return std::string(path) + std::to_string(index);
    return std::string(path.substr(0, place)) + std::to_string(index) + std::string(path.substr(place + 2));
  }
};

template <class T>
class Optional {
 public:
  Optional(Place owner, std::string_view path) : owner_(owner.object), path_(path) {}
  T* Get() const {
    SceneObject* found = owner_ ? owner_->Find(path_) : nullptr;
    if constexpr (std::is_same_v<T, SceneObject>)
      return found;
    else
      return found ? found->template Get<T>() : nullptr;
  }
  explicit operator bool() const { return Get() != nullptr; }
  operator T*() const { return Get(); }
  T* operator->() const { return &*Handle<T>(Get()); }

 private:
  Handle<SceneObject> owner_;
  std::string path_;
};

// What objects are made from at run time.
struct ObjectTemplate {
  std::string name;
  std::function<void(SceneObject&)> build;
};

// A new object named after the template with the suffix "(Clone)"; without a parent a root of the active scene. A build
// that fails is reported and gives none.
SceneObject* Instantiate(const ObjectTemplate& objectTemplate, SceneObject* parent = nullptr);

template <class T>
class Template : public ObjectTemplate {
 public:
  Template(Place, std::string_view name, std::function<void(T&)> setup = nullptr)
      : ObjectTemplate{std::string(name), [setup](SceneObject& object) {
                         T* part = object.GetOrAdd<T>();
                         if (setup) setup(*part);
                       }} {}
  T* Instantiate(SceneObject* parent = nullptr) const {
    SceneObject* made = ::Instantiate(*this, parent);
    return made ? made->Get<T>() : nullptr;
  }
};
