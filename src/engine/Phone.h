// What the phone knows of itself: set on the command line, and by tests.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class Platform { Android, Ios, Pc, Editor };
constexpr std::array<std::string_view, 4> EnumNames(Platform) { return {"Android", "Ios", "Pc", "Editor"}; }

enum class NetworkKind { None, Carrier, Local };
constexpr std::array<std::string_view, 3> EnumNames(NetworkKind) { return {"None", "Carrier", "Local"}; }

enum class Language { Chinese, ChineseSimplified, ChineseTraditional, Korean, Japanese, Indonesian, Thai, Russian, Vietnamese, English, Other };
constexpr std::array<std::string_view, 11> EnumNames(Language) {
    return {"Chinese", "ChineseSimplified", "ChineseTraditional", "Korean", "Japanese", "Indonesian", "Thai", "Russian", "Vietnamese", "English", "Other"};
}

struct Phone {
    Platform platform = Platform::Android;
    bool storeBuild = false;  // a build for a store, with the publisher's account and payment

    bool developer = false;  // shows the button for developer commands

    int screenWidth = 1280, screenHeight = 720;  // pixels, fixed for the run
    bool notch = false;

    NetworkKind network = NetworkKind::Local;
    bool ipv6 = false;

    Language language = Language::English;
    std::string locale = "en-US";

    std::string model = "Duskwick Phone", name = "Phone", type = "Handheld", system = "Android 12";
    int battery = 100;              // percent
    std::int64_t freeStorage = -1;  // bytes; below 0: what the disk has
    int memory = 4096;              // MB
    std::string graphicsName = "OpenGL ES 3", graphicsVendor = "Mesa", graphicsVersion = "3.0";
    int graphicsId = 0, graphicsVendorId = 0, graphicsMemory = 1024;
    std::string engineVersion = "1.0";

    std::vector<std::string> commandLine;

    static Phone& Instance();

    // The same on every run with the same home folder.
    const std::string& DeviceId();
    void SetDeviceId(std::string id) { m_deviceId = std::move(id); }
    std::int64_t FreeStorage() const;

    // Takes the options it knows, and their values, out of the arguments (without the program's name) and leaves the
    // others. False with a message for the player when a value does not fit.
    bool TakeOptions(std::vector<std::string>& arguments, std::string& error);
    static std::string OptionsHelp();  // one option a line

private:
    std::string m_deviceId;
};

// Bytes that the program has taken.
std::int64_t HeapSize();

// An http or https address without blanks.
bool IsWebAddress(std::string_view url);

// Web pages only, and pages of the app store ("market:") where the caller says so. False when the address is refused.
bool OpenInBrowser(const std::string& url, bool storePages = false);

}  // namespace engine
