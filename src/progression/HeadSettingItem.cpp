/*
 * Draws one head or photo of the list and reports clicks on it. SetValue takes the entry, resets
 * the selection mark and lets SetState work out mask, lock and tip. A click sends SelectHeadItem
 * as an event, and each item that hears it compares ids to switch its own mark on or off.
 */
#include "HeadSettingItem.h"

#include "HeadDataMgr.h"
#include "PlayerHeadItem.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IHeadSettingUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Account.h"

void HeadSettingItem::ScriptGenerator() {
    Bind(m_tfIconNode, "m_tfIconNode");
    Bind(m_imgMask, "m_imgMask");
    Bind(m_goLock, "m_imgMask/m_goLock");
    Bind(m_goSelect, "m_goSelect");
    Bind(m_imgTip, "m_imgTip");
    Bind(m_textTip, "m_imgTip/m_textTip");
    BindClick("m_btnClickHead", &HeadSettingItem::OnClickHead);
}

void HeadSettingItem::BindMemberProperty() {
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfIconNode);
    m_playerHeadItem->SetIconBtnCanClick(false);
    m_playerHeadItem->ActiveSex(false);
}

void HeadSettingItem::RegisterEvent() { AddUIEvent(IHeadSettingUI_Event::SelectHeadItem, {this, &HeadSettingItem::SelectHeadItem}); }

void HeadSettingItem::SetValue(std::shared_ptr<PlayerHeadItemParam> data, std::int32_t index) {
    m_index = index;
    m_curHeadItemParam = data;
    // Stays off until the next SelectHeadItem event, which HeadSettingPage sends once it has
    // filled its items.
    m_goSelect->SetActive(false);
    m_playerHeadItem->SetHeadImg(data);
    if (const auto player = DataCenterSys::Instance().CurPlayerData()) m_playerHeadItem->SetFrame(player->DecorationData().HeadFrame);
    SetState();
}

void HeadSettingItem::SetState() {
    constexpr std::int32_t kTextChecking = 20080006, kTextInUse = 20080007, kTextRefused = 20080018;
    const PlayerHeadItemParam& head = *m_curHeadItemParam;
    const bool isUsed = HeadDataMgr::Instance().IsCurUseHeadIcon(head);
    // A head without a photo entry counts as 1, which means checked. A photo at 0 is still being
    // checked, and other values are shown as refused.
    const std::int32_t check = head.m_photoEntry ? head.m_photoEntry->IsVerified : 1;
    const bool isLocked = !head.m_isCustom && !head.IsActive();
    // A photo with check 0 gets the mask and the tip but no lock, since custom heads are never
    // locked. An active head with check 1 gets no mask, and a tip only while it is in use.
    m_imgMask->Owner().SetActive(isLocked || check != 1);
    m_goLock->SetActive(isLocked);
    m_imgTip->Owner().SetActive(isUsed || check != 1);
    m_textTip->SetText(TextConfigMgr::Instance().GetText(check == 0 ? kTextChecking : check == 1 ? kTextInUse : kTextRefused));
}

// Compares ids, so two separate params for the same head still match. A null param leaves the mark
// as it was.
void HeadSettingItem::SelectHeadItem(std::shared_ptr<PlayerHeadItemParam> param, std::int32_t) {
    if (param && m_curHeadItemParam) m_goSelect->SetActive(param->m_id == m_curHeadItemParam->m_id);
}

void HeadSettingItem::OnClickHead() {
    m_goSelect->SetActive(true);
    GameEvent::Get<IHeadSettingUI>()->SelectHeadItem(m_curHeadItemParam, m_index);
}

void HeadSettingItem::ActiveHeadFrameIcon(bool active) { m_playerHeadItem->ActiveFrame(active); }
