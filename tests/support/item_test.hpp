#pragma once
#include <gmock/gmock.h>
#include <map>

#include "content/content_file.hpp"
#include "content/records/regulation_chip.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/text_database.hpp"
#include "definitions/system_error.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/messages/item_extras.hpp"

// Items for a content database that knows what a test tells it.
struct ItemTest : testing::Test {
  using KindID = Definition::Item::KindID;
  using TypeID = Definition::Item::TypeID;
  using Record = Tarvex::Common::O::Item::CharaItemCommon;

  ItemTest();
  ~ItemTest() override;

  // A record of an item that the content database knows as "Thing".
  template <class Extras = Tarvex::Common::O::Item::CharaItemExParams>
  Record Make(KindID kind, TypeID type, Extras extras = {}, uint16_t index = 7) {
    Record record = MakeWithoutExtras(kind, type, index);
    record.exparams = Ref<Tarvex::Common::O::Item::CharaItemExParams>(New<Extras>(std::move(extras)));
    return record;
  }
  Record MakeWithoutExtras(KindID kind, TypeID type, uint16_t index);

  // A row with a key and a name.
  template <class Key, class Table, class Param>
  static void Add(Table& table, Param param, const char* name) {
    auto key = New<Key>();
    key->Param = std::move(param);
    auto& row = table.Information.emplace_back();
    row.Assign = Ref<Contents::Text::Base::Assign>(key);
    row.Name = name;
  }

  void Deploy();

  template <class Item>
  Ref<Item> Convert(const Record& record) {
    Deploy();
    return std::dynamic_pointer_cast<Item>(ItemSerializer::CommonData::CommonDataConverter(record));
  }

  std::map<Contents::TextID, Contents::Text::Item::Format> itemNames;
  std::map<Contents::TextID, Contents::Text::Name::Format> chipNames;
  std::map<Contents::TextID, Contents::Text::Explain::Format> explanations;
  Contents::Regulation::Chip_AbilityParameter::Format activeAbilities;  // those of chips; number 0 is there
  ContentFile<Contents::RegulationID> rules;
  std::string log;
};
