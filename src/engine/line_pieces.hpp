#pragma once
#include <string>
#include <string_view>
#include <vector>

// The pieces between which a line may be broken: words with the spaces behind them, of Japanese single letters with the
// marks that can't stand apart from them. Tags stay with what they are about.
std::vector<std::string> LinePieces(std::string_view text);
