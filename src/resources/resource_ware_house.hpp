#pragma once
#include <memory>
#include <string>

#include "base/unbuilt.hpp"
#include "engine/audio.hpp"
#include "engine/scene_object.hpp"
#include "engine/texture.hpp"

class ResourceWareHouse : public Component {
 public:
  struct OrderTicket {
    int index = -1;
    bool IsBlank() const { return index == -1; }
  };

  OrderTicket Order_IllustTutorial(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_IllustStoryEventBG(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_IllustStoryEventCharacter(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_IllustLobbyGearmaid(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_SEStoryEvent(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_BGMStoryEvent(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_BGSStoryEvent(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_VoiceStoryEvent(const std::string&) UNBUILT_RETURN({});
  OrderTicket Order_EffectStoryEvent(const std::string&) UNBUILT_RETURN({});
  bool IsArrive(const OrderTicket&) const UNBUILT_RETURN(false);
  bool IsFailed(const OrderTicket&) const UNBUILT_RETURN(true);
  SceneObject* Receipt(OrderTicket&) UNBUILT_RETURN(nullptr);  // a new one each time
  std::unique_ptr<Texture> Receipt_Texture(OrderTicket&) UNBUILT_RETURN(nullptr);
  std::unique_ptr<AudioClip> Receipt_AudioClip(OrderTicket&) UNBUILT_RETURN(nullptr);
  void Return(OrderTicket&) UNBUILT
  void ResetImpossibleRestoration() UNBUILT
};
