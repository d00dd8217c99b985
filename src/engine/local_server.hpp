#pragma once
#include <cstddef>
#include <functional>
#include <list>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/background.hpp"

struct ServerRequest {
  std::string method, path;                         // "POST", "/login?x=1"
  std::map<std::string, std::string> headers = {};  // names in lower case
  std::string body = {};
  std::map<std::string, std::string> fields = {};  // of the form that the body is
};

struct ServerAnswer {
  int status = 200;
  std::string body = {};
  std::map<std::string, std::string> headers = {};
  bool tellsSize = true;  // otherwise the end of the connection is the end of the body
  std::size_t bytesPerFrame = std::string::npos;
  // What becomes of the answer after that many bytes of the body: nothing more comes, or the connection ends.
  std::size_t stallsAfter = std::string::npos, closesAfter = std::string::npos;
  bool isSilent = false;  // not even a status comes
};

// A web server that only this machine reaches. It works while frames pass, in their thread: every run sees the same
// order of events, and the answers may look at whatever the client or the test holds. Who doesn't speak HTTP, or sends
// too much, loses the connection.
//
//   LocalServer server([](const ServerRequest& request) { return ServerAnswer{.body = request.fields.at("NAME")}; });
//   WebRequest request({.url = server.Url("hello"), .form = form});
//   ASSERT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
//   EXPECT_EQ(server.requests.at(0).path, "/hello");
//
// With the name of a host it speaks HTTPS and has a certificate made out to that name, which Engine must be told to
// trust: Engine({.trustedCertificates = server.certificate}). It is reached as "localhost".
class LocalServer : public Background {
 public:
  explicit LocalServer(std::function<ServerAnswer(const ServerRequest&)> answer, const std::string& certifiedHost = "");
  ~LocalServer() override;

  std::string Url(std::string_view path = "") const;

  std::function<ServerAnswer(const ServerRequest&)> answer;
  std::vector<ServerRequest> requests;  // all so far; a server that runs for long clears them
  std::string certificate;              // PEM

  void Step() override;

 private:
  struct Tls;
  struct Connection;
  std::unique_ptr<Tls> tls_;
  std::list<Connection> connections_;
  int socket_;
  int port_ = 0;
};
