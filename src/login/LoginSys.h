// Leads the player from the first window into the lobby: what follows a successful login, the notice, the consent to the
// terms, and the way out of the program.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/GameTimer.h"
#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSActLogoutRes;
}

class LoginSys : public Singleton<LoginSys> {
public:
    LoginSys();

    // Started on a PC with server, account and password on the command line.
    bool IsPCAutoLogin() const { return m_isPCAutoLogin; }
    static std::vector<std::string> GetPCLoginParams();

    void LoadNotify(bool isLogin, bool isAsked = false);  // ILoginUI::ShowNotifyUI follows, if there is a notice
    void CancelLoadNotify();
    bool IsOpenNotice() const { return m_isOpenNotice; }  // the lobby has shown it by itself since the role's login
    void SetIsOpenNotice(bool isOpen) { m_isOpenNotice = isOpen; }

    void LoadUserPrivacy();  // ILoginUI::ShowUserPrivacyUI follows
    static bool IsFirstOpenUserPrivacy();
    static void SetFirstOpenUserPrivacy(bool isFirst);
    static bool IsAgreeUserPrivacy();
    static void SetAgreeUserPrivacy(bool agrees);
    static bool CheckNeedUserPrivacy();  // whether this build asks at all

    void RequestServerStopReason(std::int32_t worldId);  // shown as a tip
    // The list of servers is loaded every two minutes while the player waits at the login window.
    void StartCheckSvrTimer();
    void StopCheckSvrTimer();
    void RefreshSvr();

    void OnRoleLogin();
    void DoQuit();
    void OnExit(bool askFirst);

    // For developers: the login window enters the chosen server by itself.
    static bool IsTestAutoLogin();
    static void SetTestAutoLogin(bool on);

private:
    void ReadCommandLine();
    void OnAuthSuccess();
    void OnActLoginOK(bool haveRole, std::uint64_t roleID);
    void OnSDKLoginSuccess(std::string text);
    void OnSDKLoginCancel(std::string text);
    void OnGameLogout();
    void BackBtnOnClick();
    void OnUpgrade();
    void OnNotify(CSMsgResult result, const std::string& text, bool isLogin, bool isAsked);
    void OnUserPrivacy(CSMsgResult result, std::string text);
    void OnStopReason(CSMsgResult result, std::string text);
    void OnQuitAnswer(CSMsgResult result, std::shared_ptr<const net::CSActLogoutRes> msg);

    engine::Ref<GameTimer> m_refreshSvrTimer;
    bool m_isPCAutoLogin = false;
    bool m_needCloseNotify = false;  // an answer that is still on its way comes too late
    bool m_isOpenNotice = false;
};
