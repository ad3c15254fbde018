#include "Json.h"

#include <nlohmann/json.hpp>
#include <unordered_map>

#include "Format.h"
#include "Log.h"

namespace engine {
namespace {

constexpr std::size_t kDeepest = 64;

// Takes the parser's events; the library's own tree is never built.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    Json root;
    std::string error;

    bool null() override { return Put(nullptr); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(std::int64_t value) override { return Put(value); }
    bool number_unsigned(std::uint64_t value) override { return value > INT64_MAX ? Put(static_cast<double>(value)) : Put(static_cast<std::int64_t>(value)); }
    bool number_float(double value, const std::string&) override { return Put(value); }
    bool string(std::string& value) override { return Put(std::move(value)); }
    bool binary(nlohmann::json::binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(Json::Members()); }
    bool start_array(std::size_t) override { return Open(Json::Items()); }
    bool key(std::string& value) override { return m_open.back().key = std::move(value), true; }
    bool end_array() override { return Close(std::move(m_open.back().items)); }
    bool end_object() override {
        // A repeated key takes the later value and the earlier place.
        std::unordered_map<std::string, std::size_t> places;
        Json::Members members;
        for (auto& [name, value] : m_open.back().members) {
            auto [place, isNew] = places.try_emplace(name, members.size());
            if (isNew) members.emplace_back(std::move(name), std::move(value));
            else members[place->second].second = std::move(value);
        }
        return Close(std::move(members));
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& e) override {
        error = e.what();
        error = error.substr(0, error.find("; last read"));  // errors are logged, the text may hold secrets
        error.erase(0, error.find("] ") + 2);
        return false;
    }

private:
    struct Level {
        bool isObject;
        std::string key;
        Json::Items items;
        Json::Members members;
    };

    bool Put(Json value) {
        if (m_open.empty()) root = std::move(value);
        else if (Level& level = m_open.back(); level.isObject) level.members.emplace_back(std::move(level.key), std::move(value));
        else level.items.push_back(std::move(value));
        return true;
    }
    template <class T> bool Open(T) {
        if (m_open.size() == kDeepest) return error = "nested too deep", false;
        m_open.push_back({std::is_same_v<T, Json::Members>, {}, {}, {}});
        return true;
    }
    template <class T> bool Close(T parts) {
        m_open.pop_back();
        return Put(std::move(parts));
    }
    std::vector<Level> m_open;
};

const Json kNone;

}  // namespace

std::optional<Json> Json::Parse(std::string_view text, std::string* error) {
    Builder builder;
    if (nlohmann::json::sax_parse(text, &builder)) return std::move(builder.root);
    if (error) *error = builder.error;
    return std::nullopt;
}

std::string Json::Write() const {
    using Library = nlohmann::ordered_json;
    auto scalar = [](const Library& value) { return value.dump(-1, ' ', false, Library::error_handler_t::replace); };
    std::string text;
    switch (GetKind()) {
        case Kind::None: return "null";
        case Kind::Bool: return AsBool() ? "true" : "false";
        case Kind::Integer: return std::to_string(AsInteger());
        case Kind::Decimal: return scalar(AsDecimal());
        case Kind::Text: return scalar(AsText());
        case Kind::Array:
            for (const Json& item : AsArray()) text += (text.empty() ? "" : ",") + item.Write();
            return "[" + text + "]";
        case Kind::Object:
            for (const auto& [key, value] : AsObject()) text += (text.empty() ? "" : ",") + scalar(key) + ":" + value.Write();
            return "{" + text + "}";
    }
    return text;
}

void Json::WrongKind(Kind wanted) const { throw JsonKindError(Format("JSON holds {0} where {1} is wanted", GetKind(), wanted)); }

const Json* Json::Find(std::string_view key) const {
    if (const Members* members = std::get_if<Members>(&m_value))
        for (const Member& member : *members)
            if (member.first == key) return &member.second;
    return nullptr;
}

const Json& Json::operator[](std::string_view key) const {
    const Json* found = Find(key);
    return found ? *found : kNone;
}

const Json& Json::operator[](std::size_t index) const {
    const Items* items = std::get_if<Items>(&m_value);
    return items && index < items->size() ? (*items)[index] : kNone;
}

std::size_t Json::Size() const { return Is(Kind::Array) ? AsArray().size() : Is(Kind::Object) ? AsObject().size() : 0; }

const Json* Json::Typed(std::string_view key, Kind kind) const {
    const Json* found = Find(key);
    if (!found || found->Is(Kind::None)) return nullptr;
    if (found->Is(kind)) return found;
    LogWarning(Format("JSON key \"{0}\" holds {1} where {2} is wanted", key, found->GetKind(), kind));
    return nullptr;
}

std::int64_t Json::Integer(std::string_view key, std::int64_t missing) const {
    const Json* member = Typed(key, Kind::Integer);
    return member ? member->AsInteger() : missing;
}
std::string Json::Text(std::string_view key, std::string_view missing) const {
    const Json* member = Typed(key, Kind::Text);
    return member ? member->AsText() : std::string(missing);
}

void Json::Set(std::string_view key, Json value) {
    if (Is(Kind::None)) m_value = Members();
    if (const Json* known = Find(key)) const_cast<Json&>(*known) = std::move(value);
    else const_cast<Members&>(AsObject()).emplace_back(key, std::move(value));
}

void Json::Add(Json value) {
    if (Is(Kind::None)) m_value = Items();
    const_cast<Items&>(AsArray()).push_back(std::move(value));
}

}  // namespace engine
