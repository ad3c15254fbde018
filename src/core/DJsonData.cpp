/*
 * Wraps an engine JSON value and reads its members by key or by index. A none node throws on each
 * access through GetJsonDataObject, whereas an empty node merely has nothing in it. Getters by key
 * go through Read, which logs a wrong kind before the exception goes on; getters by index call the
 * same small readers without that log entry.
 */
#include "DJsonData.h"

#include "BLogger.h"
#include "engine/Life.h"
#include "engine/StackTrace.h"

using engine::Json;

namespace {

// Indexed by the enum's value, so the names must stand in the order of Json::Kind.
std::string_view TypeName(Json::Kind kind) {
    constexpr std::string_view kNames[] = {"null", "Boolean", "Int64", "Double", "String", "DJsonData", "DJsonData"};
    return kNames[static_cast<std::size_t>(kind)];
}

// Reads a member, and says in the log when it is of another kind.
template <class T> T Read(const Json& value, std::string_view key, Json::Kind wanted, T (*read)(const Json&)) {
    if (value.Is(Json::Kind::None)) return T{};
    try {
        return read(value);
    } catch (const engine::JsonKindError&) {
        BLogger::Error("Key:{0} cant caster type: {1} to type:{2} stack:{3}", key, TypeName(value.GetKind()), TypeName(wanted), engine::StackTrace());
        throw;
    }
}

std::string ReadText(const Json& value) { return value.AsText(); }
std::int64_t ReadInteger(const Json& value) { return value.AsInteger(); }
DJsonData ReadNode(const Json& value) {
    if (!value.Is(Json::Kind::Array)) value.AsObject();  // throws for a plain value
    return DJsonData(value);
}

}  // namespace

DJsonData::DJsonData(Json value) {
    if (value.Is(Json::Kind::Object) || value.Is(Json::Kind::Array)) m_data = std::move(value);
}

// The conditional yields m_data itself and no copy, so the reference lives as long as this node.
const Json& DJsonData::GetJsonDataObject() const { return m_isNone ? throw engine::NoneError("DJsonData") : m_data; }

std::vector<std::string> DJsonData::GetDictKeyList() const {
    std::vector<std::string> keys;
    if (IsTableType())
        for (const Json::Member& member : m_data.AsObject()) keys.push_back(member.first);
    return keys;
}

std::string DJsonData::GetStringDataByKey(std::string_view key) const { return Read<std::string>(GetJsonDataObject()[key], key, Json::Kind::Text, ReadText); }
std::int64_t DJsonData::GetInt64DataByKey(std::string_view key) const {
    return Read<std::int64_t>(GetJsonDataObject()[key], key, Json::Kind::Integer, ReadInteger);
}
DJsonData DJsonData::GetJsonDataByKey(std::string_view key) const {
    const Json& value = GetJsonDataObject()[key];
    // None is handled before Read, whose T{} would be an empty node that tests as true.
    return value.Is(Json::Kind::None) ? nullptr : Read<DJsonData>(value, key, Json::Kind::Object, ReadNode);
}

// A negative index becomes a huge unsigned one in this cast.
const Json& DJsonData::At(std::int32_t index) const { return GetJsonDataObject()[static_cast<std::size_t>(index)]; }

std::string DJsonData::GetStringDataByIndex(std::int32_t index) const { return At(index).Is(Json::Kind::None) ? "" : ReadText(At(index)); }
std::int64_t DJsonData::GetInt64DataByIndex(std::int32_t index) const { return At(index).Is(Json::Kind::None) ? 0 : ReadInteger(At(index)); }
DJsonData DJsonData::GetJsonDataByIndex(std::int32_t index) const { return At(index).Is(Json::Kind::None) ? nullptr : ReadNode(At(index)); }
