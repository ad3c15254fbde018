// Small settings that outlive the program, by key. Written at once.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

class Preferences {
public:
    static std::string Text(std::string_view key);  // empty when missing
    static std::int32_t Integer(std::string_view key, std::int32_t missing = 0);
    static void SetText(std::string_view key, std::string_view value);
    static void SetInteger(std::string_view key, std::int32_t value);
    static void Remove(std::string_view key);
};

// For passwords. Nothing of them is written to the disk: they last until the machine is switched off, or, where the system
// keeps no keys, until the program ends.
class ProtectedStore {
public:
    static std::string Text(const std::string& key);  // empty when missing
    static void SetText(const std::string& key, std::string value);
    static void Clear();
};

}  // namespace engine
