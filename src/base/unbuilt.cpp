/*
 * Logs the name it gets; its result initializes a static flag.
 */
#include "base/unbuilt.hpp"

#include <string>

#include "base/log.hpp"

bool ReportUnbuilt(const char* function) {
  LogError(std::string("not built yet: ") + function);
  return true;
}
