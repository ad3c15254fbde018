// Tabs and the pages they show. A page is made when one of its tabs is first chosen, and kept.
//
//     m_pages = engine::Make<SwitchPageMgr>(m_tfTabRoot, m_tfPageRoot, this);
//     m_pages->BindChildPage<MailPage>(1, "Mails");
//     m_pages->CreatTab<SwitchTabItem>(1, m_itemTab);
#pragma once
#include <functional>
#include <map>

#include "ChildPageBase.h"
#include "SwitchTabItem.h"

class SwitchPageMgr : public engine::Ending {
public:
    template <class T> using Ref = engine::Ref<T>;
    using Node = engine::Node;

    SwitchPageMgr(Ref<Node> grid, Ref<Node> childPageParent, UIWindowBase* uibase);

    // A tab may show several pages, and a page belong to several tabs.
    template <class T> void BindChildPage(std::int32_t childID, std::string tabName) {
        BindChildPage(childID, engine::ClassName<T>(), engine::Make<T>(), std::move(tabName));
    }
    // For each bound id that has none yet; then switches. Without a template they are made by type.
    template <class T> void CreatTab(std::int32_t initChildID, Ref<Node> tabTemp = nullptr, bool bestFit = false) {
        for (std::int32_t id : m_idList)
            if (!GetTab(id))
                AddTab(id, tabTemp ? m_uiWindow->CreateWidgetByTemplate<T>(tabTemp, m_tabGrid) : m_uiWindow->CreateWidgetByType<T>(m_tabGrid), bestFit);
        SwichPage(initChildID);
    }
    // Listeners hear of every switch, to the same id too; the first comes from -100.
    virtual void SwichPage(std::int32_t selectID);
    engine::Event<std::int32_t, std::int32_t>& SwitchAction() { return m_switchTabAction; }
    std::int32_t CurrentChildID() const { return m_currentChildID; }

    void SetCustomTabClickAction(std::int32_t tabIdx, engine::Handler<SwitchTabItem&> clickAction, std::any p1 = {}, std::any p2 = {}, std::any p3 = {});
    void UpdateTabImage(std::int32_t childId, std::string_view selectImg, std::string_view noSelectImg);
    void SetTabRedNode(std::int32_t tabId, bool isShow);

    Ref<SwitchTabItem> GetTab(std::int32_t id) const;
    template <class T> Ref<T> GetChildPage() const { return static_cast<T*>(GetChildPageByName(engine::ClassName<T>()).Get()); }
    Ref<ChildPageBase> GetChildPageByName(std::string_view pageName) const;
    bool ContainsChildPage(std::int32_t id) const { return m_tabs.contains(id); }
    const std::vector<std::int32_t>& GetTabIdList() const { return m_idList; }

private:
    struct Page {
        std::string_view name;
        engine::Own<ChildPageBase> waiting;  // until it is first shown; then the window has it
        Ref<ChildPageBase> page;
    };
    struct Tab {
        std::string name;
        std::vector<std::string_view> pages;
        Ref<SwitchTabItem> item;
    };
    void BindChildPage(std::int32_t childID, std::string_view pageName, engine::Own<ChildPageBase> page, std::string tabName);
    void AddTab(std::int32_t id, Ref<SwitchTabItem> item, bool bestFit);
    void TabOnClick(SwitchTabItem& tab) { SwichPage(tab.EventParam1<std::int32_t>()); }
    void ShowPagesOf(std::int32_t selectID);

    engine::Event<std::int32_t, std::int32_t> m_switchTabAction;
    Ref<Node> m_tabGrid, m_childPageParent;
    Ref<UIWindowBase> m_uiWindow;
    std::vector<Page> m_pages;           // in the order bound
    std::vector<std::int32_t> m_idList;  // too
    std::map<std::int32_t, Tab> m_tabs;
    std::int32_t m_currentChildID = -100;
    std::shared_ptr<ChildPageSharData> m_shareData = std::make_shared<ChildPageSharData>();
};
