#pragma once
#include <string>
#include <vector>

#include "definitions/singleton_component.hpp"
#include "engine/text_mesh.hpp"

// Shows one text in several meshes, so that their fonts keep its letters ready.
class DummyText : public SingletonComponent<DummyText> {
 public:
  std::string dummyTextAsset;
  std::vector<Handle<TextMesh>> fontTextMeshes;

  void UpdateText() {
    if (dummyTextAsset.empty()) return;
    for (TextMesh* mesh : fontTextMeshes)
      if (mesh) mesh->text = dummyTextAsset;
  }
  void OnFirstFrame() override { UpdateText(); }
};
