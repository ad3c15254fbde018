/*
 * A window in which developers type commands or press ready-made buttons. Typed text and most
 * buttons end in ExcuteGM, which picks the receiver by the first character: the client itself, the
 * battle server or the game server. Answers come back through HandleGmRes and are added to the
 * result label. Typed texts also go into ClientGm's history, from which the Up key fetches them
 * again.
 */
#include "GMPanel.h"

#include "ClientGm.h"
#include "battle/BattleClient.h"
#include "core/BLogger.h"
#include "core/DLogger.h"
#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/Preferences.h"
#include "engine/Quality.h"
#include "engine/ScrollView.h"
#include "engine/Text.h"
#include "events/ICommUI.h"
#include "net/GameClient.h"

static const RegisterWindow<GMPanel> registered;

namespace {

constexpr const char* kLogIsClosed = "IsCloseLog2";

// With nothing stored the answer is 0, so the log counts as open.
bool IsCloseLog() { return engine::Preferences::Integer(kLogIsClosed, 0) > 0; }

// TwoDigits(7, ':') gives "07:", longer numbers stay whole, and without a second argument nothing
// is added.
std::string TwoDigits(std::int32_t number, char after = 0) {
    std::string text = std::string(number < 10 ? "0" : "") + std::to_string(number);
    return after ? text + after : text;
}

// Opens it when somebody asks for it.
class InputUIController : public IUiController {
    void RegUIMessage() override {
        // The controller listens even while no panel exists, so the event can create the window.
        GameEvent::AddListener(ICommUI_Event::ShowGmPannel, {this, [] { UISys::Mgr().ShowWindow<GMPanel>(); }});
    }
};
const RegisterController<InputUIController> controller;

}  // namespace

void GMPanel::ScriptGenerator() {
    Bind(m_input, "center/InputText");
    Bind(m_labelResult, "center/Panel/TextDisplay");
    BindClick("center/BtnClose", &GMPanel::CloseGM);
    BindClick("center/m_btnLessQuality", &GMPanel::DecQuality);
    BindClick("center/m_btnMoreQuality", &GMPanel::AddQuality);
}

void GMPanel::OnCreate() {
    // Each row holds the label, the text and the method that gets the text. Only ExcuteGM uses it;
    // the other methods ignore their parameter, so "log" or "addAllMoney" is never sent as a
    // command.
    static constexpr QuickGmButton kLeft[] = {
        {"货币大全", "addAllMoney", &GMPanel::RmdGmAction_AddAllMoney},
        {"清理背包", "clearbag", &GMPanel::ExcuteGM},
        {"关闭日志", "log", &GMPanel::RmdGmAction_CloseLog},
        {"直接进测试战斗", "$start 0 1001 101", &GMPanel::ExcuteGM},
        {"快速结束当前阶段", "#setlefttime 1", &GMPanel::ExcuteGM},
        {"设置自己是狼人", "#setwolf 1", &GMPanel::ExcuteGM},
    };
    static constexpr QuickGmButton kRight[] = {
        {"查看当前时间", "seetime", &GMPanel::ExcuteGM},
        {"还原服务器时间", "settime", &GMPanel::ExcuteGM},
        {"服务器时间加24H", "settimeNextDay", &GMPanel::SetTimeNextDay},
        {"快一小时", "nexthour", &GMPanel::ExcuteGM},
        {"测试刘海屏", "$DebugNScreen", &GMPanel::ExcuteGM},
        {"开关多语言模式", "$TestMulitLanguage", &GMPanel::ExcuteGM},
        {"测试自动登录", "$TestAutoLogin", &GMPanel::ExcuteGM},
    };
    AddQuickButtons("center/LeftQuickList", kLeft);
    AddQuickButtons("center/RightQuickList", kRight);
    m_input->OnEndEdit().Add({this, &GMPanel::OnEndEditor});
    GameClient::Instance().RegCmdHandle({this, &GMPanel::HandleGmRes});
    if (BattleClient::HasInstance()) BattleClient::Instance().RegCmdHandle({this, &GMPanel::HandleGmRes});
}

void GMPanel::AddQuickButtons(std::string_view list, std::span<const QuickGmButton> buttons) {
    const Ref<Node> parent = FindChild(list), pattern = parent->Find("ButtonTemp");
    for (const QuickGmButton& quick : buttons) {
        const Ref<Node> button = pattern->Copy(parent, true);
        const Ref<Label> label = button->Get<Label>("Text");
        label->SetText(quick.name);
        // The button that switches the log is recognised by its method. Its label is kept because
        // RmdGmAction_CloseLog rewrites it at each click.
        if (quick.action == &GMPanel::RmdGmAction_CloseLog) m_openLogLabel = label;
        // The row is captured as a copy, so the click does not depend on the loop's variable.
        button->Get<Button>()->SetClick({this, [this, quick] { (this->*quick.action)(quick.gmText); }});
    }
}

void GMPanel::OnVisible() { m_input->Activate(); }

void GMPanel::OnUpdate() {
    if (!engine::Input::Instance().KeyDown(engine::Key::Up)) return;
    std::string text;
    const bool isKnown = ClientGm::Instance().GetCommendByIndex(m_gmCommendindex, text);
    // With the history c, b, a, newest first, three presses show c, b and a. The fourth shows c
    // again with false, so the index becomes 1 and the fifth shows b. An empty history keeps it at
    // 0.
    m_gmCommendindex = isKnown ? m_gmCommendindex + 1 : text.empty() ? 0 : 1;
    if (!text.empty()) m_input->SetText(text);
    m_input->Activate();
}

void GMPanel::OnEndEditor(std::string text) {
    if (text.empty()) return;
    // The whole text becomes one entry of the history, even when its lines run as separate
    // commands below.
    ClientGm::Instance().AddCommend(text);
    // The new text is now entry 0, so the next Up key starts with it.
    m_gmCommendindex = 0;
    m_input->SetText("");
    if (engine::Input::Instance().KeyDown(engine::Key::Return)) m_input->Activate();  // for the next one
    // Cleared before the commands run, so the label holds only what came after this input.
    m_labelResult->SetText("");
    for (const std::string& line : engine::Split(text, "\n")) ExcuteGM(std::string(engine::Trim(line)));
}

void GMPanel::ExcuteGM(const std::string& text) {
    constexpr std::int32_t kTextNoMatch = 20010080;
    DLogger::Error("input : {0}", text);
    // Must stay ahead of the calls to front(), which need at least one character. Blank lines of a
    // longer input end here.
    if (text.empty()) return;
    // "$start 0 1001 101" reaches the client's own commands as "start 0 1001 101".
    if (text.front() == '$') return ClientGm::Instance().HandleClientGM(text.substr(1));
    // Text without a prefix goes to the game server whole. "#setwolf 1" goes to the battle server
    // as "setwolf 1", and without a battle the player gets only a tip.
    if (text.front() != '#') {
        GameClient::Instance().SendCSMsg(net::CSGMReq{.input = text});
    } else if (BattleClient::HasInstance()) {
        BattleClient::Instance().SendCSMsg(net::CSGMReq{.input = text.substr(1)});
    } else {
        UISys::Mgr().ShowTipMsg(kTextNoMatch);
    }
}

void GMPanel::ShowText(const std::string& text) {
    m_labelResult->SetText(m_labelResult->Text() + "\n" + text);
    m_labelResult->Owner().GetInParent<engine::ScrollView>()->SetVerticalNormalizedPosition(0);  // to the newest
}

void GMPanel::AddQuality() {
    engine::Quality::Increase();
    ShowShadowParma();
}
void GMPanel::DecQuality() {
    engine::Quality::Decrease();
    ShowShadowParma();
}
void GMPanel::ShowShadowParma() {
    using engine::Quality;
    ShowText(engine::Format("shadowCascades:{0}\nshadowDistance:{1}\nshadowProjection:{2}", Quality::kShadowCascades, Quality::kShadowDistance,
                            Quality::kShadowProjection));
}

void GMPanel::HandleGmRes(CSMsgResult result, std::shared_ptr<const net::CSGMRes> answer) {
    // The answer is read only when there was no error; otherwise the error code is shown in its
    // place.
    ShowText(result == CSMsgResult::NoError ? answer->msg : engine::Format("发送GM失败:{0}", result));
}

void GMPanel::RmdGmAction_AddAllMoney(const std::string&) {
    // The amount is added behind each entry, so one with its own parameter becomes "addmoney 8
    // 9999999".
    for (const char* money : {"addcountrymoney", "addwarmerit", "addg", "addd", "addbinddiamond", "addpvpmoney", "addexploit", "addguildmoney",
                              "addguildcontribute", "adddouqi", "addyin", "addbinddiamond", "addmoney 8", "addmoney 5"})
        ExcuteGM(std::string(money) + " 9999999");
}

void GMPanel::RmdGmAction_CloseLog(const std::string&) {
    constexpr std::uint32_t kWarningsAndFatal = 20, kAll = 31;
    // The stored setting is turned round and saved as 1 or 0, so the choice outlasts this window.
    // Both loggers get the same level.
    const bool close = !IsCloseLog();
    engine::Preferences::SetInteger(kLogIsClosed, close);
    DLogger::SetLevel(close ? kWarningsAndFatal : kAll);
    BLogger::SetLevel(close ? kWarningsAndFatal : kAll);
    // The label names what the next click will do, not the present state.
    m_openLogLabel->SetText(close ? "打开日志" : "关闭日志");
}

void GMPanel::SetTimeNextDay(const std::string&) {
    constexpr std::int32_t kDay = 86400;
    const DateTime next = TimeUtil::UtcToLocalDateTime(static_cast<std::uint32_t>(TimeUtil::GetServerSeconds() + kDay));
    // Sent without a prefix, so the game server gets it. The padding keeps every part after the
    // year two digits wide.
    ExcuteGM("settime " + TwoDigits(next.Year, '-') + TwoDigits(next.Month, '-') + TwoDigits(next.Day, ' ') + TwoDigits(next.Hour, ':') +
             TwoDigits(next.Minute, ':') + TwoDigits(next.Second));
}

void GMPanel::OnDestroy() {
    // Takes back what OnCreate registered, with the same object and method, so that no answer
    // reaches a destroyed panel. The battle client may have gone in the meantime, hence the check
    // before it is used.
    GameClient::Instance().RmvCmdHandle({this, &GMPanel::HandleGmRes});
    if (BattleClient::HasInstance()) BattleClient::Instance().RmvCmdHandle({this, &GMPanel::HandleGmRes});
}
