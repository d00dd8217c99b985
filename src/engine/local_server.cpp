/*
 * Answers HTTP requests over sockets that don't block, a little in each Step. Step accepts waiting
 * clients, then for each connection reads what has come, cuts a whole request off the front,
 * records it, asks the answer function and sends as much as the frame allows. A connection stays
 * in the list until the client is gone, its request is malformed or its answer ends with the
 * connection. With a certified host the same bytes pass through a TLS layer stacked on the socket.
 */
#include "engine/local_server.hpp"

#include <algorithm>
#include <arpa/inet.h>
#include <charconv>
#include <csignal>
#include <netinet/tcp.h>
#include <openssl/err.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>

#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/url_unescape.hpp"

namespace {
// Makes a deleter type out of a C library's free function, so that unique_ptr needs no stored
// function pointer.
template <auto free>
struct Free {
  void operator()(auto* object) const { free(object); }
};

void Check(bool isDone, const char* what) {
  if (!isDone) throw std::runtime_error(std::string("the local server failed: ") + what);
}

constexpr std::size_t LargestHead = 64 << 10, LargestBody = 16 << 20, MostConnections = 256;

enum class Taken { Whole, Part, Malformed };

// Takes a whole request off the front of what has been received.
Taken TakeRequest(std::string& received, ServerRequest& request) {
  const std::size_t end = received.find("\r\n\r\n");
  // Without a blank line yet, end is npos and the received size counts, so a head that never ends
  // is refused instead of growing on.
  if (std::min(end, received.size()) > LargestHead) return Taken::Malformed;
  if (end == received.npos) return Taken::Part;
  const std::vector<std::string> lines = Split(received.substr(0, end), "\r\n");
  const std::vector<std::string> words = Split(lines.at(0), " ");
  if (words.size() != 3 || !words[2].starts_with("HTTP/")) return Taken::Malformed;
  // Assigning a fresh request drops the headers and fields of an earlier attempt.
  request = {.method = words[0], .path = words[1]};
  for (std::size_t i = 1; i < lines.size(); ++i) {
    const std::size_t colon = lines[i].find(':');
    if (colon == std::string::npos) return Taken::Malformed;
    request.headers[Lower(lines[i].substr(0, colon))] = Trim(lines[i].substr(colon + 1));
  }
  std::size_t size = 0;
  if (auto length = request.headers.find("content-length"); length != request.headers.end()) {
    const auto number = TryParse<uint32_t>(length->second);
    if (!number || *number > LargestBody) return Taken::Malformed;
    size = *number;
  } else if (request.headers.contains("transfer-encoding")) {
    return Taken::Malformed;  // in pieces: no client of this server does that
  }
  // Nothing has been erased yet, so the next frame parses the same request again from its first
  // line.
  if (received.size() < end + 4 + size) return Taken::Part;
  request.body = received.substr(end + 4, size);
  // Bytes behind the body belong to the next request and stay.
  received.erase(0, end + 4 + size);
  if (request.headers["content-type"] == "application/x-www-form-urlencoded")
    for (auto& field : Split(request.body, "&")) {
      // For "a=1" the name is "a" and the value "1". For "flag" both cuts fall on the end, 4, so
      // the whole text is the name and the value is empty.
      const std::size_t equals = std::min(field.find('='), field.size());
      request.fields[UrlUnescape(std::string_view(field).substr(0, equals))] =
          UrlUnescape(std::string_view(field).substr(std::min(equals + 1, field.size())));
    }
  return Taken::Whole;
}
}  // namespace

// A key pair made anew for each server, with a certificate signed by that same key and valid from
// an hour ago to an hour ahead.
struct LocalServer::Tls {
  std::unique_ptr<EVP_PKEY, Free<EVP_PKEY_free>> key{EVP_EC_gen("P-256")};
  std::unique_ptr<X509, Free<X509_free>> certificate{X509_new()};
  std::unique_ptr<SSL_CTX, Free<SSL_CTX_free>> context{SSL_CTX_new(TLS_server_method())};

  explicit Tls(const std::string& host) {
    X509* x = certificate.get();
    X509_set_version(x, X509_VERSION_3);
    X509_gmtime_adj(X509_getm_notBefore(x), -3600);
    X509_gmtime_adj(X509_getm_notAfter(x), 3600);
    X509_set_pubkey(x, key.get());
    X509_NAME_add_entry_by_txt(X509_get_subject_name(x), "CN", MBSTRING_UTF8,
                               reinterpret_cast<const unsigned char*>(host.c_str()), -1, -1, 0);
    X509_set_issuer_name(x, X509_get_subject_name(x));  // it vouches for itself
    std::unique_ptr<X509_EXTENSION, Free<X509_EXTENSION_free>> names(
        X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, ("DNS:" + host).c_str()));
    X509_add_ext(x, names.get(), -1);
    // The signature covers all that was set above, so it comes last. X509_sign returns its size,
    // or 0 on failure.
    Check(X509_sign(x, key.get(), EVP_sha256()) > 0, "certificate");
    SSL_CTX_use_certificate(context.get(), x);
    SSL_CTX_use_PrivateKey(context.get(), key.get());
  }
  std::string Pem() const {
    std::unique_ptr<BIO, Free<BIO_free>> text(BIO_new(BIO_s_mem()));
    PEM_write_bio_X509(text.get(), certificate.get());
    char* start = nullptr;
    // start points into the BIO's own memory, which goes with it; the returned string is a copy.
    long size = BIO_get_mem_data(text.get(), &start);
    return std::string(start, size);
  }
};

struct LocalServer::Connection {
  // Frees the whole chain: the TLS layer, if there is one, and the socket under it.
  std::unique_ptr<BIO, Free<BIO_free_all>> stream;
  std::string received, sending;
  std::size_t bytesPerFrame = std::string::npos;
  bool isStalled = false, closesWhenSent = false;

  // False when the client has gone. What is too much for one request waits in the socket.
  bool Receive() {
    char buffer[16384];
    int count = 0;
    while (received.size() <= LargestHead + LargestBody && (count = BIO_read(stream.get(), buffer, sizeof buffer)) > 0)
      received.append(buffer, static_cast<std::size_t>(count));
    // The last read brought bytes, so the size limit ended the loop and not the socket.
    if (count > 0) return true;
    return BIO_should_retry(stream.get());
  }
  bool Send() {
    // The allowance is for one call, and Step calls once a frame: 10 bytes at 4 a frame leave as
    // 4, 4 and 2.
    std::size_t rest = std::min(bytesPerFrame, sending.size());
    while (rest) {
      int count = BIO_write(stream.get(), sending.data(), static_cast<int>(std::min<std::size_t>(rest, 1 << 20)));
      if (count <= 0) return BIO_should_retry(stream.get());
      sending.erase(0, count);
      rest -= count;
    }
    // False tells Step to drop the connection, once all is sent and the answer was to end that
    // way.
    return !sending.empty() || !closesWhenSent;
  }
  void Answer(const ServerAnswer& answer) {
    isStalled = answer.isSilent || answer.stallsAfter < answer.body.size();
    closesWhenSent = !answer.tellsSize || answer.closesAfter < answer.body.size();
    bytesPerFrame = answer.bytesPerFrame;
    // With nothing to send, isStalled alone keeps Step from taking the next request.
    if (answer.isSilent) return;
    sending = "HTTP/1.1 " + std::to_string(answer.status) + " As scripted\r\n";
    auto headers = answer.headers;
    // The size is that of the full body even if less is sent: of 10 bytes with closesAfter 4, the
    // client is promised 10 and gets 4. A length among the answer's own headers wins.
    if (answer.tellsSize) headers.try_emplace("Content-Length", std::to_string(answer.body.size()));
    for (auto& [name, value] : headers) sending += name + ": " + value + "\r\n";
    sending += "\r\n" + answer.body.substr(0, std::min(answer.stallsAfter, answer.closesAfter));
  }
};

LocalServer::LocalServer(std::function<ServerAnswer(const ServerRequest&)> answer, const std::string& certifiedHost)
    : answer(std::move(answer)), socket_(::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
  std::signal(SIGPIPE, SIG_IGN);  // clients may leave before they have their answer
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  auto* generic = reinterpret_cast<sockaddr*>(&address);
  // The port is still 0 here, which lets the system choose a free one; getsockname then reads it
  // back.
  Check(::bind(socket_, generic, size) == 0 && ::listen(socket_, 64) == 0, "socket");
  Check(::getsockname(socket_, generic, &size) == 0, "port");
  port_ = ntohs(address.sin_port);
  if (certifiedHost.empty()) return;
  tls_ = std::make_unique<Tls>(certifiedHost);
  certificate = tls_->Pem();
}

LocalServer::~LocalServer() { ::close(socket_); }

std::string LocalServer::Url(std::string_view path) const {
  return (tls_ ? "https://localhost:" : "http://127.0.0.1:") + std::to_string(port_) + "/" + std::string(path);
}

void LocalServer::Step() {
  for (int client; (client = ::accept4(socket_, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC)) >= 0;) {
    const int isOn = 1;  // each frame's bytes arrive in that frame
    ::setsockopt(client, IPPROTO_TCP, TCP_NODELAY, &isOn, sizeof isOn);
    BIO* stream = BIO_new_socket(client, BIO_CLOSE);
    if (tls_) stream = BIO_push(BIO_new_ssl(tls_->context.get(), 0), stream);
    std::unique_ptr<BIO, Free<BIO_free_all>> owned(stream);
    // BIO_CLOSE made the stream owner of the socket, so a client beyond the limit is hung up on
    // when owned goes out of scope.
    if (connections_.size() < MostConnections) connections_.emplace_back().stream = std::move(owned);
  }
  std::erase_if(connections_, [&](Connection& connection) {
    ERR_clear_error();  // the client in this thread may have left some
    if (!connection.Receive()) return true;
    ServerRequest request;
    // An answer either fills sending or stalls, so a connection gets at most one in a frame, and
    // later requests wait until it is sent.
    while (!connection.isStalled && connection.sending.empty()) {
      const Taken taken = TakeRequest(connection.received, request);
      if (taken == Taken::Malformed) return true;
      if (taken == Taken::Part) break;
      // Recorded before the answer function runs, which thus finds the current request last in the
      // list.
      requests.push_back(request);
      connection.Answer(answer(request));
    }
    return !connection.Send();
  });
}
