// What others send without end is kept up to a number.
#pragma once
#include <cstddef>

// Of a list the oldest go.
template <class List> void KeepLatest(List& list, std::size_t most) {
    if (list.size() > most) list.erase(list.begin(), list.end() - static_cast<std::ptrdiff_t>(most));
}

// Before `key` is added. For what is asked for anew whenever somebody looks at it: all may go.
template <class Map> void MakeRoom(Map& map, const typename Map::key_type& key, std::size_t most) {
    if (map.size() >= most && !map.contains(key)) map.clear();
}
