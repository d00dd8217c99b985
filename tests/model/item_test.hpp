/*
 * Provides the fixture for item tests: it builds item records, registers matching names and runs
 * the converter against content made by the test itself. Make and Add only collect rows in the
 * fixture's tables; Deploy turns the tables into content files, and Convert deploys before it
 * converts. The content databases, the log sink and the system error are global state, so the
 * destructor resets them for the next test.
 */
#pragma once
#include <gmock/gmock.h>
#include <map>

#include "base/log.hpp"
#include "content/records/regulation_chip.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/text_database.hpp"
#include "definitions/system_error.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/messages/item_extras.hpp"
#include "support/content_file.hpp"

// Items for a content database that knows what a test tells it.
struct ItemTest : testing::Test {
  using KindID = Definition::Item::KindID;
  using TypeID = Definition::Item::TypeID;
  using Record = Tarvex::Common::O::Item::CharaItemCommon;

  ItemTest() {
    LogErrorsTo([this](std::string_view line) { log += std::string(line) + "\n"; });
    activeAbilities.Information.emplace_back();
    Add<Contents::Text::Assign::TypeInt>(chipNames[Contents::TextID::Name_Chip_ActiveName], 0, "Ability");
  }
  ~ItemTest() override {
    // The sink captures this fixture, so it has to be detached before the fixture is gone.
    LogErrorsTo(nullptr);
    SystemError::Clear();
    for (auto group : {Contents::ContentsID::Text, Contents::ContentsID::Regulation})
      Contents::General::Database::Of(group).Release();
  }

  // A record of an item that the content database knows as "Thing".
  template <class Extras = Tarvex::Common::O::Item::CharaItemExParams>
  Record Make(KindID kind, TypeID type, Extras extras = {}, uint16_t index = 7) {
    const int sub = kind == KindID::Disc ? 1 : 0;
    const Parameter::Item::MasterNO masterNO{kind, type, static_cast<Definition::Item::SubID>(sub), index};
    Record record;
    // The same number for every record, so two records clash or merge unless a test renumbers one.
    record.itemno = 77;
    record.masterno = ItemSerializer::MasterNO::MasterNOToLong(masterNO);
    record.icon = "1010001";
    record.exparams = Ref<Tarvex::Common::O::Item::CharaItemExParams>(New<Extras>(std::move(extras)));
    const auto table = Contents::Text::Database::GetTextID(kind, type, sub);
    // Chip names are keyed by the index alone, other names by kind, type, sub and index together.
    if (kind == KindID::Chip)
      Add<Contents::Text::Assign::TypeInt>(chipNames[table], index, "Thing");
    else
      Add<Contents::Text::Assign::Type4Int>(
          itemNames[table], std::vector{static_cast<int>(kind), static_cast<int>(type), sub, int{index}}, "Thing");
    return record;
  }

  // A row with a key and a name.
  template <class Key, class Table, class Param>
  static void Add(Table& table, Param param, const char* name) {
    auto key = New<Key>();
    key->Param = std::move(param);
    auto& row = table.Information.emplace_back();
    row.Assign = Ref<Contents::Text::Base::Assign>(key);
    row.Name = name;
  }

  void Deploy() {
    ContentFile<Contents::TextID> texts;
    for (auto& [id, table] : itemNames) texts.Add(id, table);
    for (auto& [id, table] : chipNames) texts.Add(id, table);
    for (auto& [id, table] : explanations) texts.Add(id, table);
    texts.Deploy();
    // Works on a copy of the rules, so repeated calls don't add the ability table to the fixture's
    // own set again.
    ContentFile(rules).Add(Contents::RegulationID::Chip_AbilityActiveParameter, activeAbilities).Deploy();
  }

  // Gives null when the converter produced another type, such as the stack that serves as a
  // placeholder.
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
