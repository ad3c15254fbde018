/*
 * Tells which platform the game runs on by comparing the one value in the engine's phone object
 * with the platform asked for, and hands quitting over to VyxLib.
 */
#pragma once
#include "DPlatform.h"
#include "VyxLib.h"
#include "engine/Phone.h"

class PlatformImp : public IPlatform {
public:
    void Quit() override { VyxLib::DoQuit(); }
    bool IsEditorPlatform() override { return Is(engine::Platform::Editor); }
    bool IsPcPlatform() override { return Is(engine::Platform::Pc); }
    bool IsPcOrEditorPlatform() override { return IsPcPlatform() || IsEditorPlatform(); }
    bool IsAndroidPlatform() override { return Is(engine::Platform::Android); }
    bool IsIosPlatform() override { return Is(engine::Platform::Ios); }
    void Vibrate() override {}  // this phone cannot

private:
    static bool Is(engine::Platform platform) { return engine::Phone::Instance().platform == platform; }
};
