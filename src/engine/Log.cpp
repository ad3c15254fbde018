#include "Log.h"

#include <cstdio>
#include <cstdlib>
#include <new>

namespace engine {

LogEvent& OnLog() {
    static auto* event = new LogEvent;  // logs come until the very end of the program
    return *event;
}

void Log(LogKind kind, std::string_view message) {
    static constexpr const char* kNames[] = {"error", "assert", "warning", "log", "exception"};
    std::fprintf(stderr, "[%s] %.*s\n", kNames[static_cast<int>(kind)], static_cast<int>(message.size()), message.data());

    static bool delivering = false;
    if (delivering) return;
    delivering = true;
    struct Clear {
        ~Clear() { delivering = false; }
    } clear;
    OnLog().Send(std::string(message), "", kind);
}

// Without memory each callback would end like this one, and the screen stand still for ever. A single wish that was too
// large is an error like others.
static void EndWithoutMemory() {
    constexpr std::size_t kNeeded = 32 << 20;  // the next window
    void* volatile spare = std::malloc(kNeeded);
    if (spare) return std::free(spare);
    std::fputs("The game ends: this machine has no memory left for it.\n", stderr);
    std::_Exit(EXIT_FAILURE);
}

void Report(std::string_view where, std::exception_ptr error) {
    std::string text(where);
    try {
        std::rethrow_exception(std::move(error));
    } catch (const std::bad_alloc&) {
        EndWithoutMemory();
        text += ": asked for too much memory";
    } catch (const std::exception& e) {
        text += std::string(": ") + e.what();
    } catch (...) {
        text += ": unknown exception";
    }
    Log(LogKind::Exception, text);
}

}  // namespace engine
