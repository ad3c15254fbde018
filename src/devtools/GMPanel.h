// Runs developers' commands: "$…" in the client, "#…" on the match's server, all others on the lobby's.
#pragma once
#include "net/CSMsgDelegate.h"
#include "protocol/Account.h"
#include "ui/UISys.h"

// Windows of this type are handled by class, not by pointer: callers such as GmCmdHandle ask UISys
// for `GMPanel` and must be ready to find none open.
class GMPanel : public UIWindowTpl<GMPanel> {
public:
    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    void ExcuteGM(const std::string& text);
    void ShowText(const std::string& text);
    void AddQuality();
    void DecQuality();
    void ShowShadowParma();
    void CloseGM() { UISys::Mgr().CloseWindow<GMPanel>(); }
    void DebugQuickEndLevel() {}  // a match ends on its server: "#setlefttime"

protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnVisible() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    using Action = void (GMPanel::*)(const std::string& text);
    // The action is a pointer to a member that takes a string, and both texts are bare pointers.
    // Whoever fills in a table must keep the characters alive, as string literals do.
    struct QuickGmButton {
        const char *name, *gmText;
        Action action;
    };
    // The view and the span only borrow, so whatever a button needs after this call has to be
    // copied or live in static storage.
    void AddQuickButtons(std::string_view list, std::span<const QuickGmButton> buttons);

    void OnEndEditor(std::string text);
    void HandleGmRes(CSMsgResult result, std::shared_ptr<const net::CSGMRes> answer);
    void RmdGmAction_AddAllMoney(const std::string& text);
    void RmdGmAction_CloseLog(const std::string& text);
    void SetTimeNextDay(const std::string& text);

    Ref<InputField> m_input;
    Ref<Label> m_labelResult, m_openLogLabel;
    std::int32_t m_gmCommendindex = 0;
};
