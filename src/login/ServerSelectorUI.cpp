/*
 * Fills a window with two pages, one with all servers sorted into area tabs and one with the
 * servers recommended to the player. Both read the server directory anew at each refresh, so
 * nothing of it is cached here but the row items. `RefreshAllNode` builds the tabs and opens the
 * one with the selected world through `OnClickAreaBtn`, the same path a click takes, which then
 * fills the server list. Clicking a server stores its id in the directory and closes the window.
 */
#include "ServerSelectorUI.h"

#include "DataCenterSys.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/ScrollView.h"
#include "events/ILoginUI.h"
#include "resources/ParamConfigMgr.h"

static const RegisterWindow<ServerSelectorUI> registered;

static WorldDirMgr& Servers() { return DataCenterSys::Instance().DirMgr(); }

void ServerSelectorUI::ScriptGenerator() {
    Bind(m_goAllSvrNode, "AllSvrNode");
    Bind(m_goRecommendSvrNode, "RecommendSvrNode");
    Bind(m_textNormalTips, "bkg/serverStateGroup/m_textNormalTips");
    Bind(m_textStopTips, "bkg/serverStateGroup/m_textStopTips");
    Bind(m_textHotTips, "bkg/serverStateGroup/m_textHotTips");
    BindClick("m_btnClose", &ServerSelectorUI::Close);
    BindClick("m_btnRecommendSvr", &ServerSelectorUI::ShowRecommendSvr);
    BindClick("m_btnAllSvr", &ServerSelectorUI::ShowAllSvr);
    Bind(m_scrollLeft, "AllSvrNode/LeftNode/m_scrollLeft");
    Bind(m_rectRootLeft, "AllSvrNode/LeftNode/m_scrollLeft/Viewport/m_rectRootLeft");
    Bind(m_itemLeftBtn, "AllSvrNode/LeftNode/m_scrollLeft/Viewport/m_rectRootLeft/m_itemLeftBtn");
    Bind(m_scrollSvr, "AllSvrNode/SvrListNode/m_scrollSvr");
    Bind(m_rectSvrList, "AllSvrNode/SvrListNode/m_scrollSvr/Viewport/m_rectSvrList");
    Bind(m_itemSvr, "AllSvrNode/SvrListNode/m_scrollSvr/Viewport/m_rectSvrList/m_itemSvr");
    Bind(m_rectReSvrList, "RecommendSvrNode/Scroll View/Viewport/m_rectReSvrList");
    Bind(m_itemReSvr, "RecommendSvrNode/Scroll View/Viewport/m_rectReSvrList/m_itemReSvr");
    // These three are the templates that rows are made from, so they must not show up as entries
    // themselves.
    for (const Ref<Node>& item : {m_itemLeftBtn, m_itemSvr, m_itemReSvr}) item->SetActive(false);
}

void ServerSelectorUI::RegisterEvent() { AddUIEvent(ILoginUI_Event::OnLoadDirSuccess, {this, &ServerSelectorUI::OnLoadDirSuccess}); }

void ServerSelectorUI::OnCreate() {
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    m_textNormalTips->SetText(texts.GetText(ID_LABEL_SVR_STATE_NEW));
    m_textHotTips->SetText(texts.GetText(ID_LABEL_SVR_STATE_HOT));
    m_textStopTips->SetText(texts.GetText(ID_LABEL_SVR_STATE_MAINTENANCE));
    ShowAllSvr();
}

// The timer callbacks work on this window, so pending ones must not outlive it.
void ServerSelectorUI::OnDestroy() {
    GameTimerMgr::Instance().DestroyTimer(m_gameTimerLeft);
    GameTimerMgr::Instance().DestroyTimer(m_gameTimerRight);
}

void ServerSelectorUI::ShowPage(bool all) {
    m_goAllSvrNode->SetActive(all);
    m_goRecommendSvrNode->SetActive(!all);
    all ? RefreshAllNode() : RefreshRecommendNode();
}

// Refreshes both pages, whichever is showing, and whatever the argument says.
void ServerSelectorUI::OnLoadDirSuccess(bool) {
    RefreshAllNode();
    RefreshRecommendNode();
}

void ServerSelectorUI::RefreshAllNode() {
    const std::vector<ServerAreaData> areas = Servers().GetServerAreaList();
    const std::int32_t span = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::SelectSvrGroupSpan);
    AdjustIconNum(m_svrSelectTabItems, static_cast<int>(areas.size()), m_rectRootLeft, m_itemLeftBtn);
    for (std::size_t i = 0; i < areas.size(); ++i) {
        SvrSelectTab& tab = *m_svrSelectTabItems[i];
        // The range in the label follows from the tab's position, not from the worlds in it. With
        // a span of 10 the first tab reads 1 to 10 and the second 11 to 20.
        const std::int32_t first = static_cast<std::int32_t>(i) * span + 1;
        tab.AreaIdx = areas[i].AreaIdx();
        tab.UpdateUI(first, first + span - 1);
        // Must come before the direct call of `OnClickAreaBtn` below, which reads the area back
        // from this bound parameter.
        tab.BindClickEvent({this, &ServerSelectorUI::OnClickAreaBtn}, tab.AreaIdx);
        // Only the area that holds the selected world is opened and scrolled to. If none does, no
        // tab is opened here.
        if (!areas[i].IsWorldInArea(Servers().SelectWorldId())) continue;
        OnClickAreaBtn(tab);
        ScrollLater(m_gameTimerLeft, "serverSelectorUIL", m_scrollLeft, m_rectRootLeft, tab.node(), static_cast<int>(i));
    }
}

void ServerSelectorUI::OnClickAreaBtn(SvrSelectTab& tab) {
    const auto area = tab.EventParam1<std::int32_t>();
    for (const auto& other : m_svrSelectTabItems) other->SetState(other->AreaIdx == area);
    // An area that the directory does not know gives an empty list, which `Fill` then shows as no
    // servers.
    const std::optional<ServerAreaData> data = Servers().GetSvrAreaData(area);
    std::vector<WorldInfoPtr> worlds = data ? data->ListServer() : std::vector<WorldInfoPtr>();
    std::ranges::stable_sort(worlds, {}, [](const WorldInfoPtr& world) { return world->world_id; });
    Fill(m_allSvrItems, worlds, m_rectSvrList, m_itemSvr);
    // `Fill` has made item `i` stand for `worlds[i]`, so the index finds the right row. An area
    // without the selected world leaves the scroll position alone.
    for (std::size_t i = 0; i < worlds.size(); ++i)
        if (worlds[i]->world_id == Servers().SelectWorldId())
            ScrollLater(m_gameTimerRight, "serverSelectorUIR", m_scrollSvr, m_rectSvrList, m_allSvrItems[i]->node(), static_cast<int>(i));
}

void ServerSelectorUI::RefreshRecommendNode() {
    std::vector<WorldInfoPtr> worlds = Servers().GetAllHaveRoleDataSvrInfo();
    // Servers where the account already has a role take the whole page; recommended ones are the
    // fallback when there are none.
    if (worlds.empty()) worlds = Servers().GetAllRecommendSvrInfo();
    Fill(m_recommendSvrItems, worlds, m_rectReSvrList, m_itemReSvr);
    engine::Layout::Rebuild(m_rectReSvrList);
}

void ServerSelectorUI::Fill(Items& items, const std::vector<WorldInfoPtr>& worlds, Ref<Node> content, Ref<Node> itemTemplate) {
    // Has to come first, as the loop relies on one item for each world. Items may have shown
    // another server before, so text, state and click parameter are all set again.
    AdjustIconNum(items, static_cast<int>(worlds.size()), content, itemTemplate);
    for (std::size_t i = 0; i < worlds.size(); ++i) {
        items[i]->UpdateUI(*worlds[i]);
        items[i]->SetState(worlds[i]->world_id == Servers().SelectWorldId());
        items[i]->BindClickEvent({this, &ServerSelectorUI::OnClickServer}, worlds[i]->world_id);
    }
}

void ServerSelectorUI::OnClickServer(SvrSelectItem& item) {
    Servers().SetSelectWorldId(item.EventParam1<std::int32_t>());
    Close();
}

void ServerSelectorUI::ScrollLater(Ref<GameTimer>& timer, const char* name, Ref<ScrollView> view, Ref<Node> content, Ref<Node> item, int index) {
    constexpr float kLaidOut = 0.04f;
    // Drops a scroll that is still waiting, so after two quick clicks on tabs only the last one
    // moves the list.
    GameTimerMgr::Instance().DestroyTimer(timer);
    // The item's height is read when the timer fires, not now, because the layout may not have
    // given it one yet.
    timer = GameTimerMgr::Instance().CreateOnceTimer(name, kLaidOut, {this, [=] { JustCenterOnChild(*view, *content, item->Height(), index); }});
}

void ServerSelectorUI::JustCenterOnChild(ScrollView& view, Node& content, float itemHeight, int index) {
    // Position 1 is the top and 0 the bottom. With content 1000 high, a viewport of 400 and rows
    // of 100, index 3 has 300 above it out of 600 to scroll, which gives 0.5. Index 8 would go
    // past the end and is capped, giving 0. If everything fits, `room` is not positive and the
    // division is skipped.
    const float room = content.Height() - view.ViewportHeight(), above = static_cast<float>(index) * itemHeight;
    if (room > 0) view.SetVerticalNormalizedPosition(1 - std::min(above / room, 1.0f));
    view.StopMovement();
}
