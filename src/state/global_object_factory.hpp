#pragma once
#include "base/dictionary.hpp"
#include "resources/resource_ware_house.hpp"

// Models that battles place again and again. They stay loaded from one battle to the next.
class GlobalObjectFactory {
 public:
  class TicketContainer {
   public:
    void Register(uint32_t modelID, ResourceWareHouse::OrderTicket ticket);  // the first ticket of a model stays
    bool IsExist(uint32_t modelID) const { return tickets_.contains(modelID); }
    SceneObject* Create(uint32_t modelID);  // an empty object when the model is not there
    void ReleaseAllTicket();

   private:
    Dictionary<uint32_t, ResourceWareHouse::OrderTicket> tickets_;
  };

  TicketContainer enemyAttachmentContainer, obstacleContainer;
};
