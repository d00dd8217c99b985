/*
 * Shows one web page above the game and forwards input and messages while it is open. page_ is the
 * state that everything depends on: it is null when no page is open. The shorter Open also hides
 * the quick menu and remembers that it did, so that Close can bring it back.
 */
#include "ui/web_view_manager.hpp"

#include <array>
#include <cctype>

#include "base/change.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/input.hpp"
#include "framework/platform/binding.hpp"
#include "framework/scene/scene.hpp"
#include "ui/quick_menu.hpp"

namespace {
constexpr const char* NoticePage = CLIENT_SOCIAL_URL;
}  // namespace

bool WebViewManager::Open(const std::string& url) {
  // Looked up only while no page is open. A second call would find the menu already hidden and
  // forget that it has to come back.
  if (!page_) isQuickMenuHidden_ = Global::quickMenu && Global::quickMenu->IsVisible();
  if (isQuickMenuHidden_) Global::quickMenu->SetVisible(false);
  return Open(url, nullptr);
}

bool WebViewManager::Open(const std::string& url, NoticeCallback noticeCallback, PageMargins margins) {
  // Comes before the callback is stored, so a refused call leaves the open page's callback in
  // place.
  if (page_) return false;
  noticeCallback_ = std::move(noticeCallback);
  page_ = std::make_unique<WebView>(false);
  page_->LoadURL(url);
  page_->SetAllowedDomain(url);
  auto [left, top, right, bottom] = CalcMargin(margins);
  page_->SetMargins(left, top, right, bottom);
  page_->SetVisibility(true);
  page_->SetNoticeURL(NoticePage);
  return true;
}

bool WebViewManager::Close(bool isVisibleQuickMenu) {
  // The note is cleared even if there is no menu. Close(false) hides the menu in any case;
  // Close(true) shows it only if the page hid it or it was visible anyway.
  if (const bool wasHidden = std::exchange(isQuickMenuHidden_, false); Global::quickMenu)
    Global::quickMenu->SetVisible(isVisibleQuickMenu && (wasHidden || Global::quickMenu->IsVisible()));
  return ChangeTo(page_, nullptr);
}

bool WebViewManager::SetVisibility(bool isVisible) {
  if (page_) page_->SetVisibility(isVisible);
  return page_ != nullptr;
}

void WebViewManager::OnPlatformMessage(PlatformMessage message, const std::string& text) {
  // Close is tried last, so other texts don't close the page, and the window is told only if a
  // page was open.
  if (message == PlatformMessage::CallFromJS && text == "close" && Close(true))
    Scene::Message("UIDialogCloseButton");  // the window around the page has nothing else to show
  if (message == PlatformMessage::NoticeURL && noticeCallback_) noticeCallback_(text);
}

// What is typed on a keyboard goes to the page, one character a frame.
void WebViewManager::OnFrame() {
  if (!page_ || Input::TypedText().empty()) return;
  constexpr int BackspaceCode = 67, DigitCode = 7;
  // Unsigned, because isdigit and isprint don't allow the negative values that a plain char may
  // have.
  auto character = static_cast<unsigned char>(Input::TypedText().front());
  if (character == '\b')
    page_->SendKeyEventCode(BackspaceCode);
  else if (std::isdigit(character))
    page_->SendKeyEventCode(DigitCode + character - '0');
  else if (character < 0x7F && std::isprint(character))
    page_->SendKeyEventCharacter(std::string(1, static_cast<char>(character)));
}

std::array<int, 4> WebViewManager::CalcMargin(PageMargins margins) {
  constexpr float Aspect = 0.6666667f;
  auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  // Bands beside the 960 x 640 area, or above and below it.
  bool isWide = height / width <= Aspect;
  // A screen of 1280 x 640 has an area 960 wide, which leaves a band of 160 on either side.
  int side = isWide ? static_cast<int>((width - height / Aspect) / 2) : 0;
  int above = isWide ? 0 : static_cast<int>((height - width * Aspect) / 2);
  float areaWidth = width - 2 * static_cast<float>(side), areaHeight = height - 2 * static_cast<float>(above);
  // Scales a margin to the area and adds the band: 30 of 960 in an area 960 wide beside a band of
  // 160 gives 190.
  auto pixels = [](float area, float margin, float size, int band) {
    return static_cast<int>(area * margin / size + static_cast<float>(band));
  };

  // The share of the height outside the safe area. It widens the bottom margin in full and the
  // side margins by half each, but not the top one.
  float unsafe = 1 - Binding::GetSafeArea().height / height;
  float sideExtra = (width - margins.left - margins.right) * unsafe / 2;
  float bottomExtra = (height - margins.top - margins.bottom) * unsafe;
  return {static_cast<int>(static_cast<float>(pixels(areaWidth, margins.left, Global::W, side)) + sideExtra),
          pixels(areaHeight, margins.top, Global::H, above),
          static_cast<int>(static_cast<float>(pixels(areaWidth, margins.right, Global::W, side)) + sideExtra),
          static_cast<int>(static_cast<float>(pixels(areaHeight, margins.bottom, Global::H, above)) + bottomExtra)};
}
