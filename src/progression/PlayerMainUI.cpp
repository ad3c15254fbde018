/*
 * Shows the profile in a window with a single outer tab, whose page, `PlayerMainPage`, brings its
 * own tabs. `BindMemberProperty` builds the page and a glow effect on the nodes that
 * `ScriptGenerator` bound. The effect belongs to the window: it gets its layer anew when the
 * sorting order changes and is destroyed along with the window.
 */
#include "PlayerMainUI.h"

#include "PlayerMainPage.h"
#include "PlayerMainUITabItem.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/TextConfigMgr.h"
#include "events/ICommUI.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

static const RegisterWindow<PlayerMainUI> registered;

void PlayerMainUI::ScriptGenerator() {
    Bind(m_tfEffect, "m_tfEffect");
    Bind(m_tfTabNode, "m_tfTabNode");
    Bind(m_tfPageNode, "m_tfPageNode");
    BindClick("m_btnHome", &PlayerMainUI::OnClickHomeBtn);
    BindClick("m_btnClose", &PlayerMainUI::Close);
}

void PlayerMainUI::BindMemberProperty() {
    constexpr std::int32_t kPersonPages = 0, kTextProfile = 20490001;
    constexpr std::uint32_t kGlowWorms = 73;
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tfTabNode, m_tfPageNode, this);
    m_switchPageMgr->BindChildPage<PlayerMainPage>(kPersonPages, TextConfigMgr::Instance().GetText(kTextProfile));
    m_switchPageMgr->CreatTab<PlayerMainUITabItem>(kPersonPages);
    m_switchPageMgr->UpdateTabImage(kPersonPages, "gr_icon_gere", "gr_icon_gere_1");
    m_goEffect = UIEffectHelper::CreateUIEffectGoById(kGlowWorms, m_tfEffect);
    // Called by hand, since a change of order before this point found no effect and did nothing.
    OnSortingOrderChg();
}

void PlayerMainUI::OnSortingOrderChg() {
    if (m_goEffect) m_tfEffect->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
}
void PlayerMainUI::OnDestroy() { UIEffectHelper::DestroyGoUiEffect(m_goEffect); }

void PlayerMainUI::OnClickHomeBtn() {
    Close();
    // During a battle the window just closes, and the main screen stays away.
    if (!BattleContext::CurBattle()) GameEvent::Get<ICommUI>()->ShowGameMainUI();
}
