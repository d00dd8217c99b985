/*
 * Checks where a web page is placed and how it is opened, hidden and closed. Messages from the
 * platform take effect when the engine runs a frame, so a test sends first and checks after
 * Frame().
 */
#include "ui/web_view_manager.hpp"

#include <gmock/gmock.h>

#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"

using testing::ElementsAre;

namespace {
struct WebViewManagerTest : testing::Test {
  Engine engine;
  WebViewManager* manager = SceneObject::New("WebViewManager")->Add<WebViewManager>();
};
}  // namespace

TEST_F(WebViewManagerTest, PlacesThePageInTheDesignedScreen) {
  Screen::Size(1280, 720);
  // A layout of 960 by 640 is scaled by 1.125 here, which leaves 100 pixels on either side as part
  // of the 133. At 1024 by 768 the spare room is above and below instead.
  EXPECT_THAT(WebViewManager::CalcMargin({}), ElementsAre(133, 58, 133, 78));
  Screen::Size(1024, 768);
  EXPECT_THAT(WebViewManager::CalcMargin({}), ElementsAre(32, 97, 32, 116));
}

TEST_F(WebViewManagerTest, OnePageAtATimeThatMayCloseItself) {
  std::string notice;
  EXPECT_TRUE(manager->Open("https://news.example", [&](auto& address) { notice = address; }));
  EXPECT_FALSE(manager->Open("https://other.example"));
  EXPECT_EQ(WebView::Current()->Shown().address, "https://news.example");
  // A hidden page is still the current one and still gets messages.
  EXPECT_TRUE(manager->Hide());
  EXPECT_FALSE(WebView::Current()->Shown().isVisible);
  PlatformFeed::Send(PlatformMessage::NoticeURL, "https://social.example");
  engine.Frame(0.016f);
  EXPECT_EQ(notice, "https://social.example");
  PlatformFeed::Send(PlatformMessage::CallFromJS, "close");
  engine.Frame(0.016f);
  EXPECT_EQ(WebView::Current(), nullptr);
  EXPECT_FALSE(manager->Close(false));
}
