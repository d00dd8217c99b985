#pragma once
#include "engine/local_server.hpp"
