#pragma once
#include <string>
#include <string_view>

#include "records/record_info.hpp"

// What a reader answers: the record, or none and what is wrong with the input and where, as in
// "GetPlots.plants[3].height: expected integer".
template <class R>
struct ReadResult {
  Ref<R> record;
  std::string error;
};

// A format of records. Every record can be read from it and written to it:
//
//   auto [plots, error] = MessagePack.Read<GetPlots>(body);
//   std::string bytes = MessagePack.Write(*plots);
struct Codec {
  // The record is of the class that `info` describes: one derived from R that was chosen at run time.
  template <class R>
  ReadResult<R> Read(std::string_view bytes, const Records::RecordInfo& info = Records::InfoOf<R>()) const {
    auto [record, error] = ReadAny(bytes, info);
    return {std::static_pointer_cast<R>(record), std::move(error)};
  }
  // Throws std::logic_error when a record holds one of a class that its KINDS line does not name.
  template <class R>
  std::string Write(const R& record) const {
    return write(Records::ClassOf(record), &record);
  }

  ReadResult<void> ReadAny(std::string_view bytes, const Records::RecordInfo& info) const;

  Ref<void> (*read)(std::string_view bytes, const Records::RecordInfo& info);
  std::string (*write)(const Records::RecordInfo& info, const void* record);
};

extern const Codec MessagePack;      // replies of the game server
extern const Codec ProtocolBuffers;  // content files
extern const Codec Xml;              // save files, and replies of the service host
extern const Codec Json;             // version lists of the content server
extern const Codec IndentedJson;     // with a line for each member, for people who edit the text
