#pragma once
#include <span>
#include <string>
#include <string_view>

class Driver;

// What can be typed at the terminal and written into a script.
struct Command {
  std::string_view name;
  std::string_view arguments;  // in brackets when they may be missing
  std::string_view help;
  void (*run)(Driver& driver, std::string_view arguments, std::string& answer);
};
std::span<const Command> Commands();
