// What the two loggers share: one line a message, handed to one handler. A fatal log throws.
#pragma once
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/Format.h"

// One bit for each level, so that they combine into a mask: 12 is WARNING and ERROR, and 31 is the
// sum of all five bits.
enum class DLogLevel : std::uint8_t { NONE = 0, DEBUG = 1, INFO = 2, WARNING = 4, ERROR = 8, FATAL = 16, ALL = 31 };
using BLogLevel = DLogLevel;

struct DLogEvent {
    DLogLevel Level;
    std::string Message;
    float Time;  // seconds since the start; 0 from the framework's logger
};
using BLogEvent = DLogEvent;

// Receives the line already put together, and only for levels that are switched on, apart from the
// notice that SetLevel writes.
class IDLogHandler {
public:
    virtual ~IDLogHandler() = default;
    virtual void Log(const DLogEvent& event) = 0;
};
using BIDLogHandler = IDLogHandler;

// A type of its own, so that a catch can tell a fatal log from other runtime errors.
struct FatalError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// `Self` is the logger; nothing is written before its first `SetLevel`.
template <class Self> class Logger {
public:
    static void SetLevel(std::uint32_t level);
    // One shared bit is enough: with level 12, asking for 24 is true because of the 8.
    static bool IsSetLevel(std::uint32_t level) { return (level & level_) != 0; }
    static void SetLogHandler(std::shared_ptr<IDLogHandler> handler);

    template <class... Args> static void Warning(std::string_view message, const Args&... args) {
        // The text is formatted only when the level is on, so a disabled log costs little more
        // than its arguments.
        if (IsOn(DLogLevel::WARNING)) Log(DLogLevel::WARNING, engine::Format(message, args...));
    }
    template <class... Args> static void Error(std::string_view message, const Args&... args) {
        if (IsOn(DLogLevel::ERROR)) Log(DLogLevel::ERROR, engine::Format(message, args...));
    }
    // Throws, unless fatal logs are switched off.
    template <class... Args> static void Fatal(std::string_view message, const Args&... args) {
        if (IsOn(DLogLevel::FATAL)) Throw(engine::Format(message, args...));
    }
    template <class... Args> static void EditorFatal(std::string_view message, const Args&... args) {
        // Outside editor mode this does not throw, so the caller goes on and must cope with the
        // bad state.
        m_editorMode ? Fatal(message, args...) : Warning(message, args...);
    }
    template <class... Args> static void EditorWarning(std::string_view message, const Args&... args) {
        m_editorMode ? Warning(message, args...) : Error(message, args...);
    }
    static void Assert(bool expr) {
        if (!expr && IsOn(DLogLevel::FATAL)) Throw(AssertText(""));
    }
    template <class... Args> static void Assert(bool expr, std::string_view errFormat, const Args&... args) {
        // With fatal logs switched off a failed assertion passes silently, and the code after it
        // runs with the condition false.
        if (!expr && IsOn(DLogLevel::FATAL)) Throw(AssertText(engine::Format(errFormat, args...)));
    }

protected:
    static bool IsOn(DLogLevel level) { return (m_switches & static_cast<std::uint32_t>(level)) != 0; }
    static void Log(DLogLevel level, std::string_view message);
    // Must leave by exception on every path, as the compiler relies on it.
    [[noreturn]] static void Throw(const std::string& message);
    static std::string AssertText(const std::string& reason);  // with the running calls

    // These statics exist once for each Self, so the two loggers have separate handlers and
    // levels.
    static inline std::shared_ptr<IDLogHandler> _idLogHandler;
    // m_switches decides what is written and starts at 0, while level_ only answers IsSetLevel.
    static inline std::uint32_t level_ = 31, m_switches = 0;
    static inline bool m_editorMode = false;
};
