// Values as bytes and back, little-endian. A type lists its fields once, as components do, and both ways follow it:
//
//     struct Key {
//         float time = 0, value = 0;
//         static void Fields(auto field) { field("time", &Key::time); field("value", &Key::value); }
//     };
#pragma once
#include <cstring>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "ComponentType.h"

namespace engine {

// A piece of a file in memory, which it keeps alive.
struct SharedBytes {
    std::shared_ptr<const std::string> file;
    std::string_view bytes;
    SharedBytes() = default;
    // Relies on `file` being declared before `bytes`: the view is taken of the new string, not of
    // the argument.
    explicit SharedBytes(std::string text) : file(std::make_shared<std::string>(std::move(text))), bytes(*file) {}
    // `bytes` must lie within `file`; otherwise holding the file does not keep them alive.
    SharedBytes(std::shared_ptr<const std::string> file, std::string_view bytes) : file(std::move(file)), bytes(bytes) {}
};

namespace detail {
template <class T> constexpr bool kIsVector = false;
template <class T> constexpr bool kIsVector<std::vector<T>> = true;
template <class T> constexpr bool kIsShared = false;
template <class T> constexpr bool kIsShared<std::shared_ptr<T>> = true;
template <class T> constexpr bool kIsOneReference = false;
template <class T> constexpr bool kIsOneReference<Ref<T>> = true;
// Types copied as they lie in memory, so a change to their members changes the format.
template <class T>
constexpr bool kIsFloats = std::is_same_v<T, Vec2> || std::is_same_v<T, Vec3> || std::is_same_v<T, Vec4> || std::is_same_v<T, Color> ||
                           std::is_same_v<T, Rect> || std::is_same_v<T, Quat>;
template <class T>
concept HasFields = requires { T::Fields([](std::string_view, auto) {}); };
// Depends on T, so the assertion that uses it fires only for a type that reaches that branch.
template <class T> constexpr bool kUnknown = false;
}  // namespace detail

class ByteWriter {
public:
    std::string bytes;
    // Without `things` every reference is written as none.
    explicit ByteWriter(const Things* things = nullptr) : m_things(things) {}

    void Raw(const void* from, std::size_t size) { bytes.append(static_cast<const char*>(from), size); }

    template <class T> ByteWriter& operator<<(const T& value) {
        using namespace detail;
        // Raw memory gives little-endian bytes only on a little-endian machine. The size of the
        // type is part of the format.
        if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T> || kIsFloats<T>) {
            Raw(&value, sizeof value);
        } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
            // The length comes first, in four bytes, without a closing zero: "Run" takes 4 + 3 = 7
            // bytes.
            std::string_view text = value;
            *this << static_cast<std::uint32_t>(text.size());
            Raw(text.data(), text.size());
        } else if constexpr (std::is_same_v<T, SharedBytes>) {
            *this << value.bytes;
        } else if constexpr (kIsVector<T>) {
            *this << static_cast<std::uint32_t>(value.size());
            for (const auto& one : value) *this << one;
        } else if constexpr (kIsOneReference<T>) {
            // Zero also stands for a thing that the table does not have, so the reader's list
            // needs a null pointer at place 0.
            std::uint32_t number = 0;
            if (m_things)
                if (auto found = m_things->find(value.Get()); found != m_things->end()) number = found->second;
            *this << number;
        } else if constexpr (kIsShared<T>) {  // assets and sprites: by name
            *this << (value ? std::string_view(value->name) : std::string_view());
        } else if constexpr (HasFields<T>) {
            // Names of fields are not written, so their order and types are the format: moving,
            // adding or removing one makes earlier bytes unreadable.
            T::Fields([&](std::string_view, auto member) { *this << value.*member; });
        } else {
            static_assert(kUnknown<T>, "give the type a list of its fields");
        }
        return *this;
    }

private:
    // Not owned; the table must outlive the writer.
    const Things* m_things;
};

// Never reads beyond the end, nor takes more memory than the bytes can fill: what is missing stays as it was, and
// `Failed` tells.
class ByteReader {
public:
    // Shared bytes are copied, unless the file is given.
    explicit ByteReader(std::string_view bytes, std::shared_ptr<const std::string> file = nullptr) : m_left(bytes), m_file(std::move(file)) {}
    // References point to `things`, by number.
    ByteReader(std::string_view bytes, std::span<Ending* const> things) : m_left(bytes), m_things(things) {}

    bool Failed() const { return m_failed; }
    // Dropping the rest makes each later read of one byte or more fail too, so callers may check
    // once at the end.
    void Fail() {
        m_failed = true;
        m_left = {};
    }
    std::size_t Left() const { return m_left.size(); }

    std::string_view Take(std::size_t size) {
        // With 3 bytes left, asking for 4 fails and also gives up those 3. Asking for 0 succeeds,
        // even after a failure.
        if (size > m_left.size()) return Fail(), std::string_view();
        std::string_view taken = m_left.substr(0, size);
        m_left.remove_prefix(size);
        return taken;
    }

    template <class T> ByteReader& operator>>(T& value) {
        using namespace detail;
        // Comes before the other numbers because a byte such as 2, copied straight into a bool,
        // would be undefined behaviour; here it becomes true.
        if constexpr (std::is_same_v<T, bool>) {
            value = Read<std::uint8_t>() != 0;
        } else if constexpr (std::is_enum_v<T>) {
            auto number = Read<std::underlying_type_t<T>>();
            // An enum with a list of names accepts just the numbers that have one: with four
            // names, 0 to 3. Others are taken as they come.
            if constexpr (requires { EnumNames(value); })
                if (number < 0 || static_cast<std::size_t>(number) >= std::size(EnumNames(value))) return Fail(), *this;
            value = static_cast<T>(number);
        } else if constexpr (std::is_arithmetic_v<T> || kIsFloats<T>) {
            std::string_view taken = Take(sizeof value);
            // Empty means that too little was left, and the value keeps what it had.
            if (!taken.empty()) std::memcpy(&value, taken.data(), sizeof value);
        } else if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view>) {
            // A text that is cut off becomes empty. A string_view points into the reader's input
            // and must not outlive it.
            value = Take(Read<std::uint32_t>());
        } else if constexpr (std::is_same_v<T, SharedBytes>) {
            std::string_view taken = Take(Read<std::uint32_t>());
            // With a file the result is a view that shares it; without one the bytes are copied
            // into a string of their own.
            value = m_file ? SharedBytes(m_file, taken) : SharedBytes(std::string(taken));
        } else if constexpr (kIsVector<T>) {
            value.clear();
            // Grows one element at a time instead of reserving by the count, which may be damaged:
            // a count of four billion with bytes for two numbers ends at the third, which stays in
            // the list with its default value.
            for (std::uint32_t count = Read<std::uint32_t>(); count > 0 && !m_failed; --count) *this >> value.emplace_back();
        } else if constexpr (kIsOneReference<T>) {
            auto number = Read<std::uint32_t>();
            // A number beyond the list gives none and does not fail the reader, nor does a thing
            // of another type below.
            Ending* thing = number < m_things.size() ? m_things[number] : nullptr;
            // A plain `Ending` needs no cast; for other types the cast checks what the thing
            // really is.
            if constexpr (std::is_same_v<T, Ref<Ending>>) value = thing;
            else value = dynamic_cast<std::remove_pointer_t<decltype(value.Get())>*>(thing);
        } else if constexpr (kIsShared<T>) {
            // Only the name is in the bytes. The overload of `ReadValue` for the pointer's type
            // looks it up, so whatever serves such names must be set before reading.
            ReadValue(Read<std::string_view>(), value);  // a missing one stays none
        } else if constexpr (HasFields<T>) {
            // Follows the same list as the writer, which keeps both ways in step. After a failure
            // the remaining fields are still visited, but find nothing.
            T::Fields([&](std::string_view, auto member) { *this >> value.*member; });
        } else {
            static_assert(kUnknown<T>, "give the type a list of its fields");
        }
        return *this;
    }
    template <class T> T Read() {
        // Starts from zero, so a length or count that cannot be read counts as 0 and the loops
        // that use it do not begin.
        T value{};
        *this >> value;
        return value;
    }

private:
    // What is still unread; it shrinks from the front.
    std::string_view m_left;
    std::shared_ptr<const std::string> m_file;
    // Not owned: both the list and its things must last while references are being read.
    std::span<Ending* const> m_things;
    bool m_failed = false;
};

}  // namespace engine
