/*
 * Holds the models of cast parts and of costumes, the state of the second built on that of the
 * first. Convert creates a BaseData, has ReadWords fill its Dynamic, and then lets SetupDetails
 * fill the Spec. SetupKind finds Dynamic, EquipInformation and SetupDetails by their names at
 * compile time, so a renamed one is left out without an error.
 */
#pragma once
#include "definitions/color_indexer.hpp"
#include "engine/math.hpp"
#include "model/item/common_data.hpp"
#include "model/item/equip_information.hpp"

// The parts of a cast: body, arms and legs.
namespace Parameter::Item::Parts {

struct Dynamic {
  bool IsLock = false;
  Player::ColorIndexer Indexer;
  // Not part of Layout: SetupKind copies it from the record if that has a corvanthEquipment.
  uint8_t IsCorvanthEquip = 0;  // worn in the sibling game
  bool IsFondness = false;
  int16_t FondnessVal = 0;
  bool IsRebooted = false;

  template <class Words>
  void Layout(Words& words) {
    // The widths add up to 1 + 3 * 16 + 13 + 1 + 1 = 64 bits; changing one moves the fields after
    // it.
    words.param0(IsLock, 1)(Indexer.X, 16)(Indexer.Y, 16)(Indexer.Z, 16).Skip(13)(IsFondness, 1)(IsRebooted, 1);
    words.param3(FondnessVal, 16);
  }
};

struct Spec {
  int32_t ResourceAssign = 0;  // the model
};

struct BaseData : CommonData {
  Parts::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  Parts::Spec Spec;
  bool IsRebootedItem() const override { return Dynamic.IsRebooted; }
};

bool SetupDetails(BaseData& part, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::Parts

// Costumes and outer wear.
namespace Parameter::Item::Costume {

struct Dynamic : Parts::Dynamic {
  Color color{0, 0, 0, 0};

  template <class Words>
  void Layout(Words& words) {
    // This Layout hides the inherited one, so the shared fields are read only through this call.
    Parts::Dynamic::Layout(words);
    words.param1(color.b, 8)(color.g, 8)(color.r, 8)(color.a, 8);
  }
};

struct Spec {
  int32_t ResourceAssign = 0;    // the model
  Player::ColorIndexer Indexer;  // its colour's place in the colour picker
  int32_t effectID = 0;
  bool isColorChange = false;
  bool isHiddenAccessory = false;
};

struct BaseData : CommonData {
  Costume::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  Costume::Spec Spec;
  bool IsRebootedItem() const override { return Dynamic.IsRebooted; }
};

bool SetupDetails(BaseData& costume, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::Costume
