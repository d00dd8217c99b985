/*
 * Keeps the content file of a group on the device and turns its bytes into indexed tables.
 * LoadFromFile and CreateGeneralFromMemory both end in Open, which decodes the outer file; Deploy
 * then decodes the tables in it. SaveFromDatabase has to come before Deploy, which gives up the
 * bytes and the file. The version is part of the file name, so it can be told without opening the
 * file.
 */
#include "content/group.hpp"

#include <array>
#include <bit>

#include "base/file.hpp"
#include "base/log.hpp"
#include "base/text.hpp"
#include "content/general_database.hpp"
#include "engine/crypto.hpp"
#include "records/codec.hpp"

namespace Contents {
namespace {

// Content files and their names lie on the device masked with these bytes.
constexpr std::array<char, 256> maskKey = [] {
  // Computed at compile time; the state is meant to wrap at 32 bits, and its top byte is taken.
  // Other constants would make the files already on devices unreadable.
  std::array<char, 256> key;
  uint32_t state = 0x2545f491;
  for (char& byte : key) {
    state = state * 1664525 + 1013904223;
    byte = static_cast<char>(state >> 24);
  }
  return key;
}();

// Exclusive or undoes itself, so the same function masks and unmasks. The key repeats every 256
// bytes: byte 256 meets maskKey[0] again.
std::string Mask(std::string bytes) {
  for (std::size_t start = 0; start < bytes.size(); start += maskKey.size()) {
    const std::size_t size = std::min(maskKey.size(), bytes.size() - start);
    for (std::size_t i = 0; i < size; ++i) bytes[start + i] ^= maskKey[i];
  }
  return bytes;
}

constexpr const char* extension = ".dat";

std::string FileNameOf(const std::string& version) {
  // A "/" would split the name into folders. The "." in its place does no harm, since stem() cuts
  // only at the last dot, that of the extension. VersionOf has to undo exactly these replacements.
  return Replace(Replace(Replace(ToBase64(Mask(version)), "+", "_"), "=", "-"), "/", ".") + extension;
}

// Major and minor version; none for a name that is no version.
std::optional<std::vector<std::string>> VersionOf(const std::filesystem::path& file) {
  auto masked = FromBase64(Replace(Replace(Replace(file.stem(), "_", "+"), "-", "="), ".", "/"));
  if (!masked) return std::nullopt;
  auto parts = Split(Mask(*masked), "_");
  return parts.size() < 2 ? std::nullopt : std::optional(parts);
}

// The number of the group is hashed into the folder's name, so renumbering ContentsID would lose
// the stored files.
std::filesystem::path FolderOf(ContentsID group) {
  return std::filesystem::path(General::Database::DataPath()) / ToHex(Md5("Contents")) /
         ToHex(Md5("Contents" + std::to_string(int(group))));
}

// Index kinds are added during static initialization, perhaps before the variables of this file
// exist. A static inside the function is made when first needed.
std::vector<IndexKind>& IndexKinds() {
  static std::vector<IndexKind> kinds;
  return kinds;
}

// None for a kind that this client does not know.
const Records::RecordInfo* FindKind(ContentsID group, int typeID) {
  auto groups = Records::InfoOf<DependenceRoot::Format>().kinds;
  auto kinds = groups[static_cast<std::size_t>(group)]().kinds;
  return typeID >= 0 && typeID < std::ssize(kinds) ? &kinds[static_cast<std::size_t>(typeID)]() : nullptr;
}

}  // namespace

// The top bits of a hash choose the bucket: 5 rows give 4 bits, 16 buckets and a shift of 60.
// Without rows it is still one bit, because a shift by 64 would be undefined.
RowIndex::RowIndex(const std::vector<uint64_t>& hashes) : next_(hashes.size()) {
  const int bits = std::bit_width(hashes.size()) + 1;
  shift_ = 64 - bits;
  first_.assign(std::size_t{1} << bits, -1);
  // Going from the last row to the first and putting each in front leaves every chain in table
  // order, which FirstBy and LastBy rely on. If rows 0 and 2 share a bucket, 2 goes in first and 0
  // then points to it.
  for (std::size_t row = hashes.size(); row-- > 0;)
    next_[row] = std::exchange(first_[hashes[row] >> shift_], static_cast<int>(row));
}

int AddIndexKind(const IndexKind& kind) {
  IndexKinds().push_back(kind);
  return static_cast<int>(IndexKinds().size()) - 1;
}

Group::StoredFile Group::GetFileVersion() const {
  StoredFile stored;
  std::filesystem::file_time_type written;
  std::error_code error;
  // With the error code a missing folder is simply an empty one and does not throw.
  for (auto& entry : std::filesystem::directory_iterator(FolderOf(id_), error)) {
    if (entry.path().extension() != extension) continue;
    auto version = VersionOf(entry.path());
    if (!version) {
      // Stays set only when no file with a version turns up: one found later replaces the whole
      // record.
      stored.failed = stored.path.empty();
    } else if (stored.path.empty() || entry.last_write_time(error) > written) {
      // There are two when the client ended before it could delete the older one.
      written = entry.last_write_time(error);
      stored = {entry.path(), (*version)[0], (*version)[1]};
    }
  }
  return stored;
}

std::string Group::GetVersion() const {
  auto stored = GetFileVersion();
  return stored.version + "_" + stored.minor;
}

std::string Group::GetFileHash() const {
  auto bytes = ReadFile(GetFileVersion().path);
  return bytes ? ToHex(Md5(Mask(*std::move(bytes)))) : "";
}

bool Group::LoadFromFile() {
  Release();
  auto bytes = ReadFile(GetFileVersion().path);
  return bytes && Open(Mask(*std::move(bytes)));
}

bool Group::CreateGeneralFromMemory(std::string bytes) {
  Release();
  return Open(std::move(bytes));
}

// Both callers release first, so after a failure the group is empty. Two parts of the version are
// required because SaveFromDatabase names the file by them.
bool Group::Open(std::string bytes) {
  auto [file, error] = ProtocolBuffers.Read<General::Format>(bytes);
  if (!file || Split(file->Version, "_").size() < 2) {
    LogError("content file " + std::to_string(int(id_)) + ": " + (file ? "no version" : error));
    return false;
  }
  bytes_ = std::move(bytes);
  file_ = std::move(file);
  return true;
}

bool Group::SaveFromDatabase() const {
  if (!file_) return false;
  auto parts = Split(file_->Version, "_");
  // Further parts are dropped: "12_3_9" is stored as "12_3".
  const auto path = FolderOf(id_) / FileNameOf(parts[0] + "_" + parts[1]);
  // The others are deleted only after the new file is written, so a failed write leaves them in
  // place.
  if (!WriteFile(path, Mask(bytes_))) return false;
  std::error_code error;
  for (auto& entry : std::filesystem::directory_iterator(FolderOf(id_), error))
    if (entry.path() != path) std::filesystem::remove_all(entry.path(), error);
  return true;
}

void Group::DeleteFile() {
  Release();
  std::error_code error;
  std::filesystem::remove_all(FolderOf(id_), error);
}

bool Group::Deploy() {
  if (!file_) return false;
  bytes_ = {};
  Dictionary<int, Table> tables;
  for (General::Information& entry : file_->Information) {
    const std::string name = "content table " + std::to_string(int(id_)) + "/" + std::to_string(entry.AssignID);
    // The first table with an identifier is kept, even if it could not be read.
    if (tables.contains(entry.AssignID)) {
      LogError(name + " is there twice");
      continue;
    }
    // Entered before decoding, so Contains finds an unreadable table while Get gives none.
    Table& table = tables[entry.AssignID];
    const Records::RecordInfo* kind = FindKind(id_, entry.TypeID);
    auto [format, error] = kind ? ProtocolBuffers.Read<DependenceRoot::Format>(entry.Buffers, *kind)
                                : ReadResult<DependenceRoot::Format>{nullptr, "unknown kind"};
    // Freed at once, so that the encoded and decoded forms of all tables are not in memory
    // together.
    entry.Buffers = {};
    if (!format) {
      LogError(name + ": " + error);
      continue;
    }
    auto& content = *format;
    // Only the exact class counts, not a derived one. The number i is what Index::Each looks for;
    // a kind added after deployment has no index in these tables.
    for (std::size_t i = 0; i < IndexKinds().size(); ++i)
      if (IndexKinds()[i].format == typeid(content)) table.indexes.emplace_back(i, IndexKinds()[i].make(*format));
    table.format = std::move(format);
  }
  tables_ = std::move(tables);
  file_ = nullptr;
  return true;
}

void Group::Release() {
  bytes_ = {};
  file_ = nullptr;
  tables_.clear();
}

}  // namespace Contents
