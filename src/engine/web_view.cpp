#include "engine/web_view.hpp"

#include "engine/state.hpp"

WebView::WebView(bool isTransparent) {
  page_.isTransparent = isTransparent;
  Engine::Current().state().webView = this;
}
const WebView* WebView::Current() { return Engine::Current().state().webView; }

void WebView::LoadURL(const std::string& address) {
  constexpr std::string_view script = "javascript:";
  if (address.starts_with(script)) {
    page_.scripts.push_back(address.substr(script.size()));
    return;
  }
  history_.resize(history_.empty() ? 0 : place_ + 1);
  history_.push_back(address);
  Show(history_.size() - 1);
}

void WebView::Show(std::size_t place) {
  place_ = place;
  page_.address = history_[place];
  PlatformFeed::Send(PlatformMessage::CallOnLoaded, page_.address);
}

void WebView::SetAllowedDomain(std::string address) { page_.allowedDomain = std::move(address); }
void WebView::SetNoticeURL(std::string address) { page_.noticeAddress = std::move(address); }
void WebView::SetMargins(int left, int top, int right, int bottom) { page_.margins = {left, top, right, bottom}; }
void WebView::SetVisibility(bool isVisible) { page_.isVisible = isVisible; }

bool WebView::CanGoBack() const { return place_ > 0; }
bool WebView::CanGoForward() const { return place_ + 1 < history_.size(); }
void WebView::GoBack() {
  if (CanGoBack()) Show(place_ - 1);
}
void WebView::GoForward() {
  if (CanGoForward()) Show(place_ + 1);
}

void WebView::SendKeyEventCode(int code) { page_.keys += "[" + std::to_string(code) + "]"; }
void WebView::SendKeyEventCharacter(const std::string& character) { page_.keys += character; }
