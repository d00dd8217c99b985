/*
 * Reads and writes whole files through POSIX calls and locks a folder for one process. The helpers
 * leave their reason in errno, and the public functions copy it before a further call can
 * overwrite it, then log it through Report. WriteFile completes a neighbouring file before a
 * rename puts it in place.
 */
#include "base/file.hpp"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include "base/log.hpp"

namespace {
void Report(const char* failure, const std::filesystem::path& path, int reason) {
  std::error_code ignored;
  LogError(std::string(failure) + " " + std::filesystem::absolute(path, ignored).string() + ": " +
           std::strerror(reason));
}

// The following are false when they fail, for the reason in errno.
bool ReadAll(int file, std::string& bytes) {
  struct stat status {};
  if (::fstat(file, &status) != 0) return false;
  // A 10-byte file gets an 11-byte buffer: the first read can take 10 and the next finds the end
  // with 0. With no room left, read would return 0 as well, so a full buffer is doubled below and
  // a growing file is still read to its end.
  bytes.resize(static_cast<std::size_t>(status.st_size) + 1);  // one more, to meet the end
  std::size_t size = 0;
  for (ssize_t count; (count = ::read(file, bytes.data() + size, bytes.size() - size)) != 0;) {
    if (count < 0 && errno != EINTR) return false;
    if (count > 0) size += static_cast<std::size_t>(count);
    if (size == bytes.size()) bytes.resize(2 * size);
  }
  bytes.resize(size);
  return true;
}

// One write may take only part of the bytes, so the rest is offered again, also after a signal
// interrupted the call. The fsync brings the data to the disk before WriteFile renames.
bool WriteAll(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t count = ::write(file, bytes.data(), bytes.size());
    if (count < 0 && errno != EINTR) return false;
    if (count > 0) bytes.remove_prefix(static_cast<std::size_t>(count));
  }
  return ::fsync(file) == 0;
}
}  // namespace

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  std::string bytes;
  const bool isRead = file >= 0 && ReadAll(file, bytes);
  const int reason = errno;
  if (file >= 0) ::close(file);
  if (isRead) return bytes;
  // A missing file is an ordinary answer and is not logged.
  if (reason != ENOENT && reason != ENOTDIR) Report("cannot read", path, reason);
  return std::nullopt;
}

bool WriteFile(const std::filesystem::path& path, std::string_view bytes) {
  std::error_code error;
  const std::filesystem::path whole = std::filesystem::absolute(path, error), beside = whole.string() + ".new";
  if (!error) std::filesystem::create_directories(whole.parent_path(), error);
  int reason = error.value();
  if (!reason && std::filesystem::is_other(whole, error)) reason = ENOTSUP;  // a device would be lost
  if (!reason) {
    const int file = ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0 || !WriteAll(file, bytes)) reason = errno;
    if (file >= 0 && ::close(file) != 0 && !reason) reason = errno;
    if (!reason && ::rename(beside.c_str(), whole.c_str()) != 0) reason = errno;
    if (!reason) return true;
    ::unlink(beside.c_str());
  }
  Report("cannot write", path, reason);
  return false;
}

bool TakeFolder(const std::filesystem::path& folder) {
  const std::filesystem::path lock = folder / "lock";
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  const int file = ::open(lock.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  if (file >= 0 && ::flock(file, LOCK_EX | LOCK_NB) == 0) return true;  // the file stays open
  const int reason = errno;
  if (file >= 0) ::close(file);
  // Someone else holds the lock. Any other failure is logged, and the caller goes on as if it had
  // the folder.
  if (reason == EWOULDBLOCK) return false;
  Report("cannot lock", lock, reason);
  return true;
}

bool IsPlainFileName(std::string_view name) {
  // The length 3 is needed, as the set would otherwise end before its null character.
  return !name.empty() && name != "." && name != ".." && name.find_first_of(std::string_view("/\\\0", 3)) == name.npos;
}
