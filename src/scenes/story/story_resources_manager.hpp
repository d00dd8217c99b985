#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "resources/resource_ware_house.hpp"

namespace Parameter::StoryEvent {
enum class EventResourceType { BG, Character, Gearmaid, SE, BGM, Voice, Effect, BGS };
}

// What a story shows and plays, by the names that it uses.
class StoryResourcesManager : public Component {
 public:
  struct EventResourceData {
    std::string filename;
    Parameter::StoryEvent::EventResourceType type{};
    ResourceWareHouse::OrderTicket ticket;  // pictures have given theirs back
    // One of them, by the type.
    std::unique_ptr<Texture> texture2D;
    Handle<AudioClip> audioClip;
    Handle<SceneObject> gameObject;  // an effect is made from it
  };
  std::vector<EventResourceData> eventResourceDataList;

  StoryResourcesManager();

  // None of what the story doesn't have.
  Texture* GetTexture(std::string_view name) const;
  AudioClip* GetAudioClip(std::string_view name) const;
  SceneObject* GetPrefab(std::string_view name) const;  // a new one each time

  void Destory();  // gives everything back
};
