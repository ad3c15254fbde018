/*
 * Keeps one event button in step with the battle's event system and sends the request when it is
 * clicked. RefreshState is the common path for the first fill, the frame tick and the notices. It
 * works on stored values where it can and asks the event system only when they may be stale, while
 * the countdown is worked out on each call.
 */
#include "MiniMapUIEventBtn.h"

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/EventCfgMgr.h"
#include "battle/EventNetMgr.h"
#include "battle/EventSys.h"
#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IBattleUI.h"
#include "events/ITaskLogicEvent.h"
#include "ui/DSpriteHelper.h"
#include "ui/UISys.h"

void MiniMapUIEventBtn::ScriptGenerator() {
    BindClick("m_btnEvent", &MiniMapUIEventBtn::OnClickEventBtn);
    Bind(m_imgBtn, "m_btnEvent");
    Bind(m_imgCD, "m_btnEvent/m_imgCD");
    Bind(m_textCountDown, "m_btnEvent/m_textCountDown");
}

void MiniMapUIEventBtn::RegisterEvent() {
    AddUIEvent(ITaskLogicEvent_Event::OnEventDataChange, {this, [this](auto&&...) { CheckAgain(); }});
    AddUIEvent(IBattleUI_Event::UsePipeline, {this, [this](auto&&...) { CheckAgain(); }});
}

void MiniMapUIEventBtn::Init(engine::Ref<const ResDef::EventConfig> config) {
    if (!config) return;
    m_eventID = config->EventID;
    m_totalCD = EventCfgMgr::Instance().GetEventCD(m_eventID);
    DSpriteHelper::SetSprite(m_imgBtn, config->Icon);
    DSpriteHelper::SetSprite(m_imgCD, config->MaskIcon);
    RefreshState();
}

void MiniMapUIEventBtn::CheckAgain() {
    // Without this flag a button that can be operated would keep its stored state, and a new wait
    // would go unnoticed.
    m_needReCheck = true;
    RefreshState();
}

void MiniMapUIEventBtn::RefreshState() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    // A blocked button asks again on each call, so its veil lifts without any notice. A free one
    // waits for CheckAgain.
    if (m_needReCheck || m_canotOperateState) {
        m_canotOperateState = !battle->EventSys().CheckCanOperate(m_eventID, false);
        m_imgCD->SetEnabled(m_canotOperateState);
        m_cdEndTime = battle->EventSys().GetCDEndTime(m_eventID);
        m_needReCheck = false;
    }
    RefreshCD();
}

void MiniMapUIEventBtn::RefreshCD() {
    std::string text;
    if (m_cdEndTime != 0) {
        // The subtraction is done in 64 bits and the result held between 0 and 86400, a day in
        // seconds. An end at 1000 with the server at 970 leaves 30; of a total of 60 that fills
        // half the veil.
        const std::int32_t left = static_cast<std::int32_t>(std::clamp<std::int64_t>(std::int64_t{m_cdEndTime} - TimeUtil::GetServerSeconds(), 0, 86400));
        text = std::to_string(left);
        if (m_totalCD != 0) m_imgCD->SetFillAmount(static_cast<float>(left) / static_cast<float>(m_totalCD));
    } else {
        // No end time means no number: the text is emptied, and the veil, if enabled, covers the
        // whole button.
        m_imgCD->SetFillAmount(1);
    }
    // This runs in every frame, so the label is touched only when the second changes.
    if (m_textCountDown->Text() != text) m_textCountDown->SetText(text);
}

void MiniMapUIEventBtn::OnClickEventBtn() {
    constexpr std::int32_t kTextNotReady = 20100008;
    const auto battle = BattleContext::CurBattle();
    if (battle && !battle->EventSys().CheckCanOperate(m_eventID, true)) return;
    if (m_cdEndTime != 0 && TimeUtil::GetServerSeconds() < m_cdEndTime) return UISys::Mgr().ShowTipMsg(kTextNotReady);
    EventNetMgr::Instance().TriggleEventReq(m_eventID);
}
