#pragma once
#include <cstdint>
#include <deque>
#include <string>

#include "base/object.hpp"
#include "engine/bundle.hpp"
#include "engine/scene_object.hpp"

// Fetches bundles: from the cache when the copy there is what the catalogue lists, otherwise from the asset server. A
// few at a time, the others wait in line.
class AssetBundleLoader : public Component {
 public:
  // One bundle under way.
  struct Transfer : Object {
    std::string path, hashcode;  // as the catalogue lists it
    uint32_t crc = 0;            // 0: whatever it is

    bool isFinish = false;
    bool isAborted = false;   // set it to end the transfer
    float progress = 0;       // 0 to 1
    int steps = 0;            // that it has taken, as one number
    Ref<AssetBundle> bundle;  // none when it has failed
  };
  Ref<Transfer> Access(std::string path, std::string hashcode, uint32_t crc);

  // The steps of the last bundle that could not be had. Players read them to the support.
  int ErrorCheck() const { return errorCheck_; }

 private:
  Task CoWork();
  Task CoFetch(Ref<Transfer> transfer);
  TaskOf<bool> CoLoadFromFile(Ref<Transfer> transfer);
  TaskOf<bool> CoDownload(Ref<Transfer> transfer, float timeout);  // true when another attempt has to wait

  std::deque<Ref<Transfer>> waiting_;
  int workers_ = 0, errorCheck_ = 0;
  bool isForeignTold_ = false;
};
