#pragma once
#include <map>
#include <memory>
#include <typeindex>

// What belongs to a session and must not reach the next one, which may be another account's. The title makes it anew.
// Whoever keeps something in it declares a record of its own, which is there from the first use on:
//   struct HeldInvitation { int64_t friendNo = 0; };
//   Global::session->Get<HeldInvitation>().friendNo = 12;
class Session {
 public:
  template <class T>
  T& Get() {
    auto& value = values_[typeid(T)];
    if (!value) value = std::make_shared<T>();
    return *static_cast<T*>(value.get());
  }

 private:
  std::map<std::type_index, std::shared_ptr<void>> values_;
};
