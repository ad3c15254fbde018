/*
 * Fills the one Phone from the command line and answers what depends on the system: device id,
 * free space, heap use and opening a page. A table of options drives both the parsing and the help
 * text, and each entry carries a function that checks its value and stores it. The home folder and
 * the package go to Paths instead of the Phone. DeviceId and FreeStorage use that home folder, so
 * options should be taken before either is asked for.
 */
#include "Phone.h"

#include <malloc.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>

#include "Files.h"
#include "Log.h"
#include "Number.h"
#include "Paths.h"
#include "Random.h"
#include "Text.h"

extern char** environ;

namespace engine {
namespace {

// Compares without regard to case and turns the index into the value, so an enum must count from 0
// in the order of its EnumNames. The value passed in picks the overload and is left alone when no
// name fits.
template <class T> bool ReadName(std::string_view text, T& value) {
    auto names = EnumNames(value);
    for (std::size_t i = 0; i < names.size(); ++i)
        if (LowerCase(names[i]) == LowerCase(text)) return value = static_cast<T>(i), true;
    return false;
}

template <class T> std::string Names() {
    std::string text;
    for (std::string_view name : EnumNames(T{})) text += (text.empty() ? "" : ", ") + LowerCase(name);
    return text;
}

// Both numbers are read and checked before the phone is touched, so a refused text changes
// nothing. The smallest screen is 320x240, the largest 8192x8192.
bool ReadScreen(std::string_view text, Phone& phone) {
    std::size_t x = text.find('x');
    int width = 0, height = 0;
    if (x == text.npos || !ReadNumber(text.substr(0, x), width) || !ReadNumber(text.substr(x + 1), height)) return false;
    if (width < 320 || height < 240 || width > 8192 || height > 8192) return false;
    phone.screenWidth = width;
    phone.screenHeight = height;
    return true;
}

// One entry of the command line. The help doubles as the "expected ..." part of the error message,
// and `take` returns false to refuse a value. It is a plain function pointer, so the lambdas in
// the table cannot capture.
struct Option {
    std::string_view name, value;  // an option without value is a switch
    std::string help;
    bool (*take)(std::string_view value, Phone& phone);
};

const std::vector<Option>& Options() {
    static const std::vector<Option> options{
        {"--screen", "WxH", "size of the phone's screen in pixels (1280x720)", ReadScreen},
        {"--notch", "", "the screen has a notch", [](std::string_view, Phone& p) { return p.notch = true; }},
        {"--language", "NAME", Names<Language>(), [](std::string_view v, Phone& p) { return ReadName(v, p.language); }},
        {"--locale", "TEXT", "language and country, as in en-US", [](std::string_view v, Phone& p) { return p.locale = v, !v.empty(); }},
        {"--network", "KIND", Names<NetworkKind>(), [](std::string_view v, Phone& p) { return ReadName(v, p.network); }},
        {"--ipv6", "", "the network has IPv6", [](std::string_view, Phone& p) { return p.ipv6 = true; }},
        {"--platform", "NAME", Names<Platform>(), [](std::string_view v, Phone& p) { return ReadName(v, p.platform); }},
        {"--store-build", "", "behave as a build for a store", [](std::string_view, Phone& p) { return p.storeBuild = true; }},
        {"--developer", "", "offer the commands for developers", [](std::string_view, Phone& p) { return p.developer = true; }},
        {"--model", "TEXT", "name of the phone's model", [](std::string_view v, Phone& p) { return p.model = v, !v.empty(); }},
        {"--device-id", "TEXT", "id of the phone; made up on the first run",
         [](std::string_view v, Phone& p) { return p.SetDeviceId(std::string(v)), !v.empty(); }},
        {"--free-storage", "MB", "free space that the phone reports",
         [](std::string_view v, Phone& p) {
             std::int32_t megabytes = 0;
             bool fits = ReadNumber(v, megabytes) && megabytes >= 0;
             // Widened before the shift, because 2048 MB is already 2^31 bytes. Negative numbers
             // are refused above, as a negative freeStorage means asking the disk.
             if (fits) p.freeStorage = static_cast<std::int64_t>(megabytes) << 20;
             return fits;
         }},
        {"--home", "FOLDER", "where the phone keeps its files; another folder is another phone",
         [](std::string_view v, Phone&) {
             std::error_code failed;
             // Made absolute now, so a later change of the working directory does not move the
             // phone's files.
             Paths::SetHome(std::filesystem::absolute(v, failed).string());
             return !v.empty() && !failed;
         }},
        {"--package", "FILE", "the installed package",
         [](std::string_view v, Phone&) {
             std::error_code failed;
             Paths::SetPackage(std::filesystem::absolute(v, failed).string());
             return FileExists(Paths::Package());
         }},
    };
    return options;
}

}  // namespace

Phone& Phone::Instance() {
    static Phone phone;
    return phone;
}

// An id that was set wins, then the one in the file, then a new one that is saved for later runs.
// A set id is not written to the file, and once an id is in memory a change of the home folder no
// longer alters it.
const std::string& Phone::DeviceId() {
    if (!m_deviceId.empty()) return m_deviceId;
    std::string path = Paths::Persistent() + "/device-id";
    m_deviceId = Trim(ReadFile(path, nullptr, 256).value_or(""));
    if (m_deviceId.empty()) SaveFile(path, m_deviceId = ReplaceAll(NewGuid(), "-", ""));
    return m_deviceId;
}

std::int64_t Phone::FreeStorage() const {
    if (freeStorage >= 0) return freeStorage;
    // The space of a folder that does not exist cannot be asked for, so it is made first.
    MakeFolder(Paths::Persistent());
    std::error_code error;
    auto space = std::filesystem::space(Paths::Persistent(), error);
    return error ? 0 : static_cast<std::int64_t>(space.available);
}

// On failure the arguments stay as they were, but options before the bad one have already taken
// effect. The full list is kept in commandLine in either case.
bool Phone::TakeOptions(std::vector<std::string>& arguments, std::string& error) {
    commandLine = arguments;
    std::vector<std::string> others;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& argument = arguments[i];
        std::size_t equals = argument.find('=');
        std::string name = argument.substr(0, equals);
        const Option* option = nullptr;
        for (const Option& known : Options())
            if (known.name == name) option = &known;
        if (!option) {
            others.push_back(argument);
            continue;
        }
        std::string value;
        // "--screen=800x600" and "--screen 800x600" both give "800x600". The second form takes the
        // next argument whatever it looks like; at the end of the list the value stays empty and
        // is left to `take` to refuse.
        if (equals != argument.npos) value = argument.substr(equals + 1);
        else if (!option->value.empty() && i + 1 < arguments.size()) value = arguments[++i];
        // For an option with a value, `take` runs inside this condition. A switch is checked here
        // only for having no value, as "--notch=1" is an error, and its `take` runs below.
        if (option->value.empty() ? !value.empty() : !option->take(value, *this)) {
            error = name + (value.empty() ? "" : " " + value) + ": expected " + (option->value.empty() ? "no value" : option->help);
            return false;
        }
        if (option->value.empty()) option->take(value, *this);
    }
    arguments = std::move(others);
    return true;
}

std::string Phone::OptionsHelp() {
    std::string text;
    for (const Option& option : Options()) {
        std::string line = "  " + std::string(option.name) + (option.value.empty() ? "" : " " + std::string(option.value));
        // Help texts start in column 26, or two blanks behind a longer name.
        line.resize(std::max<std::size_t>(line.size() + 2, 26), ' ');
        text += line + option.help + "\n";
    }
    return text;
}

std::int64_t HeapSize() {
    // Large blocks are mapped apart from the heap and counted in hblkhd, so both figures are
    // needed.
    struct mallinfo2 info = mallinfo2();
    return static_cast<std::int64_t>(info.uordblks + info.hblkhd);
}

static bool IsAddress(std::string_view url, std::initializer_list<std::string_view> starts) {
    for (char c : url)
        if (static_cast<unsigned char>(c) <= ' ' || c == 0x7F) return false;
    for (std::string_view start : starts)
        if (LowerCase(url.substr(0, start.size())) == start) return true;
    return false;
}

static bool HasProgram(const std::string& name) {
    const char* path = std::getenv("PATH");
    for (const std::string& folder : Split(path ? path : "", ":"))
        if (access((folder + "/" + name).c_str(), X_OK) == 0) return true;
    return false;
}

bool IsWebAddress(std::string_view url) { return IsAddress(url, {"http://", "https://"}); }

bool OpenInBrowser(const std::string& url, bool storePages) {
    if (!IsWebAddress(url) && !(storePages && IsAddress(url, {"market:"}))) {
        LogWarning("not a web address, so it is not opened");
        return false;
    }
    // Without a visible screen the address counts as opened, and no program is started.
    if (const char* driver = std::getenv("SDL_VIDEODRIVER"); driver && std::string_view(driver) == "offscreen") return true;
    // Asked beforehand because "setsid -f" reports success once it has forked, even if xdg-open
    // cannot be started.
    if (!HasProgram("xdg-open")) return false;
    // The address is passed as one argument without a shell, so signs like "&" in it keep their
    // plain meaning.
    const char* arguments[] = {"setsid", "-f", "xdg-open", url.c_str(), nullptr};  // runs on by itself
    pid_t process = 0;
    int result = -1;
    // setsid ends at once, so the wait is short and leaves no zombie behind. True means that the
    // launch went through, not that a page is showing.
    return posix_spawnp(&process, "setsid", nullptr, nullptr, const_cast<char**>(arguments), environ) == 0 && waitpid(process, &result, 0) == process &&
           result == 0;
}

}  // namespace engine
