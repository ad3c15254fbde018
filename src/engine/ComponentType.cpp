/*
 * Turns the texts of templates into values, and names and paths into the types, nodes and
 * components they stand for. The number, vector and colour overloads of ReadValue refuse a text
 * with something left over, and their bool result alone tells whether a value may be used. Types
 * sit in one map that RegisterComponent fills and Find searches. FindComponent goes through
 * FindNode and leaves the choice of class to its caller's test.
 */
#include "ComponentType.h"

#include <charconv>

#include "Node.h"

namespace engine {
namespace {

// from_chars skips no blanks. Because of the end check "12px" fails, yet 12 already stands in
// `value` by then.
template <class T> bool ReadNumber(std::string_view text, T& value) {
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size();
}

// Numbers separated by blanks, exactly as many as `values`.
bool ReadNumbers(std::string_view text, std::initializer_list<float*> values) {
    // The clamps keep remove_prefix in range when no blank or digit is left. "1 2" read into three
    // floats sets two of them, then fails on an empty third part.
    for (float* value : values) {
        text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
        std::size_t end = std::min(text.find(' '), text.size());
        if (!ReadNumber(text.substr(0, end), *value)) return false;
        text.remove_prefix(end);
    }
    return text.find_first_not_of(' ') == text.npos;
}

}  // namespace

std::map<std::string_view, const ComponentType*>& ComponentType::All() {
    // Made on first use, since registrations in other source files run during static
    // initialization, whose order between files is not fixed.
    static auto* all = new std::map<std::string_view, const ComponentType*>;
    return *all;
}

const ComponentType* ComponentType::Find(std::string_view name) {
    auto found = All().find(name);
    return found == All().end() ? nullptr : found->second;
}

bool ReadValue(std::string_view text, bool& value) {
    value = text == "true" || text == "1";
    return value || text == "false" || text == "0";
}
bool ReadValue(std::string_view text, std::int32_t& value) { return ReadNumber(text, value); }
bool ReadValue(std::string_view text, std::uint32_t& value) { return ReadNumber(text, value); }
bool ReadValue(std::string_view text, float& value) { return ReadNumber(text, value); }
bool ReadValue(std::string_view text, std::string& value) { return value = text, true; }
bool ReadValue(std::string_view text, Vec2& v) { return ReadNumbers(text, {&v.x, &v.y}); }
bool ReadValue(std::string_view text, Vec3& v) { return ReadNumbers(text, {&v.x, &v.y, &v.z}); }
bool ReadValue(std::string_view text, Vec4& v) { return ReadNumbers(text, {&v.x, &v.y, &v.z, &v.w}); }

bool ReadValue(std::string_view text, Color& color) {
    std::uint32_t bits = 0;
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // Without alpha the colour is opaque: "#FF8000" becomes 0xFF8000FF, so red is 1, green 128 /
    // 255, blue 0 and alpha 1.
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    auto part = [&](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    color = {part(24), part(16), part(8), part(0)};
    return true;
}

Node* FindNode(Node& root, std::string_view path) { return path.empty() ? &root : root.Find(path).Get(); }

// The first component that passes `fits` wins, in the node's own order. The node keeps ownership
// of what is returned.
Component* FindComponent(Node& root, std::string_view path, bool (*fits)(Component&)) {
    if (Node* node = FindNode(root, path))
        for (const auto& component : node->Components())
            if (fits(*component)) return component.get();
    return nullptr;
}

}  // namespace engine
