#pragma once
#include <memory>
#include <string>
#include <type_traits>
#include <typeinfo>

#include "base/object.hpp"
#include "engine/handle.hpp"

// What a message carries: nothing, a scene object or component, a shared object or a plain value.
//   Any(7).As<int>()   Any(button).As<UIButton>()
class Any {
 public:
  Any() = default;
  Any(std::nullptr_t) {}
  Any(const char* text) : Any(std::string(text)) {}
  template <class T>
  requires std::is_base_of_v<EngineObject, T> Any(T* object) : engineObject_(object) {}
  template <class T>
  Any(const Handle<T>& object) : engineObject_(object.Get()) {}
  template <class T>
  Any(std::shared_ptr<T> object) : type_(&typeid(T)) {
    if constexpr (std::is_base_of_v<Object, T>) object_ = object.get();
    shared_ = std::move(object);
  }
  template <class T>
  requires(!std::is_pointer_v<T> && !std::is_same_v<T, Any>) Any(T value)
      : Any(std::make_shared<T>(std::move(value))) {}

  // Also empty once the object it refers to has been destroyed.
  bool IsEmpty() const { return !shared_ && !engineObject_; }

  // None when it holds something else. Objects answer to their base classes too.
  template <class T>
  T* As() const {
    if constexpr (std::is_base_of_v<Object, T>)
      return dynamic_cast<T*>(object_);
    else if constexpr (std::is_polymorphic_v<T>)
      if (EngineObject* object = engineObject_) return dynamic_cast<T*>(object);
    return shared_ && *type_ == typeid(T) ? static_cast<T*>(shared_.get()) : nullptr;
  }
  template <class T>
  T ValueOr(T otherwise) const {
    T* value = As<T>();
    return value ? *value : otherwise;
  }

  // Both refer to one object, or both are empty. Equal plain values are two objects unless one was copied from the
  // other.
  bool IsSame(const Any& other) const {
    return shared_ == other.shared_ && engineObject_.Get() == other.engineObject_.Get();
  }

 private:
  Handle<EngineObject> engineObject_;
  std::shared_ptr<void> shared_;
  Object* object_ = nullptr;
  const std::type_info* type_ = nullptr;
};
