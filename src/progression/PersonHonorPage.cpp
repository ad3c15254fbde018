/*
 * Holds the career and medal pages as two tabs under one SwitchPageMgr. The career page draws only
 * when told whose data to show, so the first showing raises the matching event for it.
 */
#include "PersonHonorPage.h"

#include "HonorPageTabItem.h"
#include "PersonCareerPage.h"
#include "PersonMedalPage.h"
#include "core/TextConfigMgr.h"
#include "events/IChatUI.h"

void PersonHonorPage::ScriptGenerator() {
    Bind(m_tfTabNode, "m_tfTabNode");
    Bind(m_tfPageNode, "m_tfPageNode");
}

void PersonHonorPage::BindMemberProperty() {
    constexpr std::int32_t kCareer = 0, kMedals = 1, kTextCareer = 20490021, kTextMedals = 20490022;
    // The manager needs both nodes, so ScriptGenerator must have bound them.
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tfTabNode, m_tfPageNode, this);
    m_switchPageMgr->BindChildPage<PersonCareerPage>(kCareer, TextConfigMgr::Instance().GetText(kTextCareer));
    m_switchPageMgr->BindChildPage<PersonMedalPage>(kMedals, TextConfigMgr::Instance().GetText(kTextMedals));
    m_switchPageMgr->CreatTab<HonorPageTabItem>(kCareer, nullptr, true);
    for (std::int32_t id : m_switchPageMgr->GetTabIdList()) m_switchPageMgr->UpdateTabImage(id, "ge_btn_tabclick", "ge_btn_tabnor");
}

void PersonHonorPage::OnPageShowed(std::int32_t, std::int32_t) {
    // Later showings change nothing: the player stays the same while the page lives.
    if (std::exchange(m_init, true)) return;
    if (const auto other = OtherPlayer()) GameEvent::Get<IChatUI>()->InitCareerPageByOther(other);
    else GameEvent::Get<IChatUI>()->InitCareerPageBySelf();
}
