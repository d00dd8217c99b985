#pragma once
#include <cstdint>
#include <string>
#include <vector>

// What the store has sold and the server hasn't credited yet. It outlives the program, and other accounts that are
// played on the device meanwhile.
namespace Receipts {
struct Receipt {
  std::string entry;   // as it is kept
  int64_t userNO = 0;  // the account that has paid
  std::string signedData, signature, purchaseToken;
};

// The store is about to be asked to sell a product to this account. It may wait for the money for days, while others
// play and buy here. A receipt belongs to the one who has asked for its product last. False when the device has no room
// for that.
bool SetBuyer(const std::string& product, int64_t userNO);
void RemoveBuyer(const std::string& product, int64_t userNO);  // he got nothing, but may wait for an earlier one
// Keeps a receipt as the store words it, once, however often the store tells of it. False when there is no room, or
// when nobody has asked on this device and nobody plays (0): the store tells of it again.
bool Keep(const std::string& text, int64_t currentUserNO);

// The account is about to become part of another one, or to be deleted. From then on the heir gets what was paid for
// it. 0: the account is still there.
constexpr int64_t WhoeverPlaysHere = -1;
void SetHeir(int64_t userNO, int64_t heir);
void RestoreHeir();  // the last one after all: the server has finished later what had failed

bool IsCredited(const std::string& text);  // it was kept, and the server has answered for it

std::vector<Receipt> Of(int64_t userNO);  // in the order in which they came
void Remove(const Receipt& receipt);
void SetAside(const Receipt& receipt);  // the server refuses it for good: the player's proof for the support
}  // namespace Receipts
