/*
 * Ties a record to its file: Save turns it into text for Filer, and Load parses that text back.
 * The templates are defined here, so another storage type needs its own instantiation below.
 */
#include "save/save_file.hpp"

#include "records/codec.hpp"
#include "save/account_data.hpp"
#include "save/filer.hpp"
#include "save/system_data.hpp"
#include "save/user_data.hpp"

namespace SaveData {
template <class Storage>
bool SaveFile<Storage>::Exists() const {
  return Filer::Exists(FILENAME);
}

template <class Storage>
bool SaveFile<Storage>::Save() const {
  return Filer::Save(FILENAME, Xml.Write(storage));
}

template <class Storage>
void SaveFile<Storage>::Load() {
  if (auto text = Filer::Load(FILENAME)) {
    if (auto loaded = Xml.Read<Storage>(*text).record) {
      storage = std::move(*loaded);
      return;
    }
  }
  // The order matters: the damaged file has to be moved away before Save writes the cleared record
  // under its name.
  Filer::SetAside(FILENAME);
  Clear();
  Save();
}

template <class Storage>
void SaveFile<Storage>::Delete() {
  Filer::Delete(FILENAME);
}

template class SaveFile<SystemStorage>;
template class SaveFile<AccountStorage>;
template class SaveFile<UserStorage>;

void SystemData::Clear() {
  SystemStorage old = std::exchange(storage, {});
  storage.DebugException = old.DebugException;
  storage.MyShopVersion = old.MyShopVersion;
}
}  // namespace SaveData
