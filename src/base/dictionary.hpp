/*
 * Keeps the entries in a list, which holds their order, beside a hash index from each key to its
 * place in that list. Lookups go through the index, walks through the list. List iterators stay
 * valid while other entries come and go, so the index needs no repair, but each change must touch
 * both containers.
 */
#pragma once
#include <list>
#include <stdexcept>
#include <unordered_map>
#include <utility>

// A map that is walked in the order in which its keys were added.
template <class K, class V>
class Dictionary {
 public:
  using value_type = std::pair<const K, V>;
  using iterator = typename std::list<value_type>::iterator;
  using const_iterator = typename std::list<value_type>::const_iterator;

  Dictionary() = default;
  Dictionary(std::initializer_list<value_type> entries) {
    for (auto& [key, value] : entries) Add(key, value);
  }
  // A copied index would hold iterators into the other list, so the entries are added anew.
  Dictionary(const Dictionary& other) {
    for (auto& [key, value] : other) Add(key, value);
  }
  Dictionary(Dictionary&&) = default;
  // The argument is already a copy or a moved value. Swapping lists keeps their iterators valid,
  // so each index still fits its list.
  Dictionary& operator=(Dictionary other) {
    entries_.swap(other.entries_);
    index_.swap(other.index_);
    return *this;
  }

  // Throws when the key is already there.
  V& Add(K key, V value) {
    if (index_.contains(key)) throw std::invalid_argument("Dictionary: the key is already there");
    entries_.emplace_back(std::move(key), std::move(value));
    // The key was moved into the list, so it is read back from there.
    index_.emplace(entries_.back().first, std::prev(entries_.end()));
    return entries_.back().second;
  }
  // Throws when the key is missing.
  V& at(const K& key) { return index_.at(key)->second; }
  const V& at(const K& key) const { return index_.at(key)->second; }
  // None when the key is missing.
  V* Find(const K& key) {
    auto found = index_.find(key);
    return found == index_.end() ? nullptr : &found->second->second;
  }
  const V* Find(const K& key) const { return const_cast<Dictionary*>(this)->Find(key); }
  bool contains(const K& key) const { return index_.contains(key); }
  // Adds a default value when the key is missing.
  V& operator[](const K& key) {
    if (V* value = Find(key)) return *value;
    return Add(key, V());
  }
  bool Remove(const K& key) {
    auto found = index_.find(key);
    if (found == index_.end()) return false;
    // The list entry goes first, because its iterator is stored in the index entry.
    entries_.erase(found->second);
    index_.erase(found);
    return true;
  }
  void clear() {
    index_.clear();
    entries_.clear();
  }
  std::size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }

  auto begin() { return entries_.begin(); }
  auto end() { return entries_.end(); }
  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }

 private:
  std::list<value_type> entries_;
  std::unordered_map<K, iterator> index_;
};
