// The rows of a table in groups of one key each, read when first used.
#pragma once
#include "resources/ResDataBase.h"

template <class TKey, class TValue> class ResDictionaryList : public ResDataBase<TValue> {
public:
    void Init(ConvertDictionaryKey<TKey, TValue> convKey) { m_convKey = std::move(convKey); }

    const VyxDictionary<TKey, TableList<TValue>>& Data() {
        this->CheckLoad();
        return m_data;
    }

protected:
    OptionalTableList<TValue> LoadFromFile(const std::string& fileName) override { return ResBinUtil::ReadResBinDict(m_data, m_convKey, fileName); }

private:
    ConvertDictionaryKey<TKey, TValue> m_convKey;
    VyxDictionary<TKey, TableList<TValue>> m_data;
};
