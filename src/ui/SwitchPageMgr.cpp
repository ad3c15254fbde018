#include "SwitchPageMgr.h"

#include <algorithm>

#include "core/DLogger.h"

SwitchPageMgr::SwitchPageMgr(Ref<Node> grid, Ref<Node> childPageParent, UIWindowBase* uibase)
    : m_tabGrid(grid), m_childPageParent(childPageParent), m_uiWindow(uibase) {}

void SwitchPageMgr::BindChildPage(std::int32_t childID, std::string_view pageName, engine::Own<ChildPageBase> page, std::string tabName) {
    if (!ContainsChildPage(childID)) m_idList.push_back(childID);
    Tab& tab = m_tabs[childID];
    tab.name = std::move(tabName);
    if (std::find(tab.pages.begin(), tab.pages.end(), pageName) == tab.pages.end()) tab.pages.push_back(pageName);
    if (!GetChildPageByName(pageName)) {
        Ref<ChildPageBase> made = page.get();
        m_pages.push_back({pageName, std::move(page), made});
    }
}

void SwitchPageMgr::AddTab(std::int32_t id, Ref<SwitchTabItem> item, bool bestFit) {
    item->UpdateTabName(m_tabs[id].name, bestFit);
    item->BindClickEvent({this, &SwitchPageMgr::TabOnClick}, id);
    m_tabs[id].item = item;
}

void SwitchPageMgr::SwichPage(std::int32_t selectID) {
    std::int32_t previous = m_currentChildID;
    if (selectID != previous) {
        if (!ContainsChildPage(selectID)) return DLogger::EditorFatal("no page is bound to the tab {0}", selectID);
        ShowPagesOf(selectID);
        for (auto& [id, tab] : m_tabs)
            if (tab.item) tab.item->SetState(id == selectID);
    }
    m_currentChildID = selectID;
    m_switchTabAction.Send(previous, selectID);
}

void SwitchPageMgr::ShowPagesOf(std::int32_t selectID) {
    std::vector<std::string_view> shown = m_tabs[selectID].pages;
    auto isShown = [&](const Page& page) { return std::find(shown.begin(), shown.end(), page.name) != shown.end(); };
    for (Page& page : m_pages) {
        if (!page.waiting || !isShown(page)) continue;
        if (m_uiWindow->AdoptResource(std::move(page.waiting), page.name, "UI/" + std::string(page.name), m_childPageParent, true))
            page.page->InitData(m_shareData);
    }
    for (const Page& page : m_pages) {
        if (page.waiting || !page.page) continue;
        page.page->Show(isShown(page));
        if (isShown(page)) page.page->OnPageShowed(m_currentChildID, selectID);
    }
}

engine::Ref<SwitchTabItem> SwitchPageMgr::GetTab(std::int32_t id) const {
    auto tab = m_tabs.find(id);
    return tab == m_tabs.end() ? nullptr : tab->second.item;
}

engine::Ref<ChildPageBase> SwitchPageMgr::GetChildPageByName(std::string_view pageName) const {
    for (const Page& page : m_pages)
        if (page.name == pageName) return page.page;
    return nullptr;
}

void SwitchPageMgr::SetCustomTabClickAction(std::int32_t tabIdx, engine::Handler<SwitchTabItem&> clickAction, std::any p1, std::any p2, std::any p3) {
    GetTab(tabIdx)->BindClickEvent(std::move(clickAction), std::move(p1), std::move(p2), std::move(p3));
}

void SwitchPageMgr::UpdateTabImage(std::int32_t childId, std::string_view selectImg, std::string_view noSelectImg) {
    if (Ref<SwitchTabItem> tab = GetTab(childId)) tab->UpdateTabImage(selectImg, noSelectImg);
}

void SwitchPageMgr::SetTabRedNode(std::int32_t tabId, bool isShow) {
    if (Ref<SwitchTabItem> tab = GetTab(tabId)) tab->SetRedNote(isShow);
}
