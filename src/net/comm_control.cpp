/*
 * Sends one web request and waits for it frame by frame until it is done or its time is up.
 * Success or failure updates a count shared by all requests, from which the next time limit
 * follows. Nothing here waits for a turn; the caller does that first.
 */
#include "net/comm_control.hpp"

#include <algorithm>

#include "base/log.hpp"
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
  // No failure gives 30 seconds, two give 40, four or more 50: the count may grow on, the limit
  // doesn't.
  return First + More * static_cast<float>(std::min(retryCount_, MAX_RETRY_COUNT - 1));
}

TaskOf<CommControl::Answer> CommControl::CoAccess(WebCall call, float fixedTimeout) {
  Answer answer;
  // Kept for the log, as the call is moved into the request.
  const std::string url = call.url;
  // A file address passes only without a form. This refusal leaves the failure count alone.
  if (!URL::IsSafe(url) && (call.form || !URL::IsFile(url))) {
    LogFailure(url, "the address is not secure");
    co_return answer;
  }
  if (const std::string host = HostOf(url); url.starts_with("https://") && host == HostOf(URL::CurrentServiceAPI))
    call.certificateCheck = std::make_shared<MyCertificateHandler>(host);

  // A fixed timeout of 0 means the growing one.
  const double end = Clock::Now() + (fixedTimeout > 0 ? fixedTimeout : TimeoutSecond());
  WebRequest request(std::move(call));
  while (!request.IsDone() && Clock::Now() < end) co_await NextFrame();

  // An empty body counts as a failure, even without an error.
  answer.isSuccessful = request.IsDone() && request.Error().empty() && !request.Body().empty();
  if (answer.isSuccessful)
    answer.body = request.Body();
  else
    LogFailure(url, !request.IsDone() ? "no answer in time" : request.Error().empty() ? "no content" : request.Error());
  retryCount_ = answer.isSuccessful ? 0 : retryCount_ + 1;
  co_return answer;
}

void CommControl::LogFailure(std::string_view url, std::string_view reason) {
  const auto address = url.substr(0, url.find('?'));  // what follows may be secret
  LogError("the call " + std::string(address) + " failed: " + std::string(reason));
}
