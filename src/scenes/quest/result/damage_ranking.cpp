// The damage of this run beside the player's best, and what he had equipped each time.
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "model/item/chip.hpp"
#include "model/item/common_data_converter.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Quest::RaidDPSInfo;

namespace {
// A weapon and six chips.
struct EquipData : CellRow {
  static constexpr int Places = 7;
  Children<ItemResultThumbnail> icons{this, "Palette{}", Places};

  std::vector<Ref<Parameter::Item::CommonData>> items;

  void Show(const RaidDPSInfo& info, int firstNumber) {
    using ItemSerializer::CommonData::CommonDataConverter;
    if (const auto& palette = info.dpsEquipPalette) {
      items.push_back(palette->equipWeapon ? CommonDataConverter(*palette->equipWeapon) : nullptr);
      for (auto& chip : palette->equipChips) items.push_back(CommonDataConverter(chip));
    }
    items.resize(Places);
    for (int i = 0; i < Places; ++i) {
      icons[i]->SetNumber(firstNumber + i);
      icons[i]->object->localPosition.x = static_cast<float>(i);
      icons[i]->Show(items[i]);
      const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(items[i].get());
      if (!chip) continue;
      SceneObject& picture = *icons[i]->icon->picture->object;
      picture.Parent()->Demand<UIChipAwakeningRankIcon>("AwakeRank")->Init(chip->Awakening, chip->IconID, picture);
    }
  }
};

struct RaidDPSResult : CMotion::Possession {
  Child<WordPicture> title{this, "Title"}, newRecord{this, "NewRecord", Hidden};
  Child<TextMesh> damage{this, "DamageNum"}, difference{this, "DifferenceNum"}, bestDamage{this, "BestDamageNum"};
  ScrollArea palettes{this, "Equipment"};
  Child<EquipData> now{palettes.table, "EquipmentPallet"}, best{palettes.table, "BestEquipmentPallet"};
  Child<GoOnButton> next{this, "UITouchButton"};

  bool Show(const RaidDPSInfo& run, const RaidDPSInfo& record) {  // whether it is a new record
    title->Show({}, "DAMAGE");
    next->title->text = GetString_UI("quest_result_button_end");
    constexpr float height = 155;
    palettes.viewport->ScrollRange = {900, 2 * height};
    for (auto& row : {now, best}) palettes.table->Add({row->object, {0, height}});
    now->Show(run, 0);
    best->Show(record, EquipData::Places);
    damage->text = Format("<color=#ffff00>{0:#,0}</color>", run.maxDamage);
    if (record.maxDamage < 0) {
      bestDamage->text = "－", difference->text = "（－）";
      return run.maxDamage > 0;
    }
    const int64_t more = run.maxDamage - record.maxDamage;
    bestDamage->text = FormatValue(record.maxDamage, "#,0");
    difference->text = more < 0 ? Format("（－{0:#,0}）", -more) : Format("<color=#ff0000>（＋{0:#,0}）</color>", more);
    return more > 0;
  }

  Ref<Parameter::Item::CommonData> Touched(const Press& press) const {
    const auto touch = TouchOf(press, ItemResultThumbnail::ButtonName);
    if (!touch) return nullptr;
    const auto& palette = touch->number < EquipData::Places ? *now : *best;
    return palette.items[touch->number % EquipData::Places];
  }
};

Task CoShowRecord(Handle<WordPicture> mark, ScreenTouch& touch) {
  mark->Show({}, "NEW RECORD");
  co_await touch.CoWait(1);
  if (mark) mark->object->SetActive(false);
}
}  // namespace

Task QuestResultScene::CoShowDamageRanking() {
  auto results = report_.raid.raidDPSScoreResults;  // of this run and the best one
  if (results.empty()) co_return;
  if (results.size() < 2) results.push_back({.maxDamage = -1});
  const Passing<RaidDPSResult> window{world2D, "DamageRanking"};
  const bool isRecord = window->Show(results[0], results[1]);
  co_await CoOpenWindow(window);
  if (isRecord) Run(CoShowRecord(window->newRecord, touch_));
  co_await CoGoOn(window->next, [&window = *window](const Press& press) { return window.Touched(press); });
  co_await CoCloseWindow();
  Global::mainAudio->System_InterfacePopupWindowClear();
}
