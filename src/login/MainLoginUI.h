// The first window, to which every logout returns: the chosen server, the start button, and the way to other accounts.
// A moment after it opened it goes ahead by itself as far as it can.
#pragma once
#include "AccountLoginWidget.h"
#include "core/AssetVerInfo.h"
#include "core/GameTimer.h"
#include "ui/UIWindow.h"

class MainLoginUI : public UIWindow {
public:
    void ShowAccountLogin() { m_accountLogin->Show(true); }

    ModalType GetModalType() const override { return ModalType::NoneType; }
    bool IsFixedUI() const override { return true; }
    bool OnBackKey() override;  // closes the form first

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnVisible() override;
    void OnDestroy() override;

private:
    void BindPrivacy();
    void ShowPictures();
    void RefreshSrvInfo();

    void OnAutoLogin();
    void EnterWorld();
    void StartAuth();
    void ShowUpdateConfirm(const AssetVerInfo& version, bool up);
    static void StartUpdate(const AssetVerInfo& version, bool up);

    void OnClickLogin();
    void OnClickSwitchAct();
    void OnClickSelectWorld();
    void OnClickNotify();
    void OnClickUser() { ShowTerms("user"); }
    void OnClickPrivacy() { ShowTerms("yinsi"); }
    static void ShowTerms(const char* which);
    void OnAgreeChanged(bool agrees);

    void OnDirLoadSuccess(bool fromAuthLogin);
    void ShowNotifyUI(std::string title, std::string contentUrl, bool isLogin);
    void OnAuthFailed();
    void OnAuthLogout();
    void SetAgreeUserPrivacy(bool agree);

    Ref<Node> m_tfLoadingEffBg, m_goContainer;
    Ref<Button> m_btnSelectSrv, m_btnSwitchAccount;
    Ref<Label> m_textSrvName, m_textSrvState, m_textVersion, m_textBottom;
    Ref<Image> m_imgSrvState, m_imgLogo, m_imgBg;
    std::vector<Ref<Node>> m_bgEffectList;
    Ref<AccountLoginWidget> m_accountLogin;
    Ref<GameTimer> m_autoLoginTimer;
    bool m_agreedUserPrivcy = false;
    struct Notice {
        std::string title, url;
    } m_waitingNotice;
    Ref<Toggle> m_userPrivacyToggle;
};
