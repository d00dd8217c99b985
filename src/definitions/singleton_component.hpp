#pragma once
#include "engine/scenes.hpp"

// Base of a component of which at most one exists: class Speaker : public SingletonComponent<Speaker>. A second one
// removes itself when it wakes.
template <class T>
class SingletonComponent : public Component {
 public:
  // None when there is none in the loaded scenes.
  static T* Instance() {
    if (!instance_) instance_ = Scenes::FindComponent<T>();
    return instance_;
  }

  void OnWake() override { CheckInstance(); }

 protected:
  // False when this one is surplus and will be gone.
  bool CheckInstance() {
    if (Instance() == this) return true;
    Destroy();
    return false;
  }

 private:
  static inline Handle<T> instance_;
};
