// All game servers, some to a tab, and those that suit the player best.
#pragma once
#include "SvrSelectItem.h"
#include "SvrSelectTab.h"
#include "core/GameTimer.h"
#include "ui/UIWindow.h"

// One window with two pages, of which just one is active at a time. The row items are kept in the
// members between refreshes and matched to the new data by index.
class ServerSelectorUI : public UIWindow {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    using Items = std::vector<Ref<SvrSelectItem>>;
    void ShowAllSvr() { ShowPage(true); }
    void ShowRecommendSvr() { ShowPage(false); }
    void ShowPage(bool all);
    void OnLoadDirSuccess(bool fromAuthLogin);
    void RefreshAllNode();
    void RefreshRecommendNode();
    void OnClickAreaBtn(SvrSelectTab& tab);
    void OnClickServer(SvrSelectItem& item);
    // Afterwards `items[i]` stands for `worlds[i]`; callers rely on that to find a row's node.
    void Fill(Items& items, const std::vector<WorldInfoPtr>& worlds, Ref<Node> content, Ref<Node> itemTemplate);
    // When the list has taken its size.
    void ScrollLater(Ref<GameTimer>& timer, const char* name, Ref<ScrollView> view, Ref<Node> content, Ref<Node> item, int index);
    // Reckons with rows of equal height and no gaps, `index` counting from 0 at the top.
    static void JustCenterOnChild(ScrollView& view, Node& content, float itemHeight, int index);

    Ref<Node> m_goAllSvrNode, m_goRecommendSvrNode;
    Items m_recommendSvrItems, m_allSvrItems;
    std::vector<Ref<SvrSelectTab>> m_svrSelectTabItems;
    // One for each scroll view, so a scroll of the server list does not cancel that of the tabs.
    Ref<GameTimer> m_gameTimerLeft, m_gameTimerRight;
    Ref<Label> m_textNormalTips, m_textStopTips, m_textHotTips;
    Ref<ScrollView> m_scrollLeft, m_scrollSvr;
    Ref<Node> m_rectRootLeft, m_itemLeftBtn, m_rectSvrList, m_itemSvr, m_rectReSvrList, m_itemReSvr;
};
