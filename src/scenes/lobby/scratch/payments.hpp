#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "scenes/lobby/scratch/scratch_draw.hpp"

struct ScratchCurrency;

// A way to pay for draws from a scratch. It is valued anew each time, as prices and balances are then.
struct ScratchPayment {
  Ref<ScratchDraw::Scratch> scratch;
  const ScratchCurrency* currency = nullptr;
  bool isMany = false;       // many draws at once
  int64_t rarityTicket = 0;  // a ticket for chips of one rarity, by its master number
  bool isFirstDraw = false;  // to which a beginner is led: it has one number, and he can't refuse to use what he got
  bool isRepeated = false;   // from the result

  int32_t Number() const;  // is sent to draw
  int Count() const;       // of draws
  int64_t Price() const;
  int64_t Held() const;       // of the currency
  bool IsCampaign() const;    // medals are given along
  bool HasExtraDraw() const;  // the last of eleven
  bool IsFirstOffer() const;  // it is made once
  bool IsAffordable() const { return Count() > 0 && Price() > 0 && Held() >= Price(); }
  bool IsOffered() const;  // premium currency can be bought, and points are counted later

  ScratchPayment Again() const;  // who can pay for no more than one of many gets that
  bool IsOfferedAgain() const;

  std::string_view Button() const;  // sends its name
  std::string_view Unit() const;    // of the price
  std::string HeldText() const;     // what the player has of the currency
};

// In the order of their buttons.
std::vector<ScratchPayment> PaymentsFor(const Ref<ScratchDraw::Scratch>& scratch, bool isFirstDraw);
ScratchPayment PaymentWithTicket(const Ref<ScratchDraw::Scratch>& scratch, int64_t rarityTicket);

// Room for the prizes, the price, the question and the draw. None when nothing was drawn, which the player knows.
TaskOf<Ref<ScratchDraw>> CoPay(ScratchPayment payment);

// One of those from which beginners draw first. Others may do so too.
bool IsForBeginners(const ScratchDraw::Scratch& scratch);
