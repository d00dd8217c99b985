#pragma once
#include <string>

class Driver;

// Lets a person or another program play the client until it quits or the input ends: shows the screen whenever it has
// changed and takes commands from the standard input. With a script, whose text this is, it runs the script instead and
// stops at the first step that fails. Returns the program's exit status: 1 when a step has failed, unless a person
// typed it.
int RunTerminal(Driver& driver, const std::string* script = nullptr);
