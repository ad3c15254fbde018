// A dictionary that remembers the order in which its keys were added.
#pragma once
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

template <class TKey, class TValue> class VyxDictionary {
public:
    std::int32_t Count() const { return static_cast<std::int32_t>(m_items.size()); }
    const TValue& GetValue(std::int32_t index) const { return m_items.at(static_cast<std::size_t>(index)).second; }

    bool ContainsKey(const TKey& key) const { return m_places.contains(key); }
    // None when missing; until the next change.
    const TValue* Find(const TKey& key) const {
        auto place = m_places.find(key);
        return place == m_places.end() ? nullptr : &m_items[place->second].second;
    }
    TValue* Find(const TKey& key) { return const_cast<TValue*>(std::as_const(*this).Find(key)); }
    bool TryGetValue(const TKey& key, TValue& value) const {
        const TValue* found = Find(key);
        if (found) value = *found;
        return found;
    }
    // Throws when missing.
    const TValue& operator[](const TKey& key) const { return m_items[m_places.at(key)].second; }

    // Throws when the key is there already.
    TValue& Add(const TKey& key, TValue item) {
        if (!m_places.emplace(key, m_items.size()).second) throw std::invalid_argument("the key is there already");
        return m_items.emplace_back(key, std::move(item)).second;
    }
    // A key that is there keeps its place.
    void Set(const TKey& key, TValue item) {
        if (TValue* value = Find(key)) *value = std::move(item);
        else Add(key, std::move(item));
    }
    bool Remove(const TKey& key) {
        auto place = m_places.find(key);
        if (place == m_places.end()) return false;
        std::size_t index = place->second;
        m_places.erase(place);
        m_items.erase(m_items.begin() + static_cast<std::ptrdiff_t>(index));
        for (std::size_t i = index; i < m_items.size(); ++i) m_places[m_items[i].first] = i;
        return true;
    }
    void Clear() {
        m_items.clear();
        m_places.clear();
    }

    // Pairs of key and value, in the order in which they were added.
    auto begin() const { return m_items.begin(); }
    auto end() const { return m_items.end(); }

private:
    std::vector<std::pair<TKey, TValue>> m_items;
    std::unordered_map<TKey, std::size_t> m_places;
};
