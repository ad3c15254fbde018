// The entry of the main scene: starts the game's logic, and hands it the phone's back key.
#pragma once
#include "engine/Component.h"

class GameMain : public engine::Component {
public:
    static void Fields(auto field) {
        field("m_useLua", &GameMain::m_useLua);
        field("m_openLuaProfile", &GameMain::m_openLuaProfile);
        field("m_luaFromSource", &GameMain::m_luaFromSource);
        field("m_luaCoreFromSource", &GameMain::m_luaCoreFromSource);
        field("m_enableDetailGcProfile", &GameMain::m_enableDetailGcProfile);
    }
    // Tells the program how it runs.
    void InitGameEnv() const;

protected:
    void Start() override;
    void Update() override;

private:
    // Of a mode in which scripts are the game's logic. Compiled logic always runs, whatever the scene says.
    bool m_useLua = true, m_openLuaProfile = false, m_luaFromSource = false, m_luaCoreFromSource = false, m_enableDetailGcProfile = false;
};
