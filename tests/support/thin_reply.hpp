#pragma once
#include <string>

#include "net/messages/response.hpp"
#include "records/codec.hpp"
#include "records/record_info.hpp"

// A reply without some of its lists and records, which it needn't have: those that are there and whose name is chosen.
template <class IsChosen>
std::string ThinReply(const std::string& api, const std::string& body, IsChosen isChosen) {
  using enum Records::Kind;
  const auto reply = Tarvex::Common::O::Response::Response::ResponseFromObject(api, body).response;
  if (!reply) return body;
  for (auto* member : Records::ClassOf(*reply).places) {
    void* at = reinterpret_cast<char*>(reply.get()) + member->offset;
    const auto& type = *member->type;
    const bool isThere = (type.kind == List && type.list->size(at) > 0) || (type.kind == Ref && type.ref->get(at));
    if (!isThere || member->name == "Header" || !isChosen(member->name)) continue;
    type.kind == List ? type.list->clear(at) : type.ref->set(at, nullptr);
  }
  return MessagePack.Write(*reply);
}
