/*
 * Gathers what currently covers the game into plain records, reading the web view and the platform
 * feed afresh on each call. Nothing is kept between calls, so a list is a snapshot.
 */
#include "engine/device_notice.hpp"

#include "base/text.hpp"
#include "engine/application.hpp"
#include "engine/input.hpp"
#include "engine/web_view.hpp"

std::vector<DeviceNotice> DeviceNotice::All() {
  std::vector<DeviceNotice> all;
  Rect screen{0, 0, static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
  if (const WebView* view = WebView::Current(); view && view->Shown().isVisible) {
    auto [left, top, right, bottom] = view->Shown().margins;
    // The bottom margin becomes the page's y, so y counts upwards from the lower edge. On a screen
    // of 800 by 600, margins of left 10, top 20, right 30 and bottom 40 give a page at 10, 40 that
    // measures 760 by 540.
    Rect page{static_cast<float>(left), static_cast<float>(bottom), screen.width - static_cast<float>(left + right),
              screen.height - static_cast<float>(top + bottom)};
    all.push_back({"(web page) " + view->Text(), page, PlatformMessage::CallFromJS, "close"});
  }
  const PlatformDevice& device = PlatformFeed::Device();
  if (device.alert)
    all.push_back({"(alert) " + device.alert->title + ": " + device.alert->message, screen,
                   PlatformMessage::OnClickDialogPositiveButton});
  if (!device.purchase.empty())
    all.push_back({"(store) sells " + device.purchase, screen, PlatformMessage::OnPurchaseFinishedCancel});
  return all;
}

std::string KeyboardText() {
  auto& field = ScreenKeyboard::Options();
  return field.isSecret ? std::string(Length(field.text), '*') : field.text;
}
