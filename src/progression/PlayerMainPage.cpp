/*
 * Builds the tabs of a player's profile and the pages behind them, and lets other code jump to a
 * page by an event of `IChatUI`. `ScriptGenerator` has to bind the two nodes first, because
 * `BindMemberProperty` builds the switcher on them. A value of `PlayerMainDivideTab` serves as
 * page id, as offset of the tab's text and as row of the icon table, so the three have to stay in
 * the same order.
 */
#include "PlayerMainPage.h"

#include "PersonAlbumPage.h"
#include "PersonGiftPage.h"
#include "PersonHonorPage.h"
#include "PersonMainPage.h"
#include "PlayerSubDivideItem.h"
#include "core/TextConfigMgr.h"
#include "events/IChatUI.h"
#include "login/FuncOpenMgr.h"

void PlayerMainPage::ScriptGenerator() {
    Bind(m_tfTabRoot, "m_tfTabRoot");
    Bind(m_tfPageNode, "m_tfPageNode");
}

void PlayerMainPage::BindMemberProperty() {
    constexpr std::int32_t kTextFirstTab = 20490011;
    // Rows go by tab id, 0 to 3. `MessageBoardPage` would be 4 and has no page and no row: binding
    // it needs a fifth row first.
    static constexpr const char* kIcons[][2] = {{"gr_icon_zhuye", "ge_icon_zhuye_1"},
                                                {"gr_icon_xiangce", "ge_icon_xiangce_1"},
                                                {"gr_icon_liwu", "ge_icon_liwu_1"},
                                                {"gr_icon_rongyu", "gr_icon_rongyu_1"}};
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tfTabRoot, m_tfPageNode, this);
    // The name follows from the id: `GiftPage` is 2, so its text is 20490013.
    const auto bind = [&]<class Page>(PlayerMainDivideTab tab) {
        const auto id = static_cast<std::int32_t>(tab);
        m_switchPageMgr->BindChildPage<Page>(id, TextConfigMgr::Instance().GetText(kTextFirstTab + id));
    };
    bind.operator()<PersonMainPage>(PlayerMainDivideTab::MainPage);
    bind.operator()<PersonAlbumPage>(PlayerMainDivideTab::AlbumPage);
    bind.operator()<PersonGiftPage>(PlayerMainDivideTab::GiftPage);
    bind.operator()<PersonHonorPage>(PlayerMainDivideTab::HonorPage);
    m_switchPageMgr->CreatTab<PlayerSubDivideItem>(static_cast<std::int32_t>(PlayerMainDivideTab::MainPage), nullptr, true);
    for (std::int32_t id : m_switchPageMgr->GetTabIdList()) m_switchPageMgr->UpdateTabImage(id, kIcons[id][0], kIcons[id][1]);
    // The album's tab is seen only while its function is open.
    m_switchPageMgr->GetTab(static_cast<std::int32_t>(PlayerMainDivideTab::AlbumPage))
        ->Show(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_CUSTOM_HEAD, false));
}

void PlayerMainPage::RegisterEvent() { AddUIEvent(IChatUI_Event::JumpToPlayerMainCustomPage, {this, &PlayerMainPage::JumpToPage}); }
