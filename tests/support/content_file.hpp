#pragma once
#include "content/content_file.hpp"
