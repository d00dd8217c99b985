/*
 * Hands the key to UNBUILT_RETURN, which supplies the function's whole body.
 */
#pragma once
#include <string>

#include "base/unbuilt.hpp"

inline std::string UiText(const std::string& key) UNBUILT_RETURN(key)
