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

// ---- fingers
// A shown node by its path, which starts with the name of any node on the screen: "FriendUI/m_btnClose".
engine::Ref<engine::Node> Shown(std::string_view path);
// The middle of a node in pixels of the screen.
engine::Vec2 ScreenPoint(const engine::Node& node);
// A press and its release, a frame each. The test fails when the node is missing or something else would be hit.
void Click(std::string_view path);
void Click(engine::Vec2 screen);
// Each with the frame that sees it.
void Press(std::string_view path, int finger = 0);
void Press(engine::Vec2 screen, int finger = 0);
void Move(engine::Vec2 screen, int finger = 0);
void Release(int finger = 0);

}  // namespace test
