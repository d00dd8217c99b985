#include "base/recycled.hpp"

std::pmr::memory_resource& Recycled() {
  static auto& pool = *new std::pmr::unsynchronized_pool_resource;  // static objects may give back to it at the end
  return pool;
}
