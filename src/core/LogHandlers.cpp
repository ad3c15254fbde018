/*
 * Hands finished log lines to the engine's log and picks the channel by level. Lines that are
 * neither warnings nor errors go to the plain one.
 */
#include "LogHandlers.h"

#include "engine/Log.h"

namespace {

// Fatal counts as an error here; the exception itself comes from Logger::Throw.
bool IsErrorLine(DLogLevel level) { return level == DLogLevel::ERROR || level == DLogLevel::FATAL; }

}  // namespace

void GameLogHandler::Log(const DLogEvent& event) {
    bool warning = event.Level == DLogLevel::WARNING;
    if (warning) engine::LogWarning(event.Message);
    if (warning || IsErrorLine(event.Level)) engine::LogError(event.Message);
    else engine::LogPlain(event.Message);
}

void EngineLogHandler::Log(const BLogEvent& event) {
    if (event.Level == DLogLevel::WARNING) engine::LogWarning(event.Message);
    else if (IsErrorLine(event.Level)) engine::LogError(event.Message);
    else engine::LogPlain(event.Message);
}
