// The rows of a table in the order of its file; none when there is no such table. Whoever holds a row may keep it: rows
// stay as long as the program runs.
#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "engine/Life.h"

template <class T> using TableList = std::vector<engine::Ref<const T>>;
template <class T> using OptionalTableList = std::optional<TableList<T>>;
using OptionalTableRows = std::optional<std::vector<std::shared_ptr<void>>>;

template <class T> OptionalTableList<T> AsTableList(OptionalTableRows rows) {
    static std::vector<OptionalTableRows> kept;  // tables are read once or twice in a run
    if (!rows) return std::nullopt;
    TableList<T> list;
    for (const std::shared_ptr<void>& row : *rows) list.push_back(static_cast<const T*>(row.get()));
    kept.push_back(std::move(rows));
    return list;
}
