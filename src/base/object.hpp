#pragma once
#include <memory>
#include <utility>

// Base of the classes whose objects are shared and may refer to themselves.
struct Object : std::enable_shared_from_this<Object> {
  virtual ~Object() = default;
};

// A shared object. Records and model objects that several holders see are held by Ref.
template <class T>
using Ref = std::shared_ptr<T>;

// A Ref to an object from within itself. Not available in its constructor: see New.
template <class T>
Ref<T> Self(T* object) {
  return std::static_pointer_cast<T>(object->shared_from_this());
}

// Makes a shared object. Work of the constructor that needs Self(this) goes into a member function OnNew().
template <class T, class... Args>
Ref<T> New(Args&&... args) {
  auto object = std::make_shared<T>(std::forward<Args>(args)...);
  if constexpr (requires { object->OnNew(); }) object->OnNew();
  return object;
}
