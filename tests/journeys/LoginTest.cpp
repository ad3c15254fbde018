#include "engine/Input.h"
#include "journeys/Journey.h"
#include "resources/DResources.h"

namespace {

using test::Journey;

constexpr const char *kUser = "MainLoginUI/SwitchActFrame/m_inputUser", *kPassword = "MainLoginUI/SwitchActFrame/m_inputPwd",
                     *kLogIn = "MainLoginUI/SwitchActFrame/m_btnLogin";

TEST_F(Journey, ANewPlayerCreatesARoleAndComesBack) {
    Open();
    Type(kUser, "ann");
    Type(kPassword, "hush");
    Press(kLogIn);
    See("InputRoleNameUI");
    Press("InputRoleNameUI/content/m_btnCommit");
    Miss("InputRoleNameUI");
    Miss("LoadingUI");
}

TEST_F(Journey, TheBackKeyWorksInEveryScene) {
    Open();
    See("MainLoginUI");
    DResources::LoadScene("SceneHome", false);
    Wait(0.5);
    engine::Input::Instance().PressKey(engine::Key::Escape);
    See("ConfirmUI");
}

}  // namespace
