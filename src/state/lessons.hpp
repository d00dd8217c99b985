#pragma once
#include "engine/task.hpp"
#include "net/comm_result.hpp"

// The lessons that follow the first quest. The lobby leads newcomers to them, one after the other.
namespace Lessons {
enum Progress : int { Drawing = 2, Equipping, Grinding, Over };  // which one comes next

Progress Next();
void GoOnWith(Progress next);      // all before it have been gone through
void PutOff();                     // until the next login, once the player is back in the lobby
Task CoPutOff(CommResult result);  // the server refuses what the lesson is about; nothing comes after this

// The way out, whatever keeps the player from going on: the lesson is put off and he is free in the lobby. False where
// there is no lesson, and while the game is busy.
bool CanLeave();
bool Leave();

// The server, which tells the progress at each visit, may not have counted a lesson. Nobody is led to one twice.
void Recall();
}  // namespace Lessons
