// What the program was asked to do. The phone's own options are the engine's.
#pragma once
#include <string>
#include <vector>

struct Options {
    bool help = false, headless = false;
    std::string scene = "SceneRelease";  // the first one
    std::string until;                   // the window to wait for
    std::string screenshot;              // the file that gets the picture

    // False, with a message for the player, when an option is unknown or its value is missing.
    bool Read(std::vector<std::string> arguments, std::string& error);
    static std::string Help();
};
