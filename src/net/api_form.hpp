#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>

#include "base/date_time.hpp"
#include "engine/http.hpp"

// What every call sends of the login.
struct ApiLogin {
  uint32_t userNo = 0;
  std::string device, clientVersion, token;
};

// A yes or no that the server expects as "True" or "False"; a plain bool is "1" or "0".
struct Word {
  bool value;
};

// The form of one call. The server checks a hash over its bytes, so the order of the fields counts.
//
//   form.UserFirst(charaNO, "QUESTNO", questNO, "FRIENDNO_[1]", friendNos);
//
// An optional value that is missing leaves its field out. A list makes one field for each element: its key is the name
// of the first one, and the others count on from there.
class ApiForm {
 public:
  enum Login { User, Device, ClientVersion, Token };

  explicit ApiForm(ApiLogin& login) : login_(login) {}

  // The two orders that most calls use.
  template <class... Fields>
  void UserFirst(uint32_t charaNO, const Fields&... own) {
    Add(User, Device, ClientVersion, "CHARANO", charaNO);
    Add(own...);
    Add(Token);
  }
  template <class... Fields>
  void DeviceFirst(uint32_t charaNO, const Fields&... own) {
    Add(Device, ClientVersion, Token, User, "CHARANO", charaNO);
    Add(own...);
  }

  // Keys with their values, and fields of the login, in any order.
  void Add() {}
  template <class... Rest>
  void Add(Login field, const Rest&... rest) {
    AddLogin(field);
    Add(rest...);
  }
  template <class Value, class... Rest>
  void Add(std::string_view key, const Value& value, const Rest&... rest) {
    AddValue(key, value);
    Add(rest...);
  }

  void AddHash();  // last
  const Form& Result() const { return form_; }

  // For the calls that log in: who the later calls are from.
  void SetClient(std::string device, std::string clientVersion);
  const std::string& CurrentToken() const { return login_.token; }

 private:
  void AddLogin(Login field);
  template <class Value>
  void AddValue(std::string_view key, const Value& value) {
    if constexpr (requires { value.has_value(); }) {
      if (value) AddValue(key, *value);
    } else if constexpr (std::is_convertible_v<const Value&, std::string_view>) {
      form_.Add(key, value);
    } else if constexpr (std::is_same_v<Value, Word>) {
      form_.Add(key, value.value ? "True" : "False");
    } else if constexpr (std::is_same_v<Value, DateTime>) {
      form_.Add(key, value.ToText());
    } else if constexpr (std::is_enum_v<Value>) {
      form_.Add(key, std::to_string(+static_cast<std::underlying_type_t<Value>>(value)));
    } else if constexpr (requires { value.begin(); }) {
      int number = key.ends_with("[0]") ? 0 : 1;
      for (const auto& element : value)
        AddValue(std::string(key.substr(0, key.size() - 2)) + std::to_string(number++) + "]", element);
    } else {
      form_.Add(key, std::to_string(+value));
    }
  }

  ApiLogin& login_;
  Form form_;
};
