// What every test has: a clock stepped by hand, and a log in which nothing unexpected may be reported.
#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <string_view>
#include <vector>

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/World.h"

namespace test {

// The test fails unless an error or exception with this text in it is logged before its end. Others fail it.
void ExpectLog(std::string text);

// Everything logged since the test began, one "kind message" a line; kinds as in LogKind.
const std::vector<std::string>& Logged();

inline void Frames(int count) {
    for (int i = 0; i < count; ++i) engine::Loop::Instance().Frame(1.0 / 60);
}
inline void StepSeconds(double seconds) { engine::Loop::Instance().StepSeconds(seconds); }

}  // namespace test
