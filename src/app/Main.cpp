/*
 * Starts the client and runs it to its end. The options are read first, then window and sound are
 * opened unless headless, the first scene is loaded, and Run takes over until the loop is told to
 * quit. A Snapshot can end the run by itself and then decides the exit code. If a restart is
 * wanted, the program replaces itself, using the arguments that WithoutLanguage left. Exit codes
 * are 2 for bad options and 1 for other failures.
 */
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <optional>
#include <string_view>
#include <thread>
#include <vector>

#include "Options.h"
#include "Snapshot.h"
#include "Window.h"
#include "engine/AudioDevice.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/Phone.h"
#include "engine/Scenes.h"
#include "engine/Screen.h"
#include "resources/ResourceStart.h"
#include "ui/LocalizationHelper.h"

namespace {

// Frames at the rate that the program asks for, until it ends.
void Run(std::optional<Snapshot>& snapshot) {
    using Clock = std::chrono::steady_clock;
    engine::Loop& loop = engine::Loop::Instance();
    Clock::time_point next = Clock::now();
    for (;;) {
        loop.Frame();
        if (loop.HasQuit()) return;
        if (snapshot && snapshot->Frame()) loop.Quit();
        // A late frame does not make the following ones hurry.
        const std::chrono::duration<double> length(1.0 / std::max(loop.TargetFrameRate(), 1));
        // At 60 frames a second, after a frame of 50 ms, next would lie far in the past and
        // becomes 5 ms ago instead; only that much lateness is carried on.
        next = std::max(next + std::chrono::duration_cast<Clock::duration>(length), Clock::now() - std::chrono::milliseconds(5));
        std::this_thread::sleep_until(next);
    }
}

// The language of the command line goes before the one that was saved, but not before one that the player chose since.
std::vector<char*> WithoutLanguage(char** argv) {
    std::vector<char*> arguments;
    for (; *argv; ++argv) {
        const std::string_view argument = *argv;
        // Drops the option together with its value; the branch below drops the form --language=ko.
        if (argument == "--language" && argv[1]) ++argv;
        else if (!argument.starts_with("--language")) arguments.push_back(*argv);
    }
    arguments.push_back(nullptr);
    return arguments;
}

}  // namespace

int main(int argc, char** argv) {
    Options options;
    std::string error;
    if (!options.Read({argv + 1, argv + argc}, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 2;
    }
    if (options.help) {
        std::fputs(Options::Help().c_str(), stdout);
        return 0;
    }
    if (options.headless) {
        // Set before anything opens SDL, which reads them when it picks its drivers.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
    }
    const engine::Phone& phone = engine::Phone::Instance();
    engine::Screen::SetSize(phone.screenWidth, phone.screenHeight);
    if (!options.headless) {
        if (!Window::Instance().Open()) return 1;
        Window::Instance().ShowFirstPicture();
        engine::AudioDevice::Open();
    }
    std::vector<char*> again = WithoutLanguage(argv);
    // The list also holds the closing null, so without a language option it has argc + 1 entries.
    // Fewer mean that one was given, and the saved choice must go lest it win.
    if (again.size() <= static_cast<std::size_t>(argc)) engine::DeleteFile(LocalizationHelper::SaveLanguageFile());
    ResourceStart::Register();
    if (!engine::LoadScene(options.scene)) {
        engine::LogError("The program's package lacks its first scene, " + options.scene);
        return 1;
    }

    std::optional<Snapshot> snapshot;
    if (!options.until.empty() || !options.screenshot.empty()) snapshot.emplace(options.until, options.screenshot);
    Run(snapshot);
    engine::AudioDevice::Close();
    if (engine::Loop::Instance().RestartWanted() && !snapshot) {
        // Returns only if it fails.
        execv("/proc/self/exe", again.data());
        std::perror("The program cannot start anew");
        return 1;
    }
    return snapshot && !snapshot->Succeeded() ? 1 : 0;
}
