#pragma once
#include <cstdint>
#include <vector>

#include "scenes/lobby/scratch/scratch_draw.hpp"

// A draw as the player has confirmed it, and as it is sent. Nothing of it outlives the draw: what was chosen and not
// used cannot get into the next one.
struct ScratchOrder {
  Ref<ScratchDraw::Scratch> scratch;
  int32_t gachaNo = 0;
  int count = 1;
  uint8_t flag = 0;  // the scratch's own, or that of a ticket for a rarity
  bool isTicket = false, isCampaign = false;
  std::vector<int64_t> pickups;  // master numbers of chosen chips
  int64_t choice = 0;            // for points
  int64_t rarityTicket = 0;
};

// Sends it. Answers none when nothing was drawn, which the player knows by then. The caller adds how it is repeated.
TaskOf<Ref<ScratchDraw>> CoDraw(ScratchOrder order);

// Whether what is on offer is still as the player has seen it. The top loads it anew otherwise.
bool IsListKnown();
Task CoTellNothingWon();

// What any draw brings besides its prizes: marks, and deliveries to wait for.
void TakeNews(const std::vector<Tarvex::Common::O::Item::CharaItemCommon>& received, int deliveries, bool hasStory,
              const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders);

// Chips to choose from.
TaskOf<Ref<Parameter::Scrach::PickupParameter>> CoFetchPickups(int32_t gachaNo);
TaskOf<Ref<Parameter::Scrach::PickupParameter>> CoResetPickups(int32_t gachaNo);  // the player chooses anew
TaskOf<Ref<Parameter::Scrach::PointGachaParameter>> CoFetchPointPrizes();
