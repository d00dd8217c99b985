/*
 * Keeps one warehouse ticket for each model ID and exchanges it for a scene object whenever one is
 * asked for, until all tickets are returned together.
 */
#include "state/global_object_factory.hpp"

#include "definitions/global.hpp"
#include "resources/resource_downloader.hpp"

void GlobalObjectFactory::TicketContainer::Register(uint32_t modelID, ResourceWareHouse::OrderTicket ticket) {
  if (!IsExist(modelID)) tickets_.Add(modelID, ticket);
}

SceneObject* GlobalObjectFactory::TicketContainer::Create(uint32_t modelID) {
  auto* ticket = tickets_.Find(modelID);
  SceneObject* object = ticket ? Global::resourceDB->Receipt(*ticket) : nullptr;
  return object ? object : SceneObject::New("");
}

void GlobalObjectFactory::TicketContainer::ReleaseAllTicket() {
  // The tickets go back first, because clearing drops the only list of them here.
  for (auto& [modelID, ticket] : tickets_) Global::resourceDB->Return(ticket);
  tickets_.clear();
}
