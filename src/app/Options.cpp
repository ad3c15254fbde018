#include "Options.h"

#include "engine/Phone.h"

bool Options::Read(std::vector<std::string> arguments, std::string& error) {
    if (!engine::Phone::Instance().TakeOptions(arguments, error)) return false;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& argument = arguments[i];
        std::string* value = argument == "--until" ? &until : argument == "--screenshot" ? &screenshot : nullptr;
        if (value && i + 1 < arguments.size() && !arguments[i + 1].empty())
            *value = arguments[++i];
        else if (value)
            return error = argument + ": something must follow it", false;
        else if (argument == "--help" || argument == "-h")
            help = true;
        else if (argument == "--headless")
            headless = true;
        else
            return error = "Unknown option: " + argument + " (--help lists them)", false;
    }
    return true;
}

std::string Options::Help() {
    return "Opens the client: the window is the phone's screen, the mouse a finger, Escape the back key.\n"
           "Arrow keys or WASD steer.\n\n"
           "  --until WINDOW          run until this window is on the screen and has settled, then end\n"
           "  --screenshot FILE       save the screen as a PNG before the program ends\n"
           "  --headless              show nothing, sound nothing\n"
           "  --help                  this text\n\n"
           "The phone:\n" +
           engine::Phone::OptionsHelp() + "\n";
}
