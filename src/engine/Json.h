// JSON as a value: keys in their order, whole numbers apart from decimals.
//
//     auto answer = Json::Parse(text, &error);
//     std::string url = answer->Text("url", "");          // a missing key gives the default, and so does
//     int area = answer->Integer("area");                 // a value of another kind, with a line in the log
//     Json order; order.Set("id", 7); order.Set("name", "x"); order.Write();
#pragma once
#include <array>
#include <concepts>
#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

struct JsonKindError : std::runtime_error {
    using runtime_error::runtime_error;
};

class Json {
public:
    enum class Kind { None, Bool, Integer, Decimal, Text, Array, Object };
    friend constexpr std::array<std::string_view, 7> EnumNames(Kind) { return {"none", "bool", "integer", "decimal", "text", "array", "object"}; }
    using Member = std::pair<std::string, Json>;
    using Items = std::vector<Json>;
    using Members = std::vector<Member>;

    Json(std::nullptr_t = nullptr) {}
    Json(bool value) : m_value(value) {}
    template <std::integral T>
        requires(!std::same_as<T, bool>)
    Json(T value) : m_value(static_cast<std::int64_t>(value)) {}
    Json(double value) : m_value(value) {}
    Json(std::string value) : m_value(std::move(value)) {}
    Json(std::string_view value) : m_value(std::string(value)) {}
    Json(const char* value) : m_value(std::string(value)) {}
    Json(Items items) : m_value(std::move(items)) {}
    Json(Members members) : m_value(std::move(members)) {}

    // None for malformed text and for what is nested deeper than 64.
    static std::optional<Json> Parse(std::string_view text, std::string* error = nullptr);
    std::string Write() const;

    Kind GetKind() const { return static_cast<Kind>(m_value.index()); }
    bool Is(Kind kind) const { return GetKind() == kind; }

    // The value itself. Another kind throws JsonKindError; a decimal may be read from an integer.
    bool AsBool() const { return As<bool>(Kind::Bool); }
    std::int64_t AsInteger() const { return As<std::int64_t>(Kind::Integer); }
    double AsDecimal() const { return Is(Kind::Integer) ? static_cast<double>(AsInteger()) : As<double>(Kind::Decimal); }
    const std::string& AsText() const { return As<std::string>(Kind::Text); }
    const Items& AsArray() const { return As<Items>(Kind::Array); }
    const Members& AsObject() const { return As<Members>(Kind::Object); }

    // Parts of an array or an object; none when missing, or when this is something else.
    const Json& operator[](std::string_view key) const;
    const Json& operator[](std::size_t index) const;
    bool Has(std::string_view key) const { return Find(key) != nullptr; }
    std::size_t Size() const;  // 0 for what has no parts

    // A member with its default, which also stands for null.
    std::int64_t Integer(std::string_view key, std::int64_t missing = 0) const;
    std::string Text(std::string_view key, std::string_view missing = {}) const;

    // Makes none an object or an array. An existing key keeps its place.
    void Set(std::string_view key, Json value);
    void Add(Json value);

    friend bool operator==(const Json&, const Json&) = default;

private:
    const Json* Find(std::string_view key) const;
    const Json* Typed(std::string_view key, Kind kind) const;
    [[noreturn]] void WrongKind(Kind wanted) const;
    template <class T> const T& As(Kind kind) const {
        if (const T* value = std::get_if<T>(&m_value)) return *value;
        WrongKind(kind);
    }
    std::variant<std::monostate, bool, std::int64_t, double, std::string, Items, Members> m_value;
};

}  // namespace engine
