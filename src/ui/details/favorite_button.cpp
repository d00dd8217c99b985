/*
 * Keeps a toggle button in step with whether its item is marked as a favourite, and has a press
 * change that mark through CommFavoriteItem.
 */
#include "ui/details/favorite_button.hpp"

#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "ui/details/comm_favorite_item.hpp"

void FavoriteButton::Show(Ref<Parameter::Item::CommonData> item, bool isOffered) {
  item_ = std::move(item);
  object->SetActive(isOffered && CommFavoriteItem::CanBeFavorite(item_));
  // Takes over isImpossible as it stands at this moment, so callers set it before Show.
  bEnable = !isImpossible;
  Reset(CommFavoriteItem::IsFavorite(item_));
}

bool FavoriteButton::MessageControl(const std::string& message) {
  if (!Sent(message)) return false;
  Reset(CommFavoriteItem::IsFavorite(item_));  // until the server has agreed
  if (isImpossible) {
    Global::mainAudio->System_InterfaceError();
  } else {
    Run(CoChange());
  }
  return true;
}

Task FavoriteButton::CoChange() {
  co_await CommFavoriteItem::CoChangeFavoriteState(item_);
  Reset(CommFavoriteItem::IsFavorite(item_));
  if (onChanged) onChanged();
}
