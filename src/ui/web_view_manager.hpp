#pragma once
#include <functional>
#include <memory>
#include <string>

#include "definitions/singleton_component.hpp"
#include "engine/platform.hpp"
#include "engine/web_view.hpp"

// Distances of a page from the edges of the 960 x 640 screen.
struct PageMargins {
  float left = 30, top = 52, right = 30, bottom = 70;
};

// Opens one page of the web at a time above the game. A page may close itself.
class WebViewManager : public SingletonComponent<WebViewManager>, public PlatformListener {
 public:
  using NoticeCallback = std::function<void(const std::string& address)>;

  // False while another page is open. The quick menu is hidden until the page closes, unless there is a callback: that
  // hears when the page leads to the maker's social-posting service, which is not opened.
  bool Open(const std::string& url);
  bool Open(const std::string& url, NoticeCallback noticeCallback, PageMargins margins = {});
  bool Close(bool isVisibleQuickMenu);  // false when no page was open. The menu comes back if the page has hidden it.
  bool Hide() { return SetVisibility(false); }
  bool Show() { return SetVisibility(true); }

  static std::array<int, 4> CalcMargin(PageMargins margins);  // in pixels: left, top, right, bottom

  void OnFrame() override;
  void OnPlatformMessage(PlatformMessage message, const std::string& text) override;

 private:
  bool SetVisibility(bool isVisible);

  std::unique_ptr<WebView> page_;
  NoticeCallback noticeCallback_;
  bool isQuickMenuHidden_ = false;  // by the page
};
