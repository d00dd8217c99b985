/*
 * Shows the list of scratches next to the offer of the chosen one, and turns a press into the
 * place to show next. ShowTop fills both windows and CoOpenTop opens them.
 */
#include "scenes/lobby/scratch/scratch_scene.hpp"

#include <algorithm>

void ScratchScene::ShowTop(const std::vector<ScratchListWindow::Entry>& entries, int place,
                           const std::string& bannerFolder, const ScratchOfferWindow::Offer& chosen) {
  list->Show(entries, place);
  offer->ShowPages(entries, bannerFolder, place);
  offer->Show(chosen);
  // No arrow is shown at an end, so a step in PlaceAfter stays within the entries.
  offer->left->object->SetActive(place > 0);
  offer->right->object->SetActive(place + 1 < std::ssize(entries));
}

Task ScratchScene::CoOpenTop(const char* guide) {
  presses.PassLeaveOn();  // what was ordered elsewhere is for the top
  topButtons->SetActive(true);
  returnButton->object->SetActive(true);
  again->object->SetActive(false);
  SetGuideMessage(guide);
  co_await CoOpenWindow(list, offer);
}

bool ScratchScene::IsBack(const Press& press) const { return returnButton->Sent(press) || press.IsLeave(); }

int ScratchScene::PlaceAfter(const Press& press, int place) const {
  const int step = offer->right->Sent(press) - offer->left->Sent(press);
  // The right arrow at place 2 gives 3; where nothing was chosen -1 remains, and the place stays.
  const int next = std::max({list->ChosenBy(press), offer->PageOf(press), step != 0 ? place + step : -1});
  return next < 0 ? place : next;
}
