/*
 * Keeps store receipts in the device's preferences, as lists of text entries, until the server has
 * answered for them. SetBuyer notes who is about to buy; Keep looks for the latest note whose
 * product the receipt names, files the receipt under that account and drops the notes. DueTo then
 * hands out the entries for the current player, and Remove or SetAside ends each. Lists are read
 * anew for each operation and written back whole.
 */
#include "scenes/lobby/purchase/receipts.hpp"

#include <algorithm>
#include <optional>

#include "base/date_time.hpp"
#include "base/log.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/application.hpp"
#include "engine/url_unescape.hpp"
#include "framework/platform/binding.hpp"

using Receipts::Receipt;

namespace {
// These spellings are the keys under which devices hold their lists. With other ones, entries
// already kept would no longer be found.
constexpr const char *Ledger = "recipt", *Refused = "recipt_refused", *Buyers = "recipt_buyer",
                     *LastPlayer = "recipt_player";
constexpr const char* Separator = "@";

std::vector<std::string> Entries(const char* list) {
  const std::string text = Preferences::Text(list);
  return text.empty() ? std::vector<std::string>() : Split(text, Separator);
}

bool Save(const char* list, const std::vector<std::string>& entries) {
  if (!entries.empty()) return Preferences::Text(list, Join(entries, Separator));
  Preferences::Remove(list);
  return true;
}

// The account, something of the store's own, and three escaped texts. None for anything else.
std::optional<Receipt> Read(const std::string& entry) {
  const auto fields = Split(entry, ",");
  const auto userNO = TryParse<int64_t>(fields[0]);
  if (fields.size() < 5 || !userNO) return {};
  // Counted from the end, because the store's own field may contain commas: "7,a,b,D,S,T" still
  // gives D, S and T.
  const auto end = fields.end();
  return Receipt{entry, *userNO, UrlUnescape(end[-3]), UrlUnescape(end[-2]), UrlUnescape(end[-1])};
}

// The store's own field may hold the separator.
std::string EntryOf(int64_t userNO, const std::string& text) {
  return ToText(userNO) + "," + Replace(text, Separator, "%40");
}

// As the store's receipts name it.
std::string Quoted(const std::string& product) { return '"' + product + '"'; }
// The quotes keep a product gem from being found in a sale of gem_10.
std::string BuyerOf(const std::string& product, int64_t userNO) { return ToText(userNO) + "," + Quoted(product); }
std::string ProductOf(const std::string& buyer) { return buyer.substr(buyer.find(',') + 1); }  // quoted

// Readable entries are compared by purchase token, whatever account they are filed under. Others
// must match as whole texts.
bool Holds(const char* list, const std::string& entry) {
  const auto wanted = Read(entry);
  const auto entries = Entries(list);
  return std::any_of(entries.begin(), entries.end(), [&](auto& other) {
    const auto receipt = Read(other);
    return wanted && receipt ? receipt->purchaseToken == wanted->purchaseToken : other == entry;
  });
}

// For three days, after which no store waits for money any more.
bool HasPlayedAlone(int64_t userNO) {
  constexpr int64_t Enough = 3 * 86400;
  const int64_t now = DateTime::Now().ToUnixTime();
  const auto last = Split(Preferences::Text(LastPlayer), ",");
  const auto since = last[0] == ToText(userNO) ? TryParse<int64_t>(last.back()) : std::nullopt;
  // Another account or a clock set back starts the count anew. It measures time passed, not time
  // played: begun at 1000000, it is enough from 1259200 on.
  if (since && *since <= now) return now - *since >= Enough;
  Preferences::Text(LastPlayer, ToText(userNO) + "," + ToText(now));
  return false;
}
}  // namespace

bool Receipts::SetBuyer(const std::string& product, int64_t userNO) {
  auto buyers = Entries(Buyers);
  buyers.push_back(BuyerOf(product, userNO));
  return Save(Buyers, buyers);
}

void Receipts::RemoveBuyer(const std::string& product, int64_t userNO) {
  auto buyers = Entries(Buyers);
  const auto last = std::find(buyers.rbegin(), buyers.rend(), BuyerOf(product, userNO));
  if (last == buyers.rend()) return;
  // A reverse iterator's base is one place further on, hence the step before converting it.
  buyers.erase(std::next(last).base());  // an earlier visit of his may still wait for its money
  Save(Buyers, buyers);
}

bool Receipts::Keep(const std::string& text, int64_t currentUserNO) {
  auto buyers = Entries(Buyers);
  const std::string sale = UrlUnescape(text);
  const auto last =
      std::find_if(buyers.rbegin(), buyers.rend(), [&](auto& buyer) { return Contains(sale, ProductOf(buyer)); });
  const bool isOrdered = last != buyers.rend();
  const int64_t buyer = isOrdered ? TryParse<int64_t>(Split(*last, ",")[0]).value_or(0) : currentUserNO;
  if (buyer == 0) return false;
  const std::string entry = EntryOf(buyer, text);
  if (Holds(Ledger, entry)) return true;
  if (Holds(Refused, entry)) {
    Binding::FinishTransaction(Read(entry)->purchaseToken);  // it hasn't heard, and wouldn't sell the product again
    return true;
  }
  if (!Read(entry)) LogError("The store's receipt makes no sense. It is kept, but can't be credited.");
  auto entries = Entries(Ledger);
  entries.push_back(entry);
  // The notes are dropped only after the receipt is stored, so that a failed write leaves the
  // buyer known for the next try.
  if (!Save(Ledger, entries)) return false;
  if (!isOrdered) return true;
  // Nothing has come of what others had asked for: the store sells a product again only after its last sale has ended.
  std::erase_if(buyers, [product = ProductOf(*last)](auto& other) { return ProductOf(other) == product; });
  Save(Buyers, buyers);
  return true;
}

bool Receipts::IsCredited(const std::string& text) {
  // The account doesn't matter for a readable entry, so 0 will do.
  const std::string entry = EntryOf(0, text);
  return Read(entry) && !Holds(Ledger, entry) && !Holds(Refused, entry);
}

std::vector<Receipt> Receipts::DueTo(int64_t userNO) {
  const bool hasPlayedAlone = HasPlayedAlone(userNO);
  std::vector<Receipt> receipts;
  for (auto& entry : Entries(Ledger))
    if (auto receipt = Read(entry); receipt && (hasPlayedAlone || receipt->userNO == userNO))
      receipts.push_back(std::move(*receipt));
  return receipts;
}

void Receipts::Remove(const Receipt& receipt) {
  auto entries = Entries(Ledger);
  std::erase(entries, receipt.entry);
  Save(Ledger, entries);
}

void Receipts::SetAside(const Receipt& receipt) {
  auto refused = Entries(Refused);
  // Written here before it leaves the ledger: a stop in between leaves it in both lists, not in
  // neither. Keep recognises it here and finishes the sale with the store.
  refused.push_back(receipt.entry);
  Save(Refused, refused);
  Remove(receipt);
}
