/*
 * Builds the lent character from the server's record. The items of its pack are converted and
 * indexed by number first, then the first palette and the equipment parts pick from that index by
 * number and by type, so a slot is filled only if both fit.
 */
#include "model/quest/event_battle_chara_info.hpp"

#include <unordered_map>

#include "base/number.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/messages/event_battle.hpp"

namespace QuestSerializer {

Ref<Parameter::Quest::EventBattleCharaInfo> EventBattleSystem::SetupEventBattleCharaInfo(
    const Tarvex::Common::O::EventBattle::EventBattleCharaDetail& charaDetail) {
  auto info = New<Parameter::Quest::EventBattleCharaInfo>();
  info->eventCharaID = charaDetail.eventCharaID;
  info->eventCharaName = charaDetail.comment;
  // The icon arrives as text; what does not parse becomes 0, which means none.
  info->eventCharaIcon = TryParse<uint64_t>(charaDetail.icon).value_or(0);
  info->chara = charaDetail.chara;
  info->charaParameter = charaDetail.charaParameter;

  std::unordered_map<uint64_t, Ref<Parameter::Item::CommonData>> items;
  for (auto& received : charaDetail.itemsInPack) {
    auto item = ItemSerializer::CommonData::CommonDataConverter(received);
    // If a number comes twice, emplace keeps the first item.
    items.emplace(item->ItemNO, item);
  }
  // What is not there, or of another kind than the slot wants, leaves the slot empty.
  const auto equip = [&]<class T>(Ref<T>& slot, uint64_t itemNO) {
    auto found = items.find(itemNO);
    // The cast shares ownership, so the item outlives the map, and two slots that name the same
    // number share one object.
    if (found != items.end()) slot = std::dynamic_pointer_cast<T>(found->second);
  };

  // Sized before the palette is looked at, so that there are five chip slots even without one.
  info->chips.resize(5);
  if (!charaDetail.palettes.empty()) {
    auto& palette = charaDetail.palettes[0];
    equip(info->weapon, palette.weapon);
    for (std::size_t slot = 0; slot < info->chips.size(); ++slot) equip(info->chips[slot], palette.slots()[slot]);
    equip(info->rear, palette.Unit_RIA);
    equip(info->arm, palette.Unit_ARM);
    equip(info->leg, palette.Unit_LEG);
  }
  // Body parts and costumes arrive in the same field. The type of the item decides which of the
  // two slots it fills, and the other stays empty.
  equip(info->partsBody, charaDetail.equip.equip_part3);
  equip(info->costume, charaDetail.equip.equip_part3);
  if (info->chara && info->chara->racetype == Tarvex::Common::O::Character::RaceType::Cast) {
    equip(info->partsArm, charaDetail.equip.equip_part4);
    equip(info->partsLeg, charaDetail.equip.equip_part5);
  }
  return info;
}

}  // namespace QuestSerializer
