// One object or array of a JSON text. A missing value gives the default, one of another kind throws.
#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Json.h"

class DJsonData {
public:
    DJsonData() = default;                         // an empty node, to be filled
    DJsonData(std::nullptr_t) : m_isNone(true) {}  // none: using it throws
    explicit DJsonData(engine::Json value);        // what is neither object nor array gives an empty node
    explicit operator bool() const { return !m_isNone; }

    bool IsTableType() const { return GetJsonDataObject().Is(engine::Json::Kind::Object); }
    bool IsArrayType() const { return GetJsonDataObject().Is(engine::Json::Kind::Array); }
    std::int32_t ArrayCount() const { return IsArrayType() ? static_cast<std::int32_t>(m_data.Size()) : 0; }
    bool ContainsKey(std::string_view key) const { return GetJsonDataObject().Has(key); }
    std::vector<std::string> GetDictKeyList() const;
    const engine::Json& GetJsonDataObject() const;

    std::string GetStringDataByKey(std::string_view key) const;
    std::int64_t GetInt64DataByKey(std::string_view key) const;
    std::int32_t GetIntDataByKey(std::string_view key) const { return static_cast<std::int32_t>(GetInt64DataByKey(key)); }
    DJsonData GetJsonDataByKey(std::string_view key) const;

    std::string GetStringDataByIndex(std::int32_t index) const;
    std::int64_t GetInt64DataByIndex(std::int32_t index) const;
    std::int32_t GetIntDataByIndex(std::int32_t index) const { return static_cast<std::int32_t>(GetInt64DataByIndex(index)); }
    DJsonData GetJsonDataByIndex(std::int32_t index) const;

    void AddDictData(std::string_view key, std::string_view data) { m_data.Set(key, data); }
    void AddDictData(std::string_view key, std::integral auto data) { m_data.Set(key, data); }

private:
    const engine::Json& At(std::int32_t index) const;
    engine::Json m_data;
    bool m_isNone = false;
};
