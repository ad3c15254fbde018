/*
 * Answers calls by name, as a phone's own layer would, from tables of functions. NativeClass finds
 * the player, whose currentActivity leads to an activity, that one's GetVyxLib to the bridge, and
 * its GetDeviceMgr to the device manager. The answers come from Phone, Paths, the packaged files,
 * the Loop and SDL's clipboard, or are fixed. The built-in tables are made once, at the first look
 * into Classes, and handed out again at each call.
 */
#include "Native.h"

#include <SDL_clipboard.h>

#include "Files.h"
#include "Loop.h"
#include "Paths.h"
#include "Phone.h"

namespace engine {
namespace {

// Looks at the first argument only; a missing one and one of another kind both throw.
std::string TextOf(const NativeArguments& arguments) {
    const std::string* text = arguments.empty() ? nullptr : std::get_if<std::string>(&arguments[0]);
    return text ? *text : throw NativeError("a text was expected");
}

NativeRef DeviceManager() {
    // The functions below hold this by reference and read it when called, so they tell its present
    // values, and the Phone must outlive them.
    Phone& phone = Phone::Instance();
    return std::make_shared<NativeTable>(std::map<std::string, NativeTable::Method, std::less<>>{
        {"GetStorageFreeSpaceSize", [&](auto&) { return phone.FreeStorage(); }},
        {"GetDeviceID", [&](auto&) { return phone.DeviceId(); }},
        {"GetGAID", [&](auto&) { return phone.DeviceId(); }},
        {"GetSystemVersion", [&](auto&) { return phone.system; }},
        {"GetSystemModel", [&](auto&) { return phone.model; }},
        {"GetMemoryInfo", [&](auto&) { return std::to_string(phone.memory) + " MB"; }},
        {"HasNotchInScreen", [&](auto&) { return phone.notch; }},
    });
}

NativeRef Bridge() {
    // A plain refusal, so that a caller asking for a bool gets one instead of a NativeError.
    auto no = [](auto&) { return false; };
    return std::make_shared<NativeTable>(std::map<std::string, NativeTable::Method, std::less<>>{
        {"GetDataDir", [](auto&) { return MakeFolder(Paths::Data()) ? NativeValue(Paths::Data()) : NativeValue(); }},
        {"LoadStreamAssetFile",
         [](auto& arguments) -> NativeValue {
             std::optional<std::string> bytes = ReadPackaged(TextOf(arguments));
             return bytes ? NativeValue(*std::move(bytes)) : NativeValue();
         }},
        {"RestartApp",
         [](auto& arguments) {
             // Milliseconds come in, seconds go on: 1500 gives 1.5. The first argument must be a
             // 32-bit integer.
             Loop::Instance().RestartAfter(std::get<std::int32_t>(arguments.at(0)) / 1000.0);
             return NativeValue();
         }},
        {"IsSDKVersion", [](auto&) { return Phone::Instance().storeBuild; }},
        {"GetBatteryLevel", [](auto&) { return Phone::Instance().battery; }},
        {"GetPackageID", [](auto&) { return 0; }},
        {"GetArchName", [](auto&) { return std::string(); }},  // every library fits
        {"SaveStringToClipboard", [](auto& arguments) { return SDL_SetClipboardText(TextOf(arguments).c_str()) == 0; }},
        {"addMedia", [](auto&) { return NativeValue(); }},
        {"ManualDownload", no},
        {"StartDownloadProg", no},
        {"InstallApk", no},
        {"GetDownloadStateData", [](auto&) { return NativeValue(); }},
        {"GetDeviceMgr", [manager = DeviceManager()](auto&) { return manager; }},
    });
}

NativeRef Player() {
    NativeRef activity = std::make_shared<NativeTable>(std::map<std::string, NativeTable::Method, std::less<>>{
        {"GetVyxLib", [bridge = Bridge()](auto&) { return bridge; }},
        {"getPackageName", [](auto&) { return std::string(); }},
    });
    return std::make_shared<NativeTable>(std::map<std::string, NativeTable::Method, std::less<>>{
        {"currentActivity", [activity](auto&) { return activity; }},
    });
}

std::map<std::string, NativeRef, std::less<>>& Classes() {
    static std::map<std::string, NativeRef, std::less<>> classes{{std::string(kPlayerClass), Player()}};
    return classes;
}

}  // namespace

NativeValue NativeTable::Call(std::string_view method, const NativeArguments& arguments) {
    auto found = m_methods.find(method);
    // Callers unsure of a method can ask Has first.
    if (found == m_methods.end()) throw NativeError("no method " + std::string(method));
    return found->second(arguments);
}

NativeRef NativeClass(std::string_view name) {
    auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : found->second;
}

// Replaces a class already there. A null object stays in the map under its name, and NativeClass
// then returns null just as for an unknown one.
void SetNativeClass(std::string name, NativeRef object) { Classes()[std::move(name)] = std::move(object); }

}  // namespace engine
