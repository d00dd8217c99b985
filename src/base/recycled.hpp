#pragma once
#include <memory_resource>

// Memory for small things that are made and dropped all the time: what one gives back serves the next. Only for the
// thread of the frames.
std::pmr::memory_resource& Recycled();
