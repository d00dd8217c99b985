#include <cerrno>
#include <cstdarg>
#include <dlfcn.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/engine.hpp"
#include "save/data_path_utility.hpp"
#include "save/filer.hpp"
#include "save/system_data.hpp"
#include "support/temporary_folder.hpp"

// The calls by which a file is written go through here, so that any of them can fail or be the last thing that the
// process does.
namespace {
enum class Trouble { None, Error, Death } trouble = Trouble::None;
int stepsToTrouble = 0;
bool isOnDisk = false;  // what was written last

bool Fails() {
  if (trouble == Trouble::None || --stepsToTrouble >= 0) return false;
  if (trouble == Trouble::Death) _exit(1);
  errno = ENOSPC;
  return true;
}

template <class Function>
Function* Real(Function*, const char* name) {
  return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}
#define REAL(name) Real(&name, #name)
}  // namespace

extern "C" {
int open(const char* path, int flags, ...) {
  va_list arguments;
  va_start(arguments, flags);
  int mode = flags & O_CREAT ? va_arg(arguments, int) : 0;
  va_end(arguments);
  static auto real = REAL(open);
  return (flags & O_CREAT) && Fails() ? -1 : real(path, flags, mode);
}
ssize_t write(int file, const void* bytes, size_t size) {
  static auto real = REAL(write);
  if (trouble == Trouble::None) return real(file, bytes, size);
  // In two halves, so that a file can be cut short.
  if (Fails()) return -1;
  isOnDisk = false;
  return real(file, bytes, size > 1 ? size / 2 : size);
}
int fsync(int file) {
  static auto real = REAL(fsync);
  if (Fails()) return -1;
  isOnDisk = true;
  return real(file);
}
int rename(const char* from, const char* to) noexcept {
  static auto real = REAL(rename);
  if (trouble != Trouble::None && !isOnDisk) return -1;  // a device that fails now would have an empty file
  return Fails() ? -1 : real(from, to);
}
}

namespace {
float SavedVolume() {
  SaveData::SystemData saved;
  saved.Load();
  return saved.storage.BGMVolume;
}
}  // namespace

TEST(InterruptedSave, LeavesTheOldStateOrTheNew) {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  SaveData::Filer::applicationPersistentDataPath = folder.path;
  constexpr float oldVolume = 0.25f, newVolume = 0.75f;

  for (Trouble kind : {Trouble::Error, Trouble::Death}) {
    bool isSaved = false;
    for (int step = 0; !isSaved; ++step) {
      ASSERT_LT(step, 1000);
      SaveData::SystemData system;
      system.storage.BGMVolume = oldVolume;
      ASSERT_TRUE(system.Save());

      system.storage.BGMVolume = newVolume;
      pid_t child = fork();
      if (child == 0) {
        stepsToTrouble = step;
        trouble = kind;
        _exit(system.Save() ? 0 : 1);
      }
      int status = 0;
      ASSERT_EQ(waitpid(child, &status, 0), child);
      isSaved = status == 0;
      EXPECT_EQ(SavedVolume(), isSaved ? newVolume : oldVolume) << "step " << step;
    }
  }
}
