/*
 * Turns a record in memory into one line of text by walking the field table of its type. Fields
 * and Value call each other, so a nested record is written in its place between braces. An empty
 * text stands for a zero or empty value at each level, and Fields leaves such a field out.
 */
#include "server/Describe.h"

#include <algorithm>
#include <cstring>

#include "engine/Format.h"

namespace server {
namespace {

using ProtoBase::Field, ProtoBase::Kind, ProtoBase::Record;
template <class T> T As(const char* at) {
    T value;
    std::memcpy(&value, at, sizeof value);
    return value;
}

std::string Value(const Field& field, const char* at, std::size_t longest);

std::string Fields(const Record& type, const char* record, std::size_t longest) {
    std::string text;
    for (const Field& field : type.fields) {
        // Tested before a field, not within it, so the text can run past the limit by the last
        // field.
        if (text.size() > longest) return text + " …";
        std::string value;
        if (field.capacity == 0) {
            value = Value(field, record + field.offset, longest);
        } else {
            std::size_t count = field.capacity;
            if (field.count >= 0) {
                const Field& counter = type.fields[field.count];
                // Starts at zero because the counter may be narrower than four bytes. The capacity
                // stays the upper bound: with room for 8 and a counter of 200, 8 elements are read
                // and not the memory behind them.
                std::uint32_t counted = 0;
                std::memcpy(&counted, record + counter.offset, std::min<std::size_t>(counter.size, sizeof counted));
                count = std::min<std::size_t>(count, counted);
            }
            for (std::size_t i = 0; i < count && value.size() < longest; ++i) {
                std::string element = Value(field, record + field.offset + i * field.size, longest);
                // A zero keeps its place in a list: 3, 0, 5 becomes [3, 0, 5].
                value += (i ? ", " : "") + (element.empty() ? "0" : element);
            }
            if (!value.empty()) value = "[" + value + "]";
        }
        if (value.empty()) continue;
        // Comes after the test for empty, so a secret that is not set stays out of the text. For a
        // list or nested record the mark replaces the whole of it.
        if (IsSecret(field.name)) value = "…";
        text += (text.empty() ? "" : " ") + std::string(field.name) + "=" + value;
    }
    return text;
}

std::string Number(auto value) { return value == 0 ? "" : engine::ToText(value); }

std::string Value(const Field& field, const char* at, std::size_t longest) {
    switch (field.kind) {
        case Kind::U8: return Number(As<std::uint8_t>(at));
        case Kind::U16: return Number(As<std::uint16_t>(at));
        case Kind::I16: return Number(As<std::int16_t>(at));
        case Kind::U32: return Number(As<std::uint32_t>(at));
        case Kind::I32: return Number(As<std::int32_t>(at));
        case Kind::U64: return Number(As<std::uint64_t>(at));
        case Kind::I64: return Number(As<std::int64_t>(at));
        case Kind::F32: return Number(As<float>(at));
        case Kind::Text: {
            // Line breaks and other control characters become blanks, so that the text stays on
            // one line. Taken as unsigned, the bytes of UTF-8 letters lie above the blank and are
            // kept.
            std::string text = *reinterpret_cast<const std::string*>(at);
            std::replace_if(
                text.begin(), text.end(), [](unsigned char c) { return c < ' '; }, ' ');
            return text.empty() ? "" : "\"" + text + "\"";
        }
        case Kind::Record: {
            std::string fields = field.record ? Fields(*field.record, at, longest) : "";
            return fields.empty() ? "" : "{" + fields + "}";
        }
    }
    return "";
}

}  // namespace

// Finds the words anywhere and in either case, so "Monkey" counts as secret, too.
bool IsSecret(std::string_view name) {
    std::string lower(name);
    std::transform(lower.begin(), lower.end(), lower.begin(), [](unsigned char c) { return std::tolower(c); });
    for (const char* word : {"key", "pass", "token", "secret"})
        if (lower.find(word) != lower.npos) return true;
    return false;
}

std::string Describe(const Record& type, const void* record, std::size_t longest) {
    std::string fields = Fields(type, static_cast<const char*>(record), longest);
    return type.name + (fields.empty() ? "" : " " + fields);
}

}  // namespace server
