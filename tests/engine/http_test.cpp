/*
 * Sends web requests to small servers inside the test and checks what goes out, what comes back
 * and which error is told. A request makes progress only while engine.Frame is called, so the
 * helpers run frames until it is done. Each server records what it received and takes its reply
 * from a function that tests replace. An empty Error means success. The last test repeats this
 * over HTTPS with three certificates.
 */
#include "engine/http.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "engine/local_server.hpp"
#include "support/run_until.hpp"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;
using testing::StartsWith;

namespace {
ServerAnswer Greet(const ServerRequest&) { return {.body = "hello"}; }

struct HttpTest : testing::Test {
  // Declared before the engine, so the server outlives it and any call the engine still has open.
  LocalServer server{Greet};
  Engine engine;

  WebRequest Finished(WebCall call) {
    WebRequest request(std::move(call));
    // The request stands still between frames, so it is waited for by running them. A call that
    // never ends makes this check fail.
    EXPECT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
    return request;
  }
  WebRequest Answered(ServerAnswer answer) {
    server.answer = [&](auto&) { return answer; };
    return Finished({.url = server.Url()});
  }
};

// Accepts certificates whose subject has the text.
struct SubjectCheck : CertificateCheck {
  explicit SubjectCheck(std::string text) : text(std::move(text)) {}
  bool ValidateCertificate(std::string_view certificateData) override {
    // An extra condition chosen by the test: the request goes on only if this returns true for the
    // server's certificate.
    return CertificateSubject(certificateData).find(text) != std::string::npos;
  }
  std::string text;
};
}  // namespace

TEST_F(HttpTest, PostsAFormInTheOrderOfItsFields) {
  Form form;
  form.Add("USERNO", "4711");
  form.Add("A name", "フォトン & 50%+");
  form.Add("empty", "");
  // Fields keep the order in which they were added. A space becomes %20 and not a plus sign, and a
  // real plus becomes %2B, so the server can tell them apart.
  EXPECT_EQ(form.Bytes(), "USERNO=4711&A%20name=%E3%83%95%E3%82%A9%E3%83%88%E3%83%B3%20%26%2050%25%2B&empty=");
  WebRequest request = Finished({.url = server.Url("api/Login"), .form = form, .headers = {{"X-Kind", "MsgPack"}}});
  EXPECT_EQ(request.Error(), "");
  EXPECT_EQ(request.Body(), "hello");
  const ServerRequest& received = server.requests.at(0);
  EXPECT_EQ(received.method, "POST");
  EXPECT_EQ(received.path, "/api/Login");
  EXPECT_EQ(received.body, form.Bytes());
  // The server stores header names in lower case, so they are looked up that way.
  EXPECT_EQ(received.headers.at("x-kind"), "MsgPack");
  // Here the fields are sorted by name. Only the body shows the order they were sent in.
  EXPECT_THAT(received.fields,
              ElementsAre(Pair("A name", "フォトン & 50%+"), Pair("USERNO", "4711"), Pair("empty", "")));
}

TEST_F(HttpTest, GetsWithoutAForm) {
  EXPECT_EQ(Finished({.url = server.Url("file.bin?datetime=1")}).Body(), "hello");
  EXPECT_EQ(server.requests.at(0).method, "GET");
  EXPECT_EQ(server.requests.at(0).path, "/file.bin?datetime=1");
}

TEST_F(HttpTest, NoProxyStandsBeforeAServerOnThisMachine) {
  // If this proxy were used, the call would not bring "hello". The variable is removed again, as
  // it would affect later tests in the same process.
  setenv("http_proxy", "http://127.0.0.1:9", 1);
  EXPECT_EQ(Finished({.url = server.Url()}).Body(), "hello");
  unsetenv("http_proxy");
}

TEST_F(HttpTest, TellsWhatWentWrong) {
  EXPECT_EQ(Answered({.status = 503, .body = "later"}).Error(), "503 Service Unavailable");
  // No standard reason belongs to 599, so the number stands alone.
  EXPECT_EQ(Answered({.status = 599}).Error(), "599");
  EXPECT_EQ(Answered({.status = 204}).Error(), "");
  WebRequest empty = Answered({});
  EXPECT_EQ(empty.Error(), "");
  EXPECT_EQ(empty.Body(), "");
  // The connection closes after 2 of 5 bytes, and a cut answer counts as an error.
  EXPECT_NE(Answered({.body = "hello", .closesAfter = 2}).Error(), "");
  // The server redirects to itself every time, so following must stop at some point.
  EXPECT_NE(Answered({.status = 302, .headers = {{"Location", server.Url("again")}}}).Error(), "");
  // A local file may be reached neither by redirection nor, as the next call shows, directly.
  EXPECT_NE(Answered({.status = 302, .headers = {{"Location", "file:///etc/hostname"}}}).Error(), "");
  EXPECT_NE(Finished({.url = "file:///etc/hostname"}).Error(), "");
  EXPECT_NE(Finished({.url = "http://127.0.0.1:1/"}).Error(), "");
  // The line break would turn one value into an additional header, so the call has to fail.
  EXPECT_NE(Finished({.url = server.Url(), .headers = {{"X-Name", "a\r\nX-Admin: 1"}}}).Error(), "");
  // Failed calls must not be left open either.
  EXPECT_FALSE(WebRequest::IsAnyOpen());
}

TEST_F(HttpTest, OnlyCallsWithoutAFormAreRedirected) {
  LocalServer other(Greet);
  Form form;
  form.Add("password", "secret");
  for (int status : {301, 302, 303, 307, 308}) {
    SCOPED_TRACE(status);
    server.answer = [&](auto&) { return ServerAnswer{.status = status, .headers = {{"Location", other.Url()}}}; };
    // With a form, the redirect itself is the error and the other server hears nothing, so the
    // password does not travel on. Without a form the same answer is followed.
    EXPECT_THAT(Finished({.url = server.Url(), .form = form}).Error(), StartsWith(std::to_string(status)));
    EXPECT_THAT(other.requests, IsEmpty());
    EXPECT_EQ(Finished({.url = server.Url()}).Body(), "hello");
    // Emptied so that the check for no requests holds in the next round.
    other.requests.clear();
  }
}

TEST_F(HttpTest, AFormIsSentOnceThoughItsConnectionBreaks) {
  Form form;
  form.Add("order", "1");
  Finished({.url = server.Url(), .form = form});  // its connection is used again
  // The connection breaks before any answer. Trying again on a fresh one would be tempting, but
  // the order might then be placed twice.
  server.answer = [](auto&) { return ServerAnswer{.body = "lost", .closesAfter = 0, .isSilent = true}; };
  EXPECT_NE(Finished({.url = server.Url(), .form = form}).Error(), "");
  // One request for each of the two calls, so the broken one was not repeated.
  EXPECT_EQ(server.requests.size(), 2u);
}

TEST_F(HttpTest, RefusesAnAnswerBeyondTheLimit) {
  // With a known size the excess can be seen at once, without it only by counting. Both ways must
  // lead to the same limit.
  for (bool isSizeKnown : {true, false})
    for (std::size_t limit : {99, 100}) {
      server.answer = [=](auto&) {
        return ServerAnswer{.body = std::string(100, 'x'), .tellsSize = isSizeKnown, .bytesPerFrame = 30};
      };
      WebRequest request = Finished({.url = server.Url(), .maximumSize = limit});
      // The limit itself is still allowed: 100 bytes pass at 100 and fail at 99.
      EXPECT_EQ(request.Error(), limit < 100 ? "the answer is larger than 99 bytes" : "");
      EXPECT_EQ(request.Body().size() == 100, limit == 100);
    }
}

TEST_F(HttpTest, AStalledCallStaysOpenUntilItIsAbandoned) {
  server.answer = [](auto&) { return ServerAnswer{.isSilent = true}; };
  {
    WebRequest request({.url = server.Url()});
    // Waits until the server has the request, so the frames below pass while the answer is
    // outstanding, not while connecting.
    ASSERT_TRUE(RunUntil(engine, [&] { return !server.requests.empty(); }));
    // These are 1000 seconds of engine time, and the call neither fails nor ends because of them.
    for (int i = 0; i < 100; ++i) engine.Frame(10);
    EXPECT_FALSE(request.IsDone());
    EXPECT_EQ(request.Progress(), 0);
    EXPECT_TRUE(WebRequest::IsAnyOpen());
  }
  // Leaving the block destroyed the request, which also closes the call. The next one works as
  // usual.
  EXPECT_FALSE(WebRequest::IsAnyOpen());
  EXPECT_EQ(Answered({.body = "next"}).Body(), "next");
}

TEST_F(HttpTest, ProgressGrowsWithEveryByte) {
  for (bool isSizeKnown : {true, false}) {
    server.answer = [=](auto&) {
      return ServerAnswer{.body = std::string(1000, 'x'), .tellsSize = isSizeKnown, .bytesPerFrame = 100};
    };
    WebRequest request({.url = server.Url()});
    std::vector<float> steps{0};
    EXPECT_TRUE(RunUntil(engine, [&] {
      // Notes each new value once. The list starts with 0, so it holds only the steps that really
      // changed.
      if (request.Progress() != steps.back()) steps.push_back(request.Progress());
      return request.IsDone();
    }));
    // The body comes in ten pieces. The bound is a little lower, so a few may arrive together.
    EXPECT_GT(steps.size(), 8u);
    EXPECT_TRUE(std::is_sorted(steps.begin(), steps.end()));
    // Reaches 1 even when the server never told the size.
    EXPECT_EQ(steps.back(), 1);
    EXPECT_EQ(request.Error(), "");
  }
}

TEST(HttpsTest, TrustsOnlyServersThatProveWhoTheyAre) {
  // The unknown server has the right name but a certificate that is not trusted. The other one is
  // trusted, but for a different name than the one called.
  LocalServer good(Greet, "localhost"), unknown(Greet, "localhost"), other(Greet, "elsewhere.example");
  Engine engine({.trustedCertificates = good.certificate + other.certificate});
  auto error = [&](LocalServer& server, std::shared_ptr<CertificateCheck> check = nullptr) {
    WebRequest request({.url = server.Url(), .certificateCheck = check});
    EXPECT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
    // A failed call must not hand out any part of an answer.
    EXPECT_EQ(request.Body(), request.Error().empty() ? "hello" : "");
    return request.Error();
  };
  EXPECT_EQ(error(good), "");
  EXPECT_NE(error(unknown), "");
  EXPECT_NE(error(other), "");
  // The connection of the first call is used again.
  EXPECT_EQ(error(good, std::make_shared<SubjectCheck>("CN=localhost")), "");
  // The certificate is checked for this call too, although an earlier connection to the same
  // server was accepted.
  EXPECT_THAT(error(good, std::make_shared<SubjectCheck>("CN=elsewhere")), HasSubstr("certificate"));
  // The refused third call never reached the server, so only two requests were recorded.
  EXPECT_EQ(good.requests.size(), 2u);
  EXPECT_THAT(unknown.requests, IsEmpty());
  EXPECT_THAT(other.requests, IsEmpty());
}
