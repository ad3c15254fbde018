// The rows of a table as a list, read when first used.
#pragma once
#include <algorithm>

#include "resources/ResDataBase.h"

template <class T> class ResList : public ResDataBase<T> {
public:
    using Comparer = std::function<bool(const T& a, const T& b)>;  // whether a stands before b

    // Without a comparer the rows keep the order of the file.
    void Init(Comparer comparer = nullptr) { m_comparer = std::move(comparer); }

protected:
    OptionalTableList<T> LoadFromFile(const std::string& fileName) override {
        OptionalTableList<T> rows = ResBinUtil::ReadResBin<T>(fileName);
        if (rows && m_comparer) std::ranges::stable_sort(*rows, [this](const auto& a, const auto& b) { return m_comparer(*a, *b); });
        return rows;
    }

private:
    Comparer m_comparer;
};
