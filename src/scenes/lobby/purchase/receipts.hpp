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
bool IsCredited(const std::string& text);  // it was kept, and the server has answered for it

// To be credited now that this account plays, in the order in which they came. Whoever has been the only one here for
// three days gets what others have paid as well: their accounts were linked, deleted or taken to another device, and
// the store doesn't sell a product again before its last sale was credited.
std::vector<Receipt> DueTo(int64_t userNO);
void Remove(const Receipt& receipt);
void SetAside(const Receipt& receipt);  // the server refuses it for good: the player's proof for the support
}  // namespace Receipts
