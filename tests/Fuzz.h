// Readers of outside bytes must survive whatever comes. A reader registers in a file "…Fuzz.cpp":
//
//     static const test::FuzzTarget registered{"packets", [](std::span<const std::uint8_t> bytes) { … }};
//
// `tools/fuzz packets` hunts for bytes that break it. They are kept in tests/fuzz/packets and run with every ./test.
#pragma once
#include <cstdint>
#include <map>
#include <span>
#include <string>

namespace test {

struct FuzzTarget {
    using Read = void (*)(std::span<const std::uint8_t> bytes);
    FuzzTarget(const std::string& name, Read read) { All()[name] = read; }
    static std::map<std::string, Read>& All() {
        static std::map<std::string, Read> all;
        return all;
    }
};

}  // namespace test
