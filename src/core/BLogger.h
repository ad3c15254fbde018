// The log of the framework: resources, network client, start-up.
#pragma once
#include "Logger.h"

class BLogger : public Logger<BLogger> {
public:
    // The level is checked before formatting, so a message that is switched off costs no
    // engine::Format.
    template <class... Args> static void Info(std::string_view message, const Args&... args) {
        if (IsOn(DLogLevel::INFO)) Log(DLogLevel::INFO, engine::Format(message, args...));
    }

private:
    // Lets the base reach the private functions below.
    friend Logger<BLogger>;
    static std::string Prefix();
    static float Time() { return 0; }
    static std::string FatalText(const std::string&) { return "fatal error info"; }
};
