/*
 * Finds the balance behind a master number and reads, replaces or changes it. One table joins each
 * number to a getter, a setter and two limits; the amounts themselves stay in the account, the
 * player and the quest state. Get, Set and Add go through Find, and a number without an entry
 * yields no balance or false.
 */
#include "state/wallet.hpp"

#include <algorithm>
#include <limits>
#include <unordered_map>

#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"

namespace {
using Parameter::Account::AccountInfo;

// The functions capture nothing and look up their owner at each call, so the table can be built
// once and still reach an account that is replaced later.
struct Purse {
  int64_t max;      // that screens show
  int64_t largest;  // that can be kept
  int64_t (*get)();
  void (*set)(int64_t);
};

template <auto member>
Purse Account(int64_t max) {
  using Number = std::remove_reference_t<decltype(std::declval<AccountInfo&>().*member)>;
  // The field's type sets what can be kept: 2147483647 for a signed 32-bit field, INT64_MAX for an
  // unsigned 64-bit one. Comparing as unsigned keeps that second maximum from turning negative.
  return {max, static_cast<int64_t>(std::min<uint64_t>(std::numeric_limits<Number>::max(), INT64_MAX)),
          [] { return static_cast<int64_t>(Global::account->Account.get()->*member); },
          [](int64_t amount) { Global::account->Account.get()->*member = static_cast<Number>(amount); }};
}
template <auto member>
Purse Trigger() {
  return {INT32_MAX, INT32_MAX, [] { return int64_t{Global::quest.get()->*member}; },
          [](int64_t amount) { Global::quest.get()->*member = static_cast<int>(amount); }};
}

const std::unordered_map<int64_t, Purse>& Purses() {
  using Wallet::Charge;
  constexpr int64_t Unlimited = std::numeric_limits<int32_t>::max(), Billions = 999'999'999'999;
  static const Purse corran{Billions, INT64_MAX, [] { return static_cast<int64_t>(Global::player->Amass.Corran); },
                            [](int64_t amount) { Global::player->Amass.Corran = static_cast<uint64_t>(amount); }};
  // Two numbers may lead to one field, as for Corran, fun and plumkinCoin. A change under one of
  // them shows under the other.
  static const std::unordered_map<int64_t, Purse> purses{
      {static_cast<int64_t>(Definition::Item::KindID::Corran), corran},
      {0x1000000000000, Account<&AccountInfo::fun>(Unlimited)},  // as presents
      {0x2000000000000, corran},
      {Wallet::AC, Account<&AccountInfo::ac>(Unlimited)},
      {Charge(9), Account<&AccountInfo::bonusPoint>(std::numeric_limits<int64_t>::max())},
      {Charge(13), Account<&AccountInfo::OPRecoveryPoint>(999)},
      {Charge(14), Account<&AccountInfo::ActionRecoveryPoint>(999)},
      {Charge(15), Account<&AccountInfo::RizazOzev_veltrane>(999)},
      {Charge(17), Account<&AccountInfo::OP1ptRecoveryPoint>(9999)},
      {Charge(18), Account<&AccountInfo::MyShopTicket>(999)},
      {Charge(19), Trigger<&GlobalQuest::SPTriggerNum>()},
      {Charge(21), Trigger<&GlobalQuest::AbsoluteTriggerNum>()},
      {Charge(24), Account<&AccountInfo::LeisureCoin>(Billions)},
      {Charge(25), Account<&AccountInfo::SpecialPlayTicket>(999)},
      {Charge(26), Account<&AccountInfo::eternalJewel>(999'999)},
      {Charge(28), Account<&AccountInfo::gearmaidPoint>(99'999'999)},
      {Charge(31), Account<&AccountInfo::confirmScratchTicketRarity11>(Unlimited)},
      {Charge(32), Account<&AccountInfo::confirmScratchTicketRarity12>(Unlimited)},
      {Charge(33), Account<&AccountInfo::confirmScratchTicketRarity13>(Unlimited)},
      {Charge(34), Account<&AccountInfo::rareEnemyPoint>(99'999'999)},
      {Charge(35), Trigger<&GlobalQuest::UWTriggerNum>()},
      {Charge(98), Account<&AccountInfo::fun>(Unlimited)},
      {Charge(99), Account<&AccountInfo::plumkinCoin>(Unlimited)},
      {0x3000000000000, Account<&AccountInfo::plumkinCoin>(Unlimited)}};
  return purses;
}

const Purse* Find(int64_t masterNo) {
  auto found = Purses().find(masterNo);
  return found == Purses().end() ? nullptr : &found->second;
}
}  // namespace

std::optional<Wallet::Balance> Wallet::Get(int64_t masterNo) {
  const Purse* purse = Find(masterNo);
  if (!purse) return {};
  return Balance{purse->get(), purse->max};
}

bool Wallet::Set(int64_t masterNo, int64_t amount) {
  const Purse* purse = Find(masterNo);
  if (!purse || amount < 0) return false;
  // Cut to what the field can keep, not to the max for screens. A total above max is stored, and
  // Room then gives 0.
  purse->set(std::min(amount, purse->largest));
  return true;
}

bool Wallet::Add(int64_t masterNo, int64_t change) {
  const Purse* purse = Find(masterNo);
  if (!purse) return false;
  const int64_t held = purse->get();
  // Compares with the room left instead of adding first, which could overflow. Holding 2147483600
  // of 2147483647, a change of 100 exceeds the 47 left and gives the largest; holding 30, a change
  // of -50 gives 0.
  purse->set(change > purse->largest - held ? purse->largest : std::max<int64_t>(held + change, 0));
  return true;
}
