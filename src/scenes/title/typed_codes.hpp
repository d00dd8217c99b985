#pragma once
#include <string>
#include <vector>

#include "engine/task.hpp"
#include "ui/ui_text_field.hpp"

// Codes that players type or paste: one-time passes and the phrases that move an account, which have four parts.
inline constexpr int PassPhraseLength = 16;

// Puts what was copied into the fields, an equal part into each. They stay as they are when there is nothing.
Task CoPaste(std::vector<Handle<UITextField>> fields, int length = PassPhraseLength);
