// What the program knows of a component's class: its name, its designer fields, which callbacks it has.
//
//     class UIBreathingLight : public engine::Component {
//     public:
//         float m_startAlpha = 0.5f;
//         engine::Ref<VyxText> m_vyxText;
//         static void Fields(auto field) {
//             field("m_startAlpha", &UIBreathingLight::m_startAlpha);
//             field("m_vyxText", &UIBreathingLight::m_vyxText);
//         }
//     };
//     static const engine::RegisterComponent<UIBreathingLight> registered;   // in its .cpp file
//
// A derived class first calls its base's Fields.
#pragma once
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "Life.h"
#include "Math.h"

namespace engine {

class Component;
class Node;

// The originals and copies of one copied subtree: references inside it point to the copies.
using Copies = std::map<const Ending*, Ending*>;

// Text to value, for templates. False: the text does not fit.
bool ReadValue(std::string_view text, bool& value);
bool ReadValue(std::string_view text, std::int32_t& value);
bool ReadValue(std::string_view text, std::uint32_t& value);
bool ReadValue(std::string_view text, float& value);
bool ReadValue(std::string_view text, std::string& value);
bool ReadValue(std::string_view text, Vec2& value);
bool ReadValue(std::string_view text, Vec3& value);
bool ReadValue(std::string_view text, Vec4& value);
bool ReadValue(std::string_view text, Color& value);  // #RRGGBB or #RRGGBBAA
template <class T>
    requires std::is_enum_v<T>
bool ReadValue(std::string_view text, T& value) {  // names by ADL: `EnumNames(T)` gives them in the order of the values
    auto names = EnumNames(T{});
    for (std::size_t i = 0; i < std::size(names); ++i)
        if (names[i] == text) return value = static_cast<T>(i), true;
    return false;
}

// The node or component at a path below `root`; none when missing.
Node* FindNode(Node& root, std::string_view path);
Component* FindComponent(Node& root, std::string_view path, bool (*fits)(Component&));

template <class T> bool ReadField(Node& root, std::string_view text, T& value) {
    (void)root;
    return ReadValue(text, value);
}
template <class T> bool ReadField(Node& root, std::string_view text, Ref<T>& value) {
    if constexpr (std::is_same_v<T, Node>) value = FindNode(root, text);
    else value = dynamic_cast<T*>(FindComponent(root, text, [](Component& c) { return dynamic_cast<T*>(&c) != nullptr; }));
    return static_cast<bool>(value);
}
template <class T> bool ReadField(Node& root, std::string_view text, std::vector<T>& values) {  // parts separated by "|"
    values.clear();
    bool fits = true;
    while (!text.empty()) {
        std::size_t end = text.find('|');
        fits &= ReadField(root, text.substr(0, end), values.emplace_back());
        text = end == text.npos ? "" : text.substr(end + 1);
    }
    return fits;
}

template <class T> void CopyField(const T& from, T& to, const Copies&) { to = from; }
template <class T> void CopyField(const Ref<T>& from, Ref<T>& to, const Copies& copies) {
    auto copy = copies.find(from.Get());
    to = copy == copies.end() ? from : Ref<T>(dynamic_cast<T*>(copy->second));
}
template <class T> void CopyField(const std::vector<T>& from, std::vector<T>& to, const Copies& copies) {
    to.resize(from.size());
    for (std::size_t i = 0; i < from.size(); ++i) CopyField(from[i], to[i], copies);
}

template <class T> constexpr bool kIsReference = false;
template <class T> constexpr bool kIsReference<Ref<T>> = true;
template <class T> constexpr bool kIsReference<std::vector<Ref<T>>> = true;

// Numbers of the things in a template that references point to.
using Things = std::unordered_map<const Ending*, std::uint32_t>;

struct ComponentType {
    std::string_view name;
    int order;  // smaller ones run first
    bool updates, lateUpdates, draws;
    Component* (*make)();  // none for a class that templates cannot make
    // False: no such field, or a text that does not fit. References are set when the whole template stands.
    bool (*set)(Component& component, std::string_view field, std::string_view text, Node& root);
    void (*copy)(const Component& from, Component& to, const Copies& copies);
    // The values as packed templates hold them, in the order of `packed`. Without a value a field stays as it is.
    std::vector<std::string> (*write)(const Component& component, const Things& things);
    void (*read)(Component& component, std::span<const std::string_view> values, std::span<Ending* const> things);
    std::vector<std::string_view> fields, references;
    std::vector<std::string> packed;  // fields with their types, "m_startAlpha float"

    template <class T> static const ComponentType& Of();

    // By class name, among the registered; null when unknown.
    static const ComponentType* Find(std::string_view name);
    static std::map<std::string_view, const ComponentType*>& All();
};

template <class T> struct RegisterComponent {
    RegisterComponent() { ComponentType::All()[ClassName<T>()] = &ComponentType::Of<T>(); }
};

}  // namespace engine
