// Stands in for a class of the phone's layer: keeps every call and gives the answers it was told.
//
//     auto sdk = test::InstallRecorder("com.bramix.platform.PlatformInterface");
//     sdk->answers["doSdkLogin"] = 1;
//     ...
//     EXPECT_THAT(sdk->calls, ElementsAre("doSdkLogin()", "DealMessage(int 18, text {})"));
#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/Format.h"
#include "engine/Native.h"

namespace test {

struct NativeRecorder : engine::NativeObject {
    std::vector<std::string> calls;
    std::vector<engine::NativeRef> objects;                           // those handed over as arguments
    std::map<std::string, engine::NativeValue, std::less<>> answers;  // a method without one answers nothing
    std::map<std::string, std::string, std::less<>> failures;         // methods that fail, with their message

    bool Has(std::string_view method) const override { return !failures.contains(method); }
    engine::NativeValue Call(std::string_view method, const engine::NativeArguments& arguments) override {
        static constexpr const char* kKinds[] = {"none", "int ", "long ", "float ", "bool ", "text ", "object"};
        std::string call = std::string(method) + "(";
        for (const engine::NativeValue& argument : arguments) {
            if (&argument != &arguments.front()) call += ", ";
            call += kKinds[argument.index()];
            if (const engine::NativeRef* object = std::get_if<engine::NativeRef>(&argument)) objects.push_back(*object);
            std::visit(
                [&](const auto& value) {
                    if constexpr (requires { engine::ToText(value); }) call += engine::ToText(value);
                },
                argument);
        }
        calls.push_back(call + ")");
        if (auto failure = failures.find(method); failure != failures.end()) throw engine::NativeError(failure->second);
        auto answer = answers.find(method);
        return answer == answers.end() ? engine::NativeValue() : answer->second;
    }
};

inline std::shared_ptr<NativeRecorder> InstallRecorder(std::string className) {
    auto recorder = std::make_shared<NativeRecorder>();
    engine::SetNativeClass(std::move(className), recorder);
    return recorder;
}

}  // namespace test
