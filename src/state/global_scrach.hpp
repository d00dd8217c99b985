#pragma once
#include "model/scratch.hpp"

// The scratches, and of which sort each is.
class GlobalScrach {
 public:
  using List = Parameter::Scrach::ScrachList;
  using Type = Tarvex::Common::O::Response::eGachaType;

  std::vector<Ref<List>> ScrachList;
  std::vector<Tarvex::Common::O::Response::Bunner> banner;
  Tarvex::Common::O::Response::ePointGachaGrade gpGachaPopup{};
  int64_t firstDrawPrice = 0;  // in medals, for beginners; 0 as long as it isn't known

  // For the premium currency
  static bool IsACScratch(const List& scratch) { return IsPremium(scratch, 0); }
  static bool IsACGoldScratch(const List& scratch) { return IsPremium(scratch, 1); }
  // For the game's own currencies
  static bool IsVeltraneFunScratch(const List& scratch) { return IsOwn(scratch, Type::GACHA_TYPE_FUN); }
  static bool IsVeltraneSpecialScratch(const List& scratch) { return IsOwn(scratch, Type::GACHA_TYPE_SPECIAL); }
  static bool IsVeltraneCollaborationScratch(const List& scratch) {
    return IsOwn(scratch, Type::GACHA_TYPE_COLLABORATION);
  }
  static bool IsVeltraneCosutumeScratch(const List& scratch) { return IsOwn(scratch, Type::GACHA_TYPE_COSTUME); }
  static bool IsVeltraneTicketScratch(const List& scratch) {
    return scratch.gachaFlag == 0 && (scratch.needVeltraneTicketNum != 0 || scratch.needVeltraneTicket11Num != 0);
  }
  static bool IsVeltraneScratch(const List& scratch) {  // for medals
    return scratch.gachaFlag == 0 && (scratch.needPlumkinMedalNum != 0 || scratch.needPlumkinMedal11Num != 0);
  }
  static bool IsVeltraneTutorialScratch(const List& scratch);
  // For any
  static bool IsPickupScratch(const List& scratch) { return Type{scratch.gachaType} == Type::GACHA_TYPE_PICKUPFIX; }
  static bool IsPointScratch(const List& scratch) { return Type{scratch.gachaType} == Type::GACHA_TYPE_GACHA_POINT; }

  bool HasPickupScratch() const;  // among those on offer

  static int GetPickupCount(const List& scratch);  // draws until the next one; 0 when there is none

 private:
  static bool IsOwn(const List& scratch, Type type) {
    return scratch.gachaFlag == 0 && Type{scratch.gachaType} == type;
  }
  static bool IsPremium(const List& scratch, int ticketType) {
    return (scratch.gachaFlag == 5 && scratch.ticketType == 255) ||
           (scratch.gachaFlag == 1 && scratch.ticketType == ticketType);
  }
};
