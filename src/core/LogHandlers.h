// From the two loggers to the engine's log.
#pragma once
#include "Logger.h"

class GameLogHandler : public IDLogHandler {
public:
    void Log(const DLogEvent& event) override;
};

class EngineLogHandler : public BIDLogHandler {
public:
    void Log(const BLogEvent& event) override;
};
