#include "state/lessons.hpp"

#include "definitions/global.hpp"
#include "net/comm_handler.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"

namespace {
struct Reached {
  Lessons::Progress progress = Lessons::Drawing;
};
}  // namespace

Lessons::Progress Lessons::Next() { return Progress{Global::system->GetTutorialProgress()}; }

void Lessons::GoOnWith(Progress next) {
  Global::session->Get<Reached>().progress = next;
  Global::system->SetTutorialProgress(next, true);
}
void Lessons::PutOff() { Global::session->Get<Reached>().progress = Over; }
Task Lessons::CoPutOff(CommResult result) {
  PutOff();
  co_await CoFail(result, {.lobby = {result.ID}});  // from the title the next login would lead to the same answer
}

void Lessons::Recall() {
  const Progress reached = Global::session->Get<Reached>().progress;
  if (Next() >= Drawing && Next() < reached) Global::system->SetTutorialProgress(reached, false);
}
