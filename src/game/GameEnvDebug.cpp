/*
 * Draws a small badge that tells how the run was started. ShowIfUnusual attaches the component to
 * the root object only when one of five flags in GameEnvInfo is set, and OnGui builds the text
 * anew from the flags whenever it draws.
 */
#include "GameEnvDebug.h"

#include "core/BBehaviourSingleton.h"
#include "engine/Screen.h"
#include "startup/GameEnvInfo.h"

static const engine::RegisterComponent<GameEnvDebug> registered;

void GameEnvDebug::ShowIfUnusual() {
    using Run = GameEnvInfo;
    if (Run::m_luaFromSource || Run::m_luaCoreFromSource || Run::m_luaDeepProfiler || Run::m_enableLogicDebug || Run::m_enableLogicProfiler)
        UBehhaviourRoot::GetRootGo()->GetOrAdd<GameEnvDebug>();
}

std::string GameEnvDebug::Text() {
    // The script marks need m_runLua as well: a compiled run with logic debugging reads "C:Debug",
    // whatever the script flags say.
    std::string text = GameEnvInfo::m_runLua ? "L" : "C";
    if (GameEnvInfo::m_runLua && GameEnvInfo::m_luaDeepProfiler) text += ":DP";
    if (GameEnvInfo::m_runLua && GameEnvInfo::m_luaFromSource) text += ":S";
    if (GameEnvInfo::m_enableLogicDebug) text += ":Debug";
    if (GameEnvInfo::m_enableLogicProfiler) text += ":PF";
    return text;
}

void GameEnvDebug::OnGui() {
    constexpr float kScreen = 640, kWidth = 84, kHeight = 22;
    // Scales the screen to a height of 640 and keeps its proportions: 1920 by 1080 becomes about
    // 1138 by 640, which puts the badge's corner near 1054, 618.
    const engine::Vec2 size = engine::Screen::Size() * (kScreen / engine::Screen::Size().y);
    const engine::Rect corner{size.x - kWidth, size.y - kHeight, kWidth, kHeight};
    DrawBox(corner, {});
    DrawLabel(corner, Text(), 15, {0.1f, 0.1f, 0.1f, 1});
}
