/*
 * Builds one engine and hands control to its Frame.
 */
#include "engine/engine.hpp"

int main() {
  Engine engine;
  engine.Frame(0);
}
