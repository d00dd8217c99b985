/*
 * Waits for the player's next touch on a list of chips and asks how many pieces of a stack he
 * wants. The list reports through callbacks that CoTouchChip sets for the length of one call.
 * CoChooseCount builds on CoAskCount and turns the answer into repeated entries of the same chip.
 */
#include "scenes/lobby/choose_chip.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/number_dialogs.hpp"

TaskOf<ChipTouch> CoTouchChip(MenuBaseScene& screen, ChipGrid& list) {
  ChipTouch touch;
  bool isPanelOpen = false;  // it takes all the room
  // These callbacks refer to locals of this coroutine, so they have to be cleared before it
  // returns.
  list.onSelect = [&](const Ref<ChipGrid::Chip>& chip) { touch.chosen = chip; };
  list.onDetail = [&](const Ref<ChipGrid::Chip>& chip) { touch.viewed = chip; };
  list.onPanel = [&](bool isOpen) {
    isPanelOpen = isOpen;
    screen.Footer->object->SetActive(!isOpen);
    for (auto& window : screen.ManageWindowList)
      if (window && window->object != list.object) window->object->SetActive(!isOpen);
  };
  // A press that the list has handled is blanked. While the panel is open the wait goes on, since
  // the rest of the screen is hidden; only leaving breaks it off.
  do {
    touch.press = co_await screen.presses.CoNext();
    if (!touch.press.IsLeave() && list.MessageControl(touch.press.message)) touch.press = {};
  } while (isPanelOpen && !touch.press.IsLeave());
  for (auto& chip : {touch.chosen, touch.viewed})
    if (chip) Global::player->NewItemNO.erase(chip->ItemNO);
  if (touch.press.IsLeave()) list.ClosePanel();
  list.onSelect = list.onDetail = nullptr;
  list.onPanel = nullptr;
  co_return touch;
}

TaskOf<int> CoAskCount(std::string use, Ref<ChipGrid::Chip> chip, int chosen, int most) {
  using Contents::Text::Database::GetString_UI;
  auto question = New<ConsumptionStackChipPattern>();
  question->Title = GetString_UI("stack_chip_" + use + "_window_title");
  question->Message = Format(GetString_UI("stack_chip_" + use + "_window_body"), chip->Name, chip->Dynamic.Num);
  question->YesButtonCaption = GetString_UI("stack_chip_window_decision");
  question->NoButtonCaption = GetString_UI("stack_chip_window_return");
  question->LabelCaption = GetString_UI("stack_chip_window_label");
  question->ConsumeChipMaxNum = std::min(chip->Dynamic.Num, most);
  // Starts from at least 1 but never above the limit: with 5 in the stack, most 3 and chosen 0,
  // the limit is 3 and the start 1.
  question->SelectChipNum = std::min(std::max(chosen, 1), question->ConsumeChipMaxNum);
  co_return co_await Ask(question) == "UIDialogYesButton" ? question->SelectChipNum : chosen;
}

Task CoChooseCount(std::vector<Ref<ChipGrid::Chip>>& chips, Ref<ChipGrid::Chip> chip, std::size_t most) {
  const int chosen = static_cast<int>(std::ranges::count(chips, chip)),
            free = static_cast<int>(most) - static_cast<int>(chips.size());
  // The pieces already chosen count as available again. With 4 of 10 entries filled, 2 of them by
  // this chip, 6 are free and up to 8 can be asked for.
  const int count = co_await CoAskCount("grind", chip, chosen, chosen + free);
  if (count == chosen) co_return;
  // The old entries go and the new number is added at the end; a count of 0 just removes the chip.
  std::erase(chips, chip);
  chips.insert(chips.end(), static_cast<std::size_t>(count), chip);
}
