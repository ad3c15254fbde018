// The rows of a table by their key, read when first used:
//
//     ResDictionary<std::uint64_t, ResDef::HeadConfig> m_heads;
//     m_heads.Init([](const ResDef::HeadConfig& row) { return ResBinUtil::Make64Key(row.HeadID, row.Sex); });
//     engine::Ref<const ResDef::HeadConfig> head = m_heads.Get(key);
#pragma once
#include "resources/ResDataBase.h"

template <class TKey, class TValue> class ResDictionary : public ResDataBase<TValue> {
public:
    using Row = engine::Ref<const TValue>;

    void Init(ConvertDictionaryKey<TKey, TValue> convKey) { m_convKey = std::move(convKey); }
    void Init(const std::string& fileName, ConvertDictionaryKey<TKey, TValue> convKey) {
        this->InitBase(fileName);
        Init(std::move(convKey));
    }

    const VyxDictionary<TKey, Row>& Data() {
        this->CheckLoad();
        return m_data;
    }
    // None when missing, which is logged unless somebody expects it.
    Row Get(const TKey& key, bool hideErrorLog = false) {
        const Row* row = Data().Find(key);
        if (!row && !hideErrorLog) DLogger::Error("get config ResDef.{0} failed, key: {1}!", TValue::kRecord.name, key);
        return row ? *row : nullptr;
    }
    bool TryGetValue(const TKey& key, Row& row, bool hideErrorLog = false) {
        row = Get(key, hideErrorLog);
        return static_cast<bool>(row);
    }
    // The next look reads the file again.
    void Clear() {
        m_data.Clear();
        this->ClearBase();
    }

protected:
    OptionalTableList<TValue> LoadFromFile(const std::string& fileName) override { return ResBinUtil::ReadResBinDict(m_data, m_convKey, fileName); }

private:
    ConvertDictionaryKey<TKey, TValue> m_convKey;
    VyxDictionary<TKey, Row> m_data;
};
