#pragma once
#include <cstddef>
#include <cstdint>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

// What the engine owns and may take away: scene objects, components, assets. Everybody else holds a Handle to it.
class EngineObject {
 public:
  EngineObject();
  virtual ~EngineObject();
  EngineObject(const EngineObject&) = delete;
  EngineObject& operator=(const EngineObject&) = delete;

  bool IsGone() const;

 protected:
  // From now on every handle to this object reads none. Its memory may live on until running calls have returned.
  void Expire();
  // The same, for what is used again: it lives on, and new handles read it.
  void Reissue();

 private:
  template <class>
  friend class Handle;

  uint32_t slot_, generation_;
};

// The class's name as it is written in the source, for messages to developers.
std::string TypeName(const std::type_info& type);

namespace engine_detail {
bool IsAlive(uint32_t slot, uint32_t generation);
[[noreturn]] void ThrowAbsent(const std::type_info& type);
}  // namespace engine_detail

// A reference that reads as none once the object has been destroyed. Using it then throws, which the frame reports with
// the component that did it.
template <class T>
class Handle {
 public:
  Handle() = default;
  Handle(std::nullptr_t) {}
  Handle(T* object) : pointer_(object) {
    if (!object) return;
    const EngineObject& base = *object;
    slot_ = base.slot_;
    generation_ = base.generation_;
  }
  template <class U>
  requires std::is_convertible_v<U*, T*> Handle(const Handle<U>& other) : Handle(static_cast<T*>(other.Get())) {}

  T* Get() const { return pointer_ && engine_detail::IsAlive(slot_, generation_) ? pointer_ : nullptr; }
  operator T*() const { return Get(); }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* object = Get()) return *object;
    engine_detail::ThrowAbsent(typeid(T));
  }

 private:
  T* pointer_ = nullptr;
  uint32_t slot_ = 0, generation_ = 0;
};

template <class T>
Handle<T> HandleTo(T* object) {
  return object;
}

// A callback that does nothing once its owner is gone. Whatever keeps a callback for longer than a call gets it so:
//   dialog->OnYesCallback = While(this, [this] { Drink(); });
template <class T, class Call>
auto While(T* owner, Call call) {
  return [owner = HandleTo(owner), call = std::move(call)](auto&&... arguments) {
    if (owner) call(std::forward<decltype(arguments)>(arguments)...);
  };
}
