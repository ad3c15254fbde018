/*
 * Turns the command line into Options and sets up the engine's phone on the way. Read first gives
 * the phone the machine's language, then lets the phone take its own options, then goes through
 * what is left; in this order the command line wins over the machine. An error ends the reading at
 * once, with its message in the error argument.
 */
#include "Options.h"

#include <cstdlib>
#include <string_view>

#include "engine/Phone.h"
#include "engine/Text.h"

namespace {

// The phone speaks the language of the machine unless it is told another.
void TakeLanguageOfMachine(engine::Phone& phone) {
    using enum engine::Language;
    // Searched from the top by prefix, so zh_TW and zh_HK must stand before zh, which catches the
    // rest, such as zh_CN.
    static constexpr std::pair<std::string_view, engine::Language> kLanguages[] = {{"zh_TW", ChineseTraditional},
                                                                                   {"zh_HK", ChineseTraditional},
                                                                                   {"zh", ChineseSimplified},
                                                                                   {"ko", Korean},
                                                                                   {"ja", Japanese},
                                                                                   {"id", Indonesian},
                                                                                   {"th", Thai},
                                                                                   {"ru", Russian},
                                                                                   {"vi", Vietnamese}};
    const char* locale = std::getenv("LC_ALL");
    // An empty LC_ALL counts as unset, so LANG is asked then too.
    if (!locale || !*locale) locale = std::getenv("LANG");
    // Cuts off encoding and variant: zh_TW.UTF-8 becomes zh_TW, and C.UTF-8 becomes C, which
    // leaves the phone as it is.
    const std::string all = locale ? locale : "", name = all.substr(0, all.find_first_of(".@"));
    if (name.empty() || name == "C" || name == "POSIX") return;
    phone.locale = engine::ReplaceAll(name, "_", "-");  // also one that the game does not speak: chats are translated into it
    // A language outside the table, such as de_DE, changes the locale only and keeps
    // phone.language.
    for (const auto& [start, language] : kLanguages)
        if (name.starts_with(start)) return void(phone.language = language);
}

}  // namespace

bool Options::Read(std::vector<std::string> arguments, std::string& error) {
    TakeLanguageOfMachine(engine::Phone::Instance());
    if (!engine::Phone::Instance().TakeOptions(arguments, error)) return false;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& argument = arguments[i];
        // Points at the field that the next argument fills, or is null for an option without a
        // value.
        std::string* value = argument == "--until" ? &until : argument == "--screenshot" ? &screenshot : argument == "--scene" ? &scene : nullptr;
        // The value is consumed with its option; a missing or empty one is an error.
        if (value && i + 1 < arguments.size() && !arguments[i + 1].empty()) *value = arguments[++i];
        else if (value) return error = argument + ": something must follow it", false;
        else if (argument == "--help" || argument == "-h") help = true;
        else if (argument == "--headless") headless = true;
        else if (engine::Phone::Instance().platform == engine::Platform::Pc && !argument.starts_with('-')) continue;  // server, account, password
        else return error = "Unknown option: " + argument + " (--help lists them)", false;
    }
    return true;
}

// A new option needs its line here and its branch in Read.
std::string Options::Help() {
    return "Opens the client: the window is the phone's screen, the mouse a finger, Escape the back key.\n"
           "Arrow keys or WASD steer.\n\n"
           "  --until WINDOW          run until this window is on the screen and has settled, then end\n"
           "  --screenshot FILE       save the screen as a PNG before the program ends\n"
           "  --headless              show nothing, sound nothing\n"
           "  --scene NAME            begin with another scene, as SceneSkillEditor (with --platform editor)\n"
           "  --help                  this text\n"
           "  SERVER NAME PASSWORD    log in at once, as in: ./run 1 ann PASSWORD --platform pc\n\n"
           "The phone:\n" +
           engine::Phone::OptionsHelp() + "\n";
}
