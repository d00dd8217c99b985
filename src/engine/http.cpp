/*
 * Escapes and unescapes URL text, builds forms and runs web calls through libcurl, driven by the
 * frame loop. A WebRequest owns a Transfer, which sets up its curl handle on construction and
 * joins the shared Pool. Pool::Step moves the open transfers on and passes each result to Finish,
 * which sets status and error and closes the handle. A transfer without a handle is what counts as
 * done.
 */
#include "engine/http.hpp"

#include <algorithm>
#include <charconv>
#include <curl/curl.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>

#include "engine/background.hpp"
#include "engine/state.hpp"
#include "engine/url_unescape.hpp"

namespace {
// Reasons as servers give them; newer versions of the protocol no longer send them.
std::string StatusText(long status) {
  static const std::map<long, std::string_view> reasons = {
      {301, "Moved Permanently"},
      {302, "Found"},
      {303, "See Other"},
      {307, "Temporary Redirect"},
      {308, "Permanent Redirect"},
      {400, "Bad Request"},
      {401, "Unauthorized"},
      {402, "Payment Required"},
      {403, "Forbidden"},
      {404, "Not Found"},
      {405, "Method Not Allowed"},
      {406, "Not Acceptable"},
      {407, "Proxy Authentication Required"},
      {408, "Request Timeout"},
      {409, "Conflict"},
      {410, "Gone"},
      {411, "Length Required"},
      {412, "Precondition Failed"},
      {413, "Payload Too Large"},
      {414, "URI Too Long"},
      {415, "Unsupported Media Type"},
      {416, "Range Not Satisfiable"},
      {417, "Expectation Failed"},
      {422, "Unprocessable Entity"},
      {426, "Upgrade Required"},
      {428, "Precondition Required"},
      {429, "Too Many Requests"},
      {431, "Request Header Fields Too Large"},
      {451, "Unavailable For Legal Reasons"},
      {500, "Internal Server Error"},
      {501, "Not Implemented"},
      {502, "Bad Gateway"},
      {503, "Service Unavailable"},
      {504, "Gateway Timeout"},
      {505, "HTTP Version Not Supported"},
      {511, "Network Authentication Required"},
  };
  // A code outside the table yields the number alone: 404 becomes "404 Not Found", 418 just "418".
  auto found = reasons.find(status);
  return std::to_string(status) + (found == reasons.end() ? "" : " " + std::string(found->second));
}

// One deleter for several C types: the overload is picked by the pointer that a unique_ptr holds.
struct Free {
  void operator()(CURL* curl) const { curl_easy_cleanup(curl); }
  void operator()(curl_slist* list) const { curl_slist_free_all(list); }
  void operator()(X509* certificate) const { X509_free(certificate); }
  void operator()(BIO* stream) const { BIO_free(stream); }
};
}  // namespace

std::string UrlEscape(std::string_view text) {
  constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
  constexpr char digits[] = "0123456789ABCDEF";
  std::string escaped;
  for (char character : text) {
    // Works on bytes, so a UTF-8 character of several bytes becomes several groups: é, the bytes
    // C3 A9, gives "%C3%A9". The masks keep both indices within 0 to 15 even where char is signed.
    if (plain.find(character) != plain.npos)
      escaped += character;
    else
      escaped.append({'%', digits[character >> 4 & 15], digits[character & 15]});
  }
  return escaped;
}

std::string UrlUnescape(std::string_view text) {
  std::string plain;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned code = 0;
    const std::string_view digits = text.substr(i + 1 < text.size() ? i + 1 : text.size(), 2);
    const char* end = digits.data() + digits.size();
    // A percent sign counts only with two hexadecimal digits behind it, both of which must have
    // been read. "%41" gives "A", while "%4" and "%4g" stay as they are.
    if (text[i] == '%' && digits.size() == 2 && std::from_chars(digits.data(), end, code, 16).ptr == end) {
      plain += static_cast<char>(code);
      i += 2;
    } else {
      // Forms may write a space as a plus sign, although UrlEscape itself writes "%20".
      plain += text[i] == '+' ? ' ' : text[i];
    }
  }
  return plain;
}

void Form::Add(std::string_view name, std::string_view value) {
  if (!bytes_.empty()) bytes_ += '&';
  // Escaping both sides keeps separators inside a value from splitting the field: "a" with "1 2"
  // and then "b" with "x&y" give "a=1%202&b=x%26y".
  bytes_ += UrlEscape(name) + '=' + UrlEscape(value);
}

std::string CertificateSubject(std::string_view certificateData) {
  // d2i_X509 moves this pointer past what it has read, so it needs a variable of its own.
  auto* data = reinterpret_cast<const unsigned char*>(certificateData.data());
  std::unique_ptr<X509, Free> certificate(d2i_X509(nullptr, &data, static_cast<long>(certificateData.size())));
  if (!certificate) return "";
  std::unique_ptr<BIO, Free> text(BIO_new(BIO_s_mem()));
  // This format puts the last part of the name first. Without the removed flag, bytes above 127
  // stay readable UTF-8 instead of turning into escapes.
  X509_NAME_print_ex(text.get(), X509_get_subject_name(certificate.get()), 0, XN_FLAG_RFC2253 & ~ASN1_STRFLGS_ESC_MSB);
  char* start = nullptr;
  long size = BIO_get_mem_data(text.get(), &start);
  // The characters belong to the stream and have no closing zero, so they are copied by size
  // before the stream goes.
  return std::string(start, size);
}

// One call from opening to closing. libcurl holds its address as callback data, so it must not
// move; WebRequest keeps it behind a pointer and can be moved itself.
struct WebRequest::Transfer {
  // Moves the open ones on. It stays, and with it the connections that later calls can use again.
  struct Pool : Background {
    CURLM* const multi = curl_multi_init();
    // Counts the transfers that still have a handle: the constructor adds one, Close takes it off.
    int open = 0;
    void Step() override;
  };
  static Pool& AllOpen() {
    static auto* pool = new Pool;
    return *pool;
  }

  explicit Transfer(WebCall call);
  ~Transfer() { Close(); }
  CURLcode Open();
  void Finish(CURLcode result);
  void Close();
  // The library calls these with the transfer as its data. The first runs when a connection stands, whether it is new
  // or used again.
  static int BeforeSending(void* data, char*, char*, int, int);
  static std::size_t Receive(char* bytes, std::size_t, std::size_t count, void* data);
  bool IsCertificateAccepted() const;
  double Size() const;  // of the whole body; 0 or less when it isn't known

  // libcurl doesn't copy the form's bytes but reads them from here while sending, so they must
  // stay unchanged as long as the handle exists.
  const WebCall call;
  // Also used by libcurl without a copy. Close in the destructor ends the handle before the list
  // is freed.
  std::unique_ptr<curl_slist, Free> headers;
  std::unique_ptr<CURL, Free> curl;  // none when it is over
  long status = 0;
  // Tells Finish which of the two aborts in BeforeSending took place.
  bool isSent = false;
  std::string body, error;
};

WebRequest::Transfer::Transfer(WebCall call) : call(std::move(call)), curl(curl_easy_init()) {
  // Counted before Open, because a failure there goes through Finish and Close, which takes one
  // off. Such a call is done as soon as it is constructed, with its error set.
  ++AllOpen().open;
  if (CURLcode result = Open(); result != CURLE_OK) Finish(result);
}

CURLcode WebRequest::Transfer::Open() {
  CURLcode result = CURLE_OK;
  // After the first failure the remaining options are skipped, so that the first error is the one
  // returned.
  auto set = [&](CURLoption option, auto value) {
    if (result == CURLE_OK) result = curl_easy_setopt(curl.get(), option, value);
  };
  for (auto& [name, value] : call.headers) {
    // libcurl sends a header without a value only if it is written as "Name;". It takes "Name:" as
    // a wish to leave that header out.
    std::string line = value.empty() ? name + ";" : name + ": " + value;
    // A line break would start another header and a zero byte would cut this one short. The length
    // of 3 is needed for the search to include the zero.
    if (line.find_first_of(std::string_view("\r\n\0", 3)) != line.npos) return CURLE_BAD_FUNCTION_ARGUMENT;
    headers.reset(curl_slist_append(headers.release(), line.c_str()));
  }
  set(CURLOPT_URL, call.url.c_str());
  set(CURLOPT_HTTPHEADER, headers.get());
  // Setting the fields is also what turns the call into a POST.
  if (call.form) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(call.form->Bytes().size()));
    set(CURLOPT_POSTFIELDS, call.form->Bytes().c_str());
  }
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_REDIR_PROTOCOLS_STR, call.url.starts_with("https:") ? "https" : "http,https");
  set(CURLOPT_FOLLOWLOCATION, call.form ? 0L : 1L);  // forms carry passwords
  set(CURLOPT_MAXREDIRS, 5L);
  // A proxy would look for a server on this machine on its own one.
  const auto host = std::string_view(call.url).substr(call.url.find(':') + 1);
  // The empty name also switches off a proxy set in the environment, which would apply if the
  // option were left unset.
  if (host.starts_with("//127.0.0.1") || host.starts_with("//localhost")) set(CURLOPT_PROXY, "");
  set(CURLOPT_QUICK_EXIT, 1L);  // an abandoned call doesn't wait until its host is found

  // What the library keeps of a single file of authorities serves all connections; a folder it would read each time.
  set(CURLOPT_CAPATH, static_cast<char*>(nullptr));
  if (auto& trusted = Engine::Current().state().options.trustedCertificates; !trusted.empty()) {
    // The library makes its own copy, so this local blob may go at the end of the block.
    curl_blob authorities{const_cast<char*>(trusted.data()), trusted.size(), CURL_BLOB_COPY};
    set(CURLOPT_CAINFO_BLOB, &authorities);
  }
  set(CURLOPT_PREREQDATA, this);
  set(CURLOPT_PREREQFUNCTION, &BeforeSending);
  set(CURLOPT_WRITEDATA, this);
  set(CURLOPT_WRITEFUNCTION, &Receive);
  set(CURLOPT_PRIVATE, this);
  // Joins the pool only once all options are accepted. The transfer itself then moves on in
  // Pool::Step.
  if (result == CURLE_OK && curl_multi_add_handle(AllOpen().multi, curl.get())) result = CURLE_FAILED_INIT;
  return result;
}

int WebRequest::Transfer::BeforeSending(void* data, char*, char*, int, int) {
  auto& transfer = *static_cast<Transfer*>(data);
  // When an older connection breaks, the library sends the call again. The server may have carried the form out.
  if (transfer.isSent && transfer.call.form) return CURL_PREREQFUNC_ABORT;
  // This runs before any part of the request is sent, so a refused server receives neither headers
  // nor form.
  transfer.isSent = transfer.IsCertificateAccepted();
  return transfer.isSent ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
}

bool WebRequest::Transfer::IsCertificateAccepted() const {
  if (!call.certificateCheck) return true;
  curl_tlssessioninfo* session = nullptr;
  curl_easy_getinfo(curl.get(), CURLINFO_TLS_SSL_PTR, &session);
  // No readable certificate means refusal. A call with a check therefore fails over plain http,
  // where there is no TLS session.
  if (!session || session->backend != CURLSSLBACKEND_OPENSSL || !session->internals) return false;
  const X509* certificate = SSL_get0_peer_certificate(static_cast<SSL*>(session->internals));
  unsigned char* data = nullptr;
  // Given a null target, i2d_X509 allocates the buffer itself, hence the free below. A negative
  // size reports an error and ends in refusal, too.
  int size = certificate ? i2d_X509(certificate, &data) : 0;
  std::string bytes(reinterpret_cast<char*>(data), std::max(size, 0));
  OPENSSL_free(data);
  return size > 0 && call.certificateCheck->ValidateCertificate(bytes);
}

std::size_t WebRequest::Transfer::Receive(char* bytes, std::size_t, std::size_t count, void* data) {
  auto* transfer = static_cast<Transfer*>(data);
  // Takes the larger of what has arrived and what the server announced. With a limit of 100, an
  // announced 500 ends the call at its first 10 bytes. An unknown size is negative and must become
  // 0 before the conversion to an unsigned type.
  const auto size = std::max(transfer->body.size() + count, static_cast<std::size_t>(std::max(transfer->Size(), 0.0)));
  // Taking fewer bytes than offered makes libcurl stop with CURLE_WRITE_ERROR, which Finish turns
  // into the message about the size.
  if (size > transfer->call.maximumSize) return 0;
  // Room for all of it, or a large body is copied again and again as it grows.
  if (transfer->body.empty()) transfer->body.reserve(size);
  transfer->body.append(bytes, count);
  return count;
}

double WebRequest::Transfer::Size() const {
  curl_off_t size = 0;
  curl_easy_getinfo(curl.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &size);
  return static_cast<double>(size);
}

void WebRequest::Transfer::Finish(CURLcode result) {
  // The status has to be read before Close frees the handle. As forms don't follow redirects, a
  // 302 in answer to one ends here as the error "302 Found".
  curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
  if (result == CURLE_ABORTED_BY_CALLBACK)
    error = isSent ? "the connection broke before the answer" : "the server's certificate was refused";
  else if (result == CURLE_WRITE_ERROR)
    error = "the answer is larger than " + std::to_string(call.maximumSize) + " bytes";
  else if (result != CURLE_OK)
    error = curl_easy_strerror(result);
  else if (status >= 300)
    error = StatusText(status);
  Close();
}

void WebRequest::Transfer::Close() {
  // Finish and the destructor both come here; the check keeps the count from dropping twice for
  // one transfer.
  if (!curl) return;
  curl_multi_remove_handle(AllOpen().multi, curl.get());
  curl.reset();
  --AllOpen().open;
}

void WebRequest::Transfer::Pool::Step() {
  if (!open) return;
  int count;
  curl_multi_perform(multi, &count);
  while (CURLMsg* message = curl_multi_info_read(multi, &count)) {
    Transfer* transfer;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
    // The message is no longer valid once Finish has removed the handle, so the result is passed
    // as a value and the message isn't used afterwards.
    transfer->Finish(message->data.result);
  }
}

WebRequest::WebRequest(WebCall call) : transfer_(std::make_unique<Transfer>(std::move(call))) {}
// These are defined here because Transfer is complete only in this place, and destroying the
// pointer needs the full type.
WebRequest::WebRequest(WebRequest&&) noexcept = default;
WebRequest& WebRequest::operator=(WebRequest&&) noexcept = default;
WebRequest::~WebRequest() = default;

bool WebRequest::IsDone() const { return !transfer_->curl; }
const std::string& WebRequest::Error() const { return transfer_->error; }
const std::string& WebRequest::Body() const { return transfer_->body; }

float WebRequest::Progress() const {
  if (IsDone()) return 1;
  constexpr double megabyte = 1 << 20;
  double received = static_cast<double>(transfer_->body.size()), size = transfer_->Size();
  // With an unknown size the value creeps towards 1: one megabyte received gives 0.5, three give
  // 0.75. Only the end of the call gives 1.
  return static_cast<float>(received / (size > 0 ? size : received + megabyte));
}

bool WebRequest::IsAnyOpen() { return Transfer::AllOpen().open > 0; }
