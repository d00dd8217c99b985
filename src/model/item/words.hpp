#pragma once
#include <cmath>
#include <cstdint>

#include "base/date_time.hpp"
#include "base/number.hpp"
#include "definitions/calc.hpp"
#include "definitions/magic_attribute.hpp"

// The state of an item travels as packed bits, in the five parameter words of its record. The state of each kind lists
// in its Layout what the words hold, from the lowest bit up. The one list serves to read and to write them:
//
//   struct Dynamic {
//     bool IsLock = false;
//     int32_t Level = 0;
//     template <class Words>
//     void Layout(Words& words) {
//       words.param0(IsLock, 1).Skip(7)(Level, 8);
//     }
//   };
//   ReadWords(record, item->Dynamic);
//   WriteWords(item->Dynamic, record);
namespace ItemSerializer {

// How a value is coded. Whole numbers and flags stand for themselves.
template <class T>
struct BitCode {
  static T Read(uint64_t code) { return static_cast<T>(code); }
  static uint64_t Write(T value) { return static_cast<uint64_t>(value); }
};
// 1 fire to 6 dark, everything else none.
template <>
struct BitCode<Definition::MagicAttribute> {
  using Attribute = Definition::MagicAttribute;
  static Attribute Read(uint64_t code) {
    return code <= 6 ? static_cast<Attribute>(static_cast<int>(code) - 1) : Attribute::None;
  }
  static uint64_t Write(Attribute value) { return static_cast<uint64_t>(value) + 1; }
};
// A colour channel in eight bits.
template <>
struct BitCode<float> {
  static float Read(uint64_t code) { return static_cast<float>(code) / 255; }
  static uint64_t Write(float value) { return To<uint64_t>(std::round(value * 255)); }
};
// Seconds since 1970, in universal time.
template <>
struct BitCode<DateTime> {
  static DateTime Read(uint64_t code) {
    return {DateTime::UnixEpochTicks + static_cast<int64_t>(code) * TimeSpan::TicksPerSecond};
  }
  static uint64_t Write(DateTime value) {
    return static_cast<uint64_t>((value.ticks - DateTime::UnixEpochTicks) / TimeSpan::TicksPerSecond);
  }
};

class BitReader {
 public:
  explicit BitReader(int64_t word) : word_(static_cast<uint64_t>(word)) {}
  template <class T>
  BitReader& operator()(T& field, int width) {
    field = BitCode<T>::Read(Calc::GetBitSumMask(word_, width, place_));
    return *this;
  }
  BitReader& Skip(int width) {
    place_ += width;
    return *this;
  }

 private:
  uint64_t word_;
  int place_ = 0;
};

class BitWriter {
 public:
  explicit BitWriter(int64_t& word) : word_(word) { word = 0; }
  template <class T>
  BitWriter& operator()(const T& field, int width) {
    int first = 0;
    word_ |= static_cast<int64_t>(Calc::GetBitSumMask(BitCode<T>::Write(field), width, first) << place_);
    return Skip(width);
  }
  BitWriter& Skip(int width) {
    place_ += width;
    return *this;
  }

 private:
  int64_t& word_;
  int place_ = 0;
};

template <class Bits>
struct ParameterWords {
  template <class Record>
  explicit ParameterWords(Record& record)
      : param0(record.param0),
        param1(record.param1),
        param2(record.param2),
        param3(record.param3),
        param4(record.param4) {}
  Bits param0, param1, param2, param3, param4;
};

template <class State, class Record>
void ReadWords(const Record& record, State& state) {
  ParameterWords<BitReader> words(record);
  state.Layout(words);
}
template <class State, class Record>
void WriteWords(State state, Record& record) {
  ParameterWords<BitWriter> words(record);
  state.Layout(words);
}

}  // namespace ItemSerializer
