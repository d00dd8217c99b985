#include "net/comm_control.hpp"

#include <algorithm>

#include "engine/clock.hpp"
#include "resources/url.hpp"

namespace {
// The service host, which knows the passwords, is told by its certificate's name as well.
struct MyCertificateHandler : CertificateCheck {
  explicit MyCertificateHandler(std::string host) : host(std::move(host)) {}
  bool ValidateCertificate(std::string_view certificateData) override {
    return CertificateSubject(certificateData).find("CN=" + host) != std::string::npos;
  }
  std::string host;
};

std::string HostOf(std::string_view url) {
  url.remove_prefix(std::min(url.size(), url.find("//") + 2));
  return std::string(url.substr(0, url.find_first_of(":/")));
}
}  // namespace

float CommControl::TimeoutSecond() const {
  constexpr float First = 30, More = 5;
  return First + More * static_cast<float>(std::min(retryCount_, MAX_RETRY_COUNT - 1));
}

TaskOf<CommControl::Answer> CommControl::CoAccess(WebCall call, float fixedTimeout) {
  Answer answer;
  if (!URL::IsSafe(call.url) && (call.form || !URL::IsFile(call.url))) co_return answer;
  if (const std::string host = HostOf(call.url);
      call.url.starts_with("https://") && host == HostOf(URL::CurrentServiceAPI))
    call.certificateCheck = std::make_shared<MyCertificateHandler>(host);

  const double end = Clock::Now() + (fixedTimeout > 0 ? fixedTimeout : TimeoutSecond());
  WebRequest request(std::move(call));
  while (!request.IsDone() && Clock::Now() < end) co_await NextFrame();

  answer.isSuccessful = request.IsDone() && request.Error().empty() && !request.Body().empty();
  if (answer.isSuccessful) answer.body = request.Body();
  retryCount_ = answer.isSuccessful ? 0 : retryCount_ + 1;
  co_return answer;
}
