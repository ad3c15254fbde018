// Proves the player's account to the account service, before any game server is asked.
//
//     DataCenterSys::Instance().AuthMgr().RequestAuth(name, password);   // then ILoginUI::OnAuthSuccess or OnAuthFailed
#pragma once
#include <memory>
#include <string>

#include "core/AuthAccountObject.h"
#include "core/DJsonData.h"
#include "core/GameTimer.h"
#include "net/CSMsgDelegate.h"

class HttpRequestUrl;

class AccountAuthMgr : public engine::Ending {
public:
    // The last answer, perhaps a refusal; none before the first one and after a logout.
    const std::shared_ptr<AuthAccountObject>& CurrAuthAccount() const { return m_currObj; }
    bool IsAuthSuccess() const { return m_currObj && m_currObj->ret == 0; }

    void RequestAuth(const std::string& user, const std::string& password);
    // With what the publisher's account layer gave.
    void RequestAuth(const DJsonData& sdkLogin);
    static std::shared_ptr<AuthAccountObject> ParseAuthResult(const std::string& text);
    static void ShowAuthResultError(const std::shared_ptr<AuthAccountObject>& result);
    // For the analytics.
    void ReportUin() const;

    // Tells the server, and logs out here when it has answered or half a second later.
    void OnPlatformLogout();
    // Back to the login window, from wherever the player is.
    void OnLogoutSuccess();

private:
    void Send(const HttpRequestUrl& url);
    void HandleAuthRes(CSMsgResult result, std::string text);
    std::shared_ptr<AuthAccountObject> m_currObj;
    engine::Ref<GameTimer> m_autoTimer;
};
