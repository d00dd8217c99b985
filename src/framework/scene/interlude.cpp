/*
 * Lets a window stand in for those of a menu screen. The constructor notes the open windows,
 * CoOpen covers the screen's parts and slides the new window in, CoNext hands on presses until it
 * is closed, and CoEnd undoes the covering.
 */
#include "framework/scene/interlude.hpp"

#include "framework/scene/standing.hpp"
#include "ui/ui_scroll.hpp"

MenuBaseScene* InterludeBase::Screen() { return dynamic_cast<MenuBaseScene*>(Scene::scene.Get()); }

SceneObject* InterludeBase::NewWindow(const std::type_info& type) {
  // "Shop::PotionWindow" becomes "PotionWindow"; without a colon npos + 1 is 0, which keeps the
  // whole name.
  const std::string name = TypeName(type);
  return SceneObject::New(name.substr(name.rfind(':') + 1), Screen()->world2D);
}

InterludeBase::InterludeBase(SceneObject* window)
    : screen_(Screen()),
      window_(window->GetOrAdd<CMotion::Possession>()),
      close_(window, "UICloseButton"),
      before_(screen_->ManageWindowList) {
  window->SetActive(false);
  if (const auto* back = screen_->Get<WayBack>()) close_->Write(back->text);
}

InterludeBase::~InterludeBase() {
  if (window_) window_->object->Destroy();
}

// Its buttons have nothing to say meanwhile.
void InterludeBase::ShowFooter(bool isShown) const {
  if (screen_->Footer) screen_->Footer->object->SetActive(isShown);
}

Task InterludeBase::CoOpen() {
  hasFooter_ = screen_->Footer && screen_->Footer->object->IsActiveSelf();  // not within another interlude
  ShowFooter(false);
  for (Standing* part : screen_->world2D->GetAllBelow<Standing>(true)) part->Cover();
  for (auto& window : before_)  // a finger that rests on a list must not move it while it slides away
    for (UIScroll* scroll : window ? window->object->GetAllBelow<UIScroll>() : std::vector<UIScroll*>()) scroll->Stop();
  co_await screen_->CoOpenWindow(window_);
}

TaskOf<std::optional<Press>> InterludeBase::CoNext() {
  if (!window_) co_return std::nullopt;
  const Press press = co_await screen_->presses.CoNext();
  // The window may have been destroyed during the wait, so it is checked again before its button
  // is asked.
  if (!window_ || press.IsLeave() || close_->Sent(press)) co_return std::nullopt;
  co_return press;
}

Task InterludeBase::CoEnd(bool isBack) {
  // CoNext has taken the order to leave out of the mailbox; the screen must find it there too.
  screen_->presses.PassLeaveOn();
  ShowFooter(hasFooter_);
  for (Standing* part : screen_->world2D->GetAllBelow<Standing>(true)) part->Uncover();
  co_await (isBack ? screen_->CoOpenWindow(before_) : screen_->CoCloseWindow());
}
