/*
 * Shows one reward with its icon, quality, count and name. The animator, the got mark and the name
 * are tested before use because a template may lack them, while the icon, quality and number are
 * used without a test. The derived RewardItemEx leaves the reaction to a click to its owner.
 */
#include "economy/RewardItem.h"

#include "engine/Animator.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "ui/DUIUitl.h"
#include "ui/UIButtonSound.h"
#include "ui/UICommonCfg.h"

void RewardItem::BindMemberProperty() {
    Bind(m_animator, "animeNode");
    Bind(m_goComm, "animeNode/m_goComm");
    Bind(m_imgQuality, "animeNode/m_goComm/m_imgQuality");
    Bind(m_imgIcon, "animeNode/m_goComm/m_imgIcon");
    Bind(m_textNum, "animeNode/m_textNum");
    Bind(m_goGot, "animeNode/m_goGot");
    Bind(m_textName, "animeNode/m_textName");
    m_imgIcon->SetKeepAspect(true);
}

void RewardItem::InitItem(const BootyBaseShowData& showData, bool bindClickEvent) {
    m_goComm->SetActive(true);
    UICommonCfg::SetSprite(m_imgIcon, showData.Icon);
    UICommonCfg::SetSprite(m_imgQuality, showData.QualityIconName);
    SetName(UICommonCfg::GetColorDesc(showData.ItemName, showData.Quality));
    if (m_textName) UICommonCfg::SetCaiSeQualityColor(&m_textName->Owner(), showData.Quality);
    m_textNum->SetText("×" + std::to_string(showData.Num));
    // Captures the data by value, so a touch long after this call still has it, even when the
    // caller's object is gone.
    if (bindClickEvent) BindClickEvent({this, [showData](UILoopItemWidget&) { BootyHelper::CommonClickFunc(showData); }});
}

void RewardItem::EnableDefaultAni(bool enable) {
    if (m_animator) m_animator->SetEnabled(enable);
}
void RewardItem::SetGot(bool got) {
    if (m_goGot) m_goGot->SetActive(got);
}
void RewardItem::SetName(std::string_view text) {
    if (m_textName) m_textName->SetText(text);
}
void RewardItem::SetNameOutLine(engine::Color color) {
    if (m_textName) DUIUitl::SetOutlineColor(&m_textName->Owner(), color);
}

void RewardItemEx::BindMemberProperty() {
    RewardItem::BindMemberProperty();
    m_go->GetOrAdd<UIButtonSound>();
    // Reads m_clickAction at the moment of the click, so SetCallBack may come after binding and
    // may be called again to replace the action.
    m_go->GetOrAdd<engine::Button>()->OnClick().Add({this, [this] { m_clickAction(*this); }});
}
