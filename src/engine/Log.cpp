#include "Log.h"

#include <cstdio>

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

void Report(std::string_view where, std::exception_ptr error) {
    std::string text(where);
    try {
        std::rethrow_exception(std::move(error));
    } catch (const std::exception& e) {
        text += std::string(": ") + e.what();
    } catch (...) {
        text += ": unknown exception";
    }
    Log(LogKind::Exception, text);
}

}  // namespace engine
