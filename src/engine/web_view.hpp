#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/handle.hpp"
#include "engine/http.hpp"

// A page of the web that the device draws above the game for as long as this object lives. Its events are platform
// messages: CallFromJS with what the page's scripts say, CallOnError, CallOnLoaded, NoticeURL, SetKeyboardVisible.
// Without a device the page is remembered instead of drawn.
class WebView : public EngineObject {
 public:
  explicit WebView(bool isTransparent);

  void LoadURL(const std::string& address);                   // "javascript:…" runs in the page that is open
  void SetAllowedDomain(std::string address);                 // the page leads nowhere else
  void SetNoticeURL(std::string address);                     // is reported instead of opened
  void SetMargins(int left, int top, int right, int bottom);  // pixels from the edges of the screen
  void SetVisibility(bool isVisible);
  // For windows that let players walk through pages: today's show a single one.
  bool CanGoBack() const;
  bool CanGoForward() const;
  void GoBack();
  void GoForward();
  void SendKeyEventCode(int code);
  void SendKeyEventCharacter(const std::string& character);

  struct Page {
    bool isTransparent = false, isVisible = false;
    std::string address, allowedDomain, noticeAddress;
    std::array<int, 4> margins{};
    std::vector<std::string> scripts;  // run so far
    std::string keys;                  // typed so far: "a[67]" is an a and the key of code 67
  };
  const Page& Shown() const { return page_; }
  static const WebView* Current();  // the latest one, none when there is none

  // What the page says, for devices that can't draw one: without its tags, and its address until it is there.
  std::string Text() const;

 private:
  void Show(std::size_t place);

  Page page_;
  std::vector<std::string> history_;
  std::size_t place_ = 0;
  std::optional<WebRequest> request_;
};
