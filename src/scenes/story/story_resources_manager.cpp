#include "scenes/story/story_resources_manager.hpp"

#include <algorithm>

#include "scenes/story/placeholders.hpp"

namespace {
// A name may stand for files of several types.
template <class Part>
auto* Find(const StoryResourcesManager& resources, std::string_view name, Part part) {
  const auto& all = resources.eventResourceDataList;
  const auto found =
      std::ranges::find_if(all, [&](auto& resource) { return resource.filename == name && resource.*part; });
  return found == all.end() ? nullptr : &*((*found).*part);
}
}  // namespace

StoryResourcesManager::StoryResourcesManager() { RegisterStoryPlaceholders(); }

Texture* StoryResourcesManager::GetTexture(std::string_view name) const {
  return Find(*this, name, &EventResourceData::texture2D);
}
AudioClip* StoryResourcesManager::GetAudioClip(std::string_view name) const {
  return Find(*this, name, &EventResourceData::audioClip);
}
SceneObject* StoryResourcesManager::GetPrefab(std::string_view name) const {
  const SceneObject* effect = Find(*this, name, &EventResourceData::gameObject);
  return effect ? effect->Clone() : nullptr;
}

void StoryResourcesManager::Destory() {
  for (auto& resource : eventResourceDataList)
    if (resource.gameObject) resource.gameObject->Destroy();
  eventResourceDataList.clear();
}
