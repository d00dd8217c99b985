#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/task.hpp"
#include "model/item/scratch.hpp"
#include "model/scratch.hpp"

// A draw that is paid for. Its prizes are in the pack by now, or in the box for deliveries, and the balances are new.
struct ScratchDraw {
  using Scratch = Parameter::Scrach::ScrachList;
  using Box = Parameter::RaidScratch::RaidScratchList;
  using Prize = ItemSerializer::ScratchSerializer::Scratch::GachaItemData;
  enum class StepUp { None, NextStage, Restart };  // of a box that has become empty

  Ref<Scratch> scratch;  // where it was drawn, unless from a box
  Ref<Box> box;          // of a raid, if it was drawn from one
  int playCount = 1;
  int64_t rarityTicket = 0;     // that has paid for it
  bool isAll = false;           // as often as the points allowed: each kind of prize is among the prizes once
  std::vector<Prize> prizes;    // in the order in which they are revealed
  std::vector<int32_t> counts;  // of a box, for each prize: how many of it; 0 for one
  StepUp stepUp = StepUp::None;

  // What the player hears besides.
  bool hasDeliveries = false;  // prizes went to the box for deliveries
  Ref<Tarvex::Common::O::DailyOrder::DailyOrderState> orders;
  std::vector<Ref<Parameter::Item::CommonData>> pickupBonuses;
  int medals = 0;                            // that were given along
  int gachaPoints = 0, gachaPointBonus = 0;  // that were gained; the bonus is among them
  int nextBonusCount = 0;                    // draws until the next bonus, 0 for none
  bool hasBonus = false;                     // one was given

  // The same payment once more, with its questions. It answers none when nothing was drawn, which the player knows by
  // then.
  std::function<TaskOf<Ref<ScratchDraw>>()> again;
  std::function<bool()> canRepeat;  // whether that is offered now
};
