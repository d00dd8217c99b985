/*
 * Runs a banner against a local server whose answer is swapped between the rounds, and counts the
 * requests to tell a new fetch from one that was left out. Downloads are cached in a temporary
 * folder, and the service address is global, so the test clears it at the end.
 */
#include "ui/banner.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"
#include "engine/local_server.hpp"
#include "resources/url.hpp"
#include "save/filer.hpp"
#include "support/temporary_folder.hpp"

// Whoever comes back to the screen, or turns the page, breaks a download off.
TEST(BannerTest, FetchesAnewWhatHasNotArrived) {
  Engine engine;
  const TemporaryFolder folder;
  SaveData::Filer::applicationTemporaryCachePath = folder.path;
  Texture picture("a", 2, 1);
  picture.pixels.resize(2);
  ServerAnswer answer;
  // The lambda holds answer by reference, so assigning to answer changes what the next request
  // gets.
  const LocalServer server([&](const ServerRequest&) { return answer; });
  URL::CurrentServiceAPI = server.Url();
  const auto frames = [&] {
    for (int i = 0; i < 100; ++i) engine.Frame(0.016f);
  };

  auto* banner = SceneObject::New("Banner")->Add<Banner>();
  const auto isShown = [&](const char* part) { return banner->object->Find(part)->IsActive(); };
  // All three rounds ask for the same path. The picture can only arrive in the third if neither
  // the silence nor the 404 before it is kept as a result.
  for (const ServerAnswer& next :
       {ServerAnswer{.isSilent = true}, ServerAnswer{.status = 404}, ServerAnswer{.body = EncodePng(picture)}}) {
    EXPECT_FALSE(isShown("Picture"));
    answer = next;
    banner->SetUpBanner("img/banner/", {"img/banner/a.png"});
    frames();
  }
  EXPECT_TRUE(isShown("Picture"));
  EXPECT_FALSE(isShown("Loading"));
  EXPECT_EQ(server.requests.size(), 3);

  answer = {.status = 404};  // a server that hasn't got them isn't asked at every turn
  banner->SetUpAutoChangeBanner("img/banner/", {"img/banner/b.png", "img/banner/c.png"}, {});
  // Four turns over two missing pictures add only two requests to the three from before, which
  // makes 5.
  for (int turn = 0; turn < 4; ++turn) frames();
  EXPECT_EQ(server.requests.size(), 5);
  URL::CurrentServiceAPI.clear();
}
