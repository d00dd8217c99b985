/*
 * Plays the opening of three boxes for show: each press on a box starts its animations, and
 * leaving or the return button ends the scene.
 */
#include "scenes/lobby/scratch/lobby_scratch_scene.hpp"

#include "engine/wait.hpp"

Task LobbyScratchScene::CoShow() {
  for (std::size_t i = 0; i < boxes.size(); ++i) boxes[i]->touch->object->name += std::to_string(i);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) break;
    // Run does not wait for the animations, so another box can be opened while one is still
    // playing.
    for (std::size_t i = 0; i < boxes.size(); ++i)
      if (boxes[i]->touch->Sent(press)) Run(CoOpen(boxes[i], i == 0));
  }
  co_await CoLeave();
}

Task LobbyScratchScene::CoOpen(Handle<Box> box, bool isSingle) {
  box->lid->Play(isSingle ? "scrachBox_top_out" : "scrachBox_top_out2");
  box->plumkin->Play("scratch_plumkin_flyout");
  box->butt->Play(isSingle ? "buttAnim" : "buttAnim2");
  // The explosion waits for the flight to finish, but not beyond the limit.
  co_await Within(5, [&] { return box->plumkin->NormalizedTime() >= 1; });
  StateAnimator* explosion = box->explosion.Instantiate(box->object);
  explosion->Play(isSingle ? "scratchBoxExplosion" : "scratchBoxExplosion2");
  const Handle<StateAnimator> shown = explosion;
  co_await Within(5, [&] { return shown->NormalizedTime() >= 1; });
  shown->object->Destroy();
}
