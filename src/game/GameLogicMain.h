// The entry to the game's logic. `AppDriver` brings the engine's callbacks here.
#pragma once

class GameLogicMain {
public:
    // A second call only shows the login window again.
    static bool Init();
    static bool InitInSkillEditorMode();
    static void InitLog();

    static void Start();
    static void Update();
    static void LateUpdate();
    static void Destroy();
    static void OnApplicationPause(bool isPause);

private:
    static void InitOnce(bool skillEditor);
    static inline bool m_init = false;
};
