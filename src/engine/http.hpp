#pragma once
#include <cstddef>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

// Letters, digits and "-_.~" stay as they are, every other byte becomes "%" and two digits.
std::string UrlEscape(std::string_view text);

// A form as it is sent: its fields in the order in which they were added. The server receives exactly Bytes(), so a
// hash may cover them and follow as one more field.
class Form {
 public:
  void Add(std::string_view name, std::string_view value);
  const std::string& Bytes() const { return bytes_; }

 private:
  std::string bytes_;
};

// A condition on a server's certificate beyond those that every server has to meet: that it is trusted and made out to
// the host.
class CertificateCheck {
 public:
  virtual ~CertificateCheck() = default;
  virtual bool ValidateCertificate(std::string_view certificateData) = 0;  // DER
};
std::string CertificateSubject(std::string_view certificateData);  // "CN=example.org,O=Example"; empty if unreadable

struct WebCall {
  std::string url;
  std::optional<Form> form = {};  // with one it is a POST, which no other server receives; without one a GET
  std::map<std::string, std::string> headers = {};
  std::shared_ptr<CertificateCheck> certificateCheck = {};
  std::size_t maximumSize = 128 << 20;  // of the body; a larger one ends the call with an error
};

// A call to a web server. It starts at once, goes on with every frame and is abandoned when this object goes. It never
// times out: how long to wait is the caller's decision.
//
//   Form form;
//   form.Add("USERNO", "4711");
//   WebRequest request({.url = address, .form = form});
//   while (!request.IsDone()) co_await NextFrame();
//   if (request.Error().empty()) Read(request.Body());
class WebRequest {
 public:
  explicit WebRequest(WebCall call);
  WebRequest(WebRequest&&) noexcept;
  WebRequest& operator=(WebRequest&&) noexcept;
  ~WebRequest();

  bool IsDone() const;
  // Of the download, 0 to 1. It grows with every byte, also when the server doesn't tell how many there are.
  float Progress() const;

  // Empty on success. "503 Service Unavailable" for an answer of 300 and above, otherwise what went wrong on the way.
  const std::string& Error() const;
  const std::string& Body() const;

  // Waits of the game count game time: whoever runs frames faster than real time must not do so while this holds.
  static bool IsAnyOpen();

 private:
  struct Transfer;
  std::unique_ptr<Transfer> transfer_;
};
