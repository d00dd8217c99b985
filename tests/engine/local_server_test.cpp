/*
 * Sends broken requests to a local server over plain sockets and waits for each connection to end.
 * The record of requests must then still be empty, and an ordinary request must still get its
 * answer.
 */
#include "engine/local_server.hpp"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "base/number.hpp"
#include "engine/engine.hpp"
#include "engine/http.hpp"
#include "support/run_until.hpp"

// Whoever sends anything but a request of a sensible size loses the connection, and nobody else notices.
TEST(LocalServer, DropsWhoDoesNotSpeakItsLanguage) {
  Engine engine;
  LocalServer server([](auto&) { return ServerAnswer{.body = "hello"}; });
  const std::string url = server.Url();
  // The count leaves out the colon and the one character after the port: with the colon at 16 of
  // 22 characters, 4 digits are taken from 17 on.
  const auto port = TryParse<uint16_t>(url.substr(url.rfind(':') + 1, url.size() - url.rfind(':') - 2));
  ASSERT_TRUE(port);
  const std::string cases[] = {
      "X\r\n\r\n",
      "GET /\r\n\r\n",
      "GET / HTTP/1.1\r\nno colon\r\n\r\n",
      "POST / HTTP/1.1\r\nContent-Length: x\r\n\r\n",
      "POST / HTTP/1.1\r\nContent-Length: -1\r\n\r\n",
      "POST / HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n",
      "POST / HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n5\r\nhello\r\n",
      "GET / HTTP/1.1\r\nX: " + std::string(100000, 'x'),
  };
  for (auto& sent : cases) {
    SCOPED_TRACE(sent.substr(0, 60));
    const int client = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(*port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    ASSERT_EQ(::connect(client, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    // The server may hang up while the long request is still being sent; without MSG_NOSIGNAL that
    // would end the whole test program.
    ASSERT_GT(::send(client, sent.data(), sent.size(), MSG_NOSIGNAL), 0);
    char byte;
    // A result of 0 is an orderly end, and ECONNRESET can come when bytes were left unread.
    // Nothing having arrived yet only means asking again.
    EXPECT_TRUE(RunUntil(engine, [&] {
      const auto count = ::recv(client, &byte, 1, MSG_DONTWAIT);
      return count == 0 || (count < 0 && errno == ECONNRESET);
    }));
    ::close(client);
  }
  EXPECT_TRUE(server.requests.empty());

  WebRequest request({.url = url});
  EXPECT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
  EXPECT_EQ(request.Body(), "hello");
}
