/*
 * Sets up the game's logic once and then passes the engine's callbacks on to GameApp. Both Init
 * variants share InitOnce behind the m_init flag; the normal one goes on to ask for the login
 * window, the editor's stops there. Start, Update, LateUpdate and Destroy begin with
 * GameTime::StartFrame, ahead of any system's code.
 */
#include "GameLogicMain.h"

#include "ConnectionHost.h"
#include "GameApp.h"
#include "core/BLogger.h"
#include "core/DLogger.h"
#include "core/GameRuntime.h"
#include "core/GameTime.h"
#include "core/LogHandlers.h"
#include "events/ILoginUI.h"
#include "login/LoginSys.h"

void GameLogicMain::InitOnce(bool skillEditor) {
    // Set before the work, so a call that comes back here during the setup does not start it
    // again. The first call also fixes the mode: a later one of the other kind does not change it.
    m_init = true;
    GameRuntime::SetIsSkillEditor(skillEditor);
    // Logging, events and the connection host come before GameApp, whose Init already runs the
    // systems' OnInit.
    InitLog();
    GameEvent::Init();
    DConnectionHost::RegistImp(std::make_shared<ConnectionHost>());
    GameApp::Instance().Init();
}

bool GameLogicMain::Init() {
    VyxPlatform::Init();
    GameTime::StartFrame();
    if (!m_init) InitOnce(false);
    // The result is dropped: the call makes sure that the singleton exists before the login event
    // goes out.
    LoginSys::Instance();
    GameEvent::Get<ILoginUI>()->ShowMainLogin();
    return true;
}

bool GameLogicMain::InitInSkillEditorMode() {
    VyxPlatform::Init();
    GameTime::StartFrame();
    if (!m_init) InitOnce(true);
    return true;
}

void GameLogicMain::InitLog() {
    constexpr auto kWarningsAndFatal = static_cast<std::uint32_t>(DLogLevel::WARNING) | static_cast<std::uint32_t>(DLogLevel::FATAL);
    DLogger::SetEditorMode(VyxPlatform::IsEditorPlatform());
    DLogger::SetLevel(kWarningsAndFatal);
    BLogger::SetLevel(kWarningsAndFatal);
    DLogger::SetLogHandler(std::make_shared<GameLogHandler>());
}

void GameLogicMain::Start() {
    GameTime::StartFrame();
    GameApp::Instance().Start();
}
void GameLogicMain::Update() {
    GameTime::StartFrame();
    GameApp::Instance().Update();
}
void GameLogicMain::LateUpdate() {
    GameTime::StartFrame();
    GameApp::Instance().LateUpdate();
}
void GameLogicMain::Destroy() {
    GameTime::StartFrame();
    GameApp::Instance().Destroy();
}
void GameLogicMain::OnApplicationPause(bool isPause) { GameApp::Instance().OnApplicationPause(isPause); }
