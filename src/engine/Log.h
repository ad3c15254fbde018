// The log, and the border at which exceptions end.
#pragma once
#include <exception>
#include <string>
#include <string_view>

#include "Event.h"

namespace engine {

enum class LogKind { Error = 0, Assert = 1, Warning = 2, Plain = 3, Exception = 4 };

// Message, stack trace (may be empty) and kind. What a subscriber logs itself is printed, but not delivered again.
using LogEvent = Event<std::string, std::string, LogKind>;
LogEvent& OnLog();

void Log(LogKind kind, std::string_view message);
inline void LogPlain(std::string_view message) { Log(LogKind::Plain, message); }
inline void LogWarning(std::string_view message) { Log(LogKind::Warning, message); }
inline void LogError(std::string_view message) { Log(LogKind::Error, message); }

// Logs what was thrown, with the place that caught it.
void Report(std::string_view where, std::exception_ptr error);

// Runs one callback. What it throws ends the callback only, is reported, and the caller goes on.
template <class F> bool Guard(std::string_view where, F&& callback) {
    try {
        callback();
        return true;
    } catch (...) {
        Report(where, std::current_exception());
        return false;
    }
}

}  // namespace engine
