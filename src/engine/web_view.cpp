/*
 * Keeps the state of a web page and fetches its text. LoadURL and the two steps through the
 * history end in Show, which sets the address, starts a request and reports the page as loaded;
 * Text reads the answer of that request. The setters and key events only change page_, which Shown
 * hands out.
 */
#include "engine/web_view.hpp"

#include <algorithm>
#include <set>

#include "base/text.hpp"
#include "engine/state.hpp"

namespace {
// Pages are laid out for the browser of a phone.
constexpr char Browser[] =
    "Mozilla/5.0 (iPhone; CPU iPhone OS 7_1_2 like Mac OS X) AppleWebKit/537.51.2 (KHTML, like Gecko) Version/7.0 "
    "Mobile/11D257 Safari/9537.53";

// Each paragraph in a line of its own.
std::string WithoutTags(const std::string& page) {
  // The contents of the first set are skipped; the tags of the second end a line.
  static const std::set<std::string> unread{"head", "script", "style"},
      ends{"br", "br/", "/p", "/h1", "/h2", "/h3", "/li", "/div", "/tr"};
  std::string text;
  for (std::size_t at = 0; at < page.size();) {
    // Both fall back to the page's size when nothing is found, so the rest is taken as text and
    // the loop ends.
    const std::size_t tag = std::min(page.find('<', at), page.size()), end = std::min(page.find('>', tag), page.size());
    text += Replace(page.substr(at, tag - at), "\n", " ");
    const std::string name = tag < end ? Lower(Split(page.substr(tag + 1, end - tag - 1), " ")[0]) : "";
    if (ends.contains(name)) text += "\n";
    // Goes on at the closing tag itself, which the next round reads like any other tag.
    at = unread.contains(name) ? std::min(page.find("</" + name, end), page.size()) : end + 1;
  }
  // The ampersand comes last: "&amp;lt;" has to become "&lt;" and not "<".
  for (auto [code, letter] : {std::pair{"&lt;", "<"}, {"&gt;", ">"}, {"&quot;", "\""}, {"&nbsp;", " "}, {"&amp;", "&"}})
    text = Replace(text, code, letter);
  std::string lines;
  for (auto& line : Split(text, "\n"))
    if (const std::string words = Trim(line); !words.empty()) lines += (lines.empty() ? "" : "\n") + words;
  return lines;
}
}  // namespace

WebView::WebView(bool isTransparent) {
  page_.isTransparent = isTransparent;
  Engine::Current().state().webView = this;
}
const WebView* WebView::Current() { return Engine::Current().state().webView; }

void WebView::LoadURL(const std::string& address) {
  constexpr std::string_view script = "javascript:";
  if (address.starts_with(script)) {
    // A script leaves the history, the address and the request alone.
    page_.scripts.push_back(address.substr(script.size()));
    return;
  }
  // Drops the pages ahead of the current one: with A, B, C and B shown, loading D leaves A, B, D.
  history_.resize(history_.empty() ? 0 : place_ + 1);
  history_.push_back(address);
  Show(history_.size() - 1);
}

void WebView::Show(std::size_t place) {
  place_ = place;
  page_.address = history_[place];
  request_.emplace(WebCall{.url = page_.address, .headers = {{"User-Agent", Browser}}});
  // Sent at once, without waiting for the request.
  PlatformFeed::Send(PlatformMessage::CallOnLoaded, page_.address);
}

std::string WebView::Text() const {
  const bool isRead = request_ && request_->IsDone() && request_->Error().empty();
  const std::string text = isRead ? WithoutTags(request_->Body()) : "";
  return text.empty() ? page_.address : text;
}

void WebView::SetAllowedDomain(std::string address) { page_.allowedDomain = std::move(address); }
void WebView::SetNoticeURL(std::string address) { page_.noticeAddress = std::move(address); }
void WebView::SetMargins(int left, int top, int right, int bottom) { page_.margins = {left, top, right, bottom}; }
void WebView::SetVisibility(bool isVisible) { page_.isVisible = isVisible; }

bool WebView::CanGoBack() const { return place_ > 0; }
// Adding to place_ rather than subtracting from the size keeps an empty history from wrapping
// around.
bool WebView::CanGoForward() const { return place_ + 1 < history_.size(); }
void WebView::GoBack() {
  if (CanGoBack()) Show(place_ - 1);
}
void WebView::GoForward() {
  if (CanGoForward()) Show(place_ + 1);
}

void WebView::SendKeyEventCode(int code) { page_.keys += "[" + std::to_string(code) + "]"; }
void WebView::SendKeyEventCharacter(const std::string& character) { page_.keys += character; }
