// The phone's own layer: objects with methods, found by their class's name. What the phone's maker would add is absent
// here, so every caller has an answer for that.
//
//     if (NativeRef sdk = NativeClass("com.bramix.platform.PlatformInterface")) sdk->Tell("DealMessage", 18, report);
//
// Its answers that come later are text messages to a node's components (`World::SendMessage`).
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

class NativeObject;
using NativeRef = std::shared_ptr<NativeObject>;
using NativeValue = std::variant<std::monostate, std::int32_t, std::int64_t, float, bool, std::string, NativeRef>;
using NativeArguments = std::vector<NativeValue>;

// A method that is missing or failed, or an answer of another kind than the caller wants.
struct NativeError : std::runtime_error {
    using runtime_error::runtime_error;
};

class NativeObject {
public:
    virtual ~NativeObject() = default;
    // A field is a method of its name: no argument reads it, one writes.
    virtual NativeValue Call(std::string_view method, const NativeArguments& arguments) = 0;
    virtual bool Has(std::string_view method) const = 0;

    template <class... A> void Tell(std::string_view method, const A&... arguments) { Call(method, {Value(arguments)...}); }
    // A text or an object may be none.
    template <class T, class... A> T Ask(std::string_view method, const A&... arguments) {
        NativeValue answer = Call(method, {Value(arguments)...});
        if (T* value = std::get_if<T>(&answer)) return std::move(*value);
        if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, NativeRef>)
            if (std::holds_alternative<std::monostate>(answer)) return {};
        throw NativeError(std::string(method) + ": an answer of another kind");
    }

private:
    template <class T> static NativeValue Value(const T& argument) {
        if constexpr (std::is_convertible_v<const T&, std::string_view>) return std::string(argument);
        else return argument;
    }
};

// An object made of functions.
class NativeTable : public NativeObject {
public:
    using Method = std::function<NativeValue(const NativeArguments&)>;
    explicit NativeTable(std::map<std::string, Method, std::less<>> methods) : m_methods(std::move(methods)) {}
    NativeValue Call(std::string_view method, const NativeArguments& arguments) override;
    bool Has(std::string_view method) const override { return m_methods.contains(method); }

private:
    std::map<std::string, Method, std::less<>> m_methods;
};

// A class's static side, none when the phone has no such class.
NativeRef NativeClass(std::string_view name);
// None takes it away.
void SetNativeClass(std::string name, NativeRef object);

// What the phone answers by itself. Its static field "currentActivity" leads to everything else.
constexpr std::string_view kPlayerClass = "engine.Player";

}  // namespace engine
