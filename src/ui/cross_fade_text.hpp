#pragma once
#include <vector>

#include "engine/text_mesh.hpp"

// Two groups of texts that take turns: one fades out while the other appears, with its coloured words.
class CrossFadeText : public Component {
 public:
  std::vector<Handle<TextMesh>> AGroups, BGroups;
  float FadeSec = 12;  // for two turns of both

  void Setup();     // begins with the first group
  void Shutdown();  // all can be read
  void OnFrame() override;

 private:
  void TicCrossFade() const;

  bool isSetuped_ = false;
  float totalDeltaTimeSec_ = 0;
};
