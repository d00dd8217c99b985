#pragma once
#include <typeinfo>

#include "base/dictionary.hpp"
#include "content/identifiers.hpp"
#include "content/records/general.hpp"

namespace Contents {

// Where the rows with a key stand in a table. A key counts by its hash: whoever asks compares the rows themselves.
class RowIndex {
 public:
  explicit RowIndex(const std::vector<uint64_t>& hashes);  // of every row

  // The rows that may have the key, in the order of the table; -1 ends them.
  int First(uint64_t hash) const { return first_[hash >> shift_]; }
  int Next(int row) const { return next_[static_cast<std::size_t>(row)]; }

 private:
  int shift_;
  std::vector<int> first_, next_;
};

// What deployment makes for every table of the class `format`; see lookup.hpp.
struct IndexKind {
  const std::type_info& format;
  RowIndex (*make)(const DependenceRoot::Format& table);
};
int AddIndexKind(const IndexKind& kind);  // its number

// One group of the content database: the file that holds it on the device and, once deployed, its tables. It takes no
// locks: a worker thread fills one of its own, which then takes the place of the one in use.
class Group {
 public:
  struct StoredFile {
    std::string path;  // empty when there is none
    std::string version, minor;
    bool failed = false;  // what is there is no content file
  };
  struct Table {
    Ref<const DependenceRoot::Format> format;  // none when its bytes were no table
    std::vector<std::pair<int, RowIndex>> indexes;
  };

  explicit Group(ContentsID id) : id_(id) {}

  StoredFile GetFileVersion() const;  // from the file's name
  std::string GetVersion() const;     // "12_3"; "_" when none is stored
  std::string GetFileHash() const;    // MD5 of the contents in lower-case hexadecimal; empty when none can be read

  // Both let go of the deployed tables first. False when there is no content file.
  bool LoadFromFile();
  bool CreateGeneralFromMemory(std::string bytes);
  // Stores what was loaded in place of the stored file, exactly as it was received. At any moment the one or the other
  // can be read.
  bool SaveFromDatabase() const;
  void DeleteFile();

  // Makes the tables of what was loaded. A table that cannot be read is there without contents.
  bool Deploy();
  bool IsDeploy() const { return !tables_.empty(); }
  void Release();

  const Dictionary<int, Table>& Tables() const { return tables_; }

 private:
  bool Open(std::string bytes);

  ContentsID id_;
  std::string bytes_;  // what was loaded, until it is deployed
  Ref<General::Format> file_;
  Dictionary<int, Table> tables_;
};

}  // namespace Contents
