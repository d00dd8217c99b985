/*
 * Runs the format's read function and turns ReadError and std::bad_alloc into a null record with a
 * message.
 */
#include "records/codec.hpp"

#include "records/codec_tools.hpp"

ReadResult<void> Codec::ReadAny(std::string_view bytes, const Records::RecordInfo& info) const {
  try {
    return {read(bytes, info), ""};
  } catch (const Records::ReadError& error) {
    return {nullptr, std::string(info.name) + error.Place() + ": " + error.what()};
  } catch (const std::bad_alloc&) {
    // Only ReadError collects a place, so the record's name must do.
    return {nullptr, std::string(info.name) + ": too large"};
  }
}
