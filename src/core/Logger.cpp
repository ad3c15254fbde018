/*
 * Builds each log line as level, prefix and message, joined by "|", and hands it to the handler.
 * The code is shared by both loggers, and Self supplies prefix, time and the text of the
 * exception. Log does not look at the switches; its callers in the header do so before they
 * format.
 */
#include "Logger.h"

#include <ctime>

#include "BLogger.h"
#include "DLogger.h"
#include "engine/Clock.h"
#include "engine/StackTrace.h"

namespace {

std::string_view LevelName(DLogLevel level) {
    switch (level) {
        case DLogLevel::NONE: return "NONE";
        case DLogLevel::DEBUG: return "DEBUG";
        case DLogLevel::INFO: return "INFO";
        case DLogLevel::WARNING: return "WARNING";
        case DLogLevel::ERROR: return "ERROR";
        case DLogLevel::FATAL: return "FATAL";
        // Combined masks have no name of their own and also end up as ALL.
        case DLogLevel::ALL: break;
    }
    return "ALL";
}

std::string LocalTime(const char* pattern) {
    std::time_t now = engine::Clock::WallMilliseconds() / 1000;
    std::tm parts{};
    localtime_r(&now, &parts);
    char text[32];
    // strftime returns the length written, or 0 when the text does not fit, which gives an empty
    // string.
    return {text, std::strftime(text, sizeof text, pattern, &parts)};
}

}  // namespace

float DLogger::Time() { return static_cast<float>(engine::Clock::RealtimeSinceStartup()); }
std::string DLogger::Prefix() { return engine::ToText(Time()) + "|" + LocalTime("%y-%m-%d %I:%M:%S"); }
std::string BLogger::Prefix() { return LocalTime("%y-%m-%d %H:%M:%S"); }

template <class Self> void Logger<Self>::SetLevel(std::uint32_t level) {
    level_ = level;
    // Calls Log directly, since NONE has no bit and would never pass IsOn.
    Log(DLogLevel::NONE, engine::Format("set log level to {0}", level));
    m_switches = level;
}

template <class Self> void Logger<Self>::SetLogHandler(std::shared_ptr<IDLogHandler> handler) {
    if (!handler) throw std::invalid_argument("log handler is null");
    _idLogHandler = std::move(handler);
}

template <class Self> void Logger<Self>::Log(DLogLevel level, std::string_view message) {
    if (!_idLogHandler) return;
    std::string line(LevelName(level));
    line.append("|").append(Self::Prefix()).append("|").append(message);
    _idLogHandler->Log({level, std::move(line), Self::Time()});
}

template <class Self> void Logger<Self>::Throw(const std::string& message) {
    // Logged before the throw, so the message is handed over even if somebody catches the
    // exception. Without a handler Log returns quietly and the throw still happens.
    Log(DLogLevel::FATAL, message);
    throw FatalError(Self::FatalText(message));
}

template <class Self> std::string Logger<Self>::AssertText(const std::string& reason) {
    return "assert failed" + (reason.empty() ? "" : ": " + reason) + "\n" + engine::StackTrace();
}

// The member templates are defined in this file, so each logger has to be instantiated here to
// link.
template class Logger<DLogger>;
template class Logger<BLogger>;
