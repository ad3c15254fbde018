// What the pages of the bag share: tabs, a list of things in rows, and a panel that tells about the chosen one and how
// long it lasts.
#pragma once
#include <span>

#include "core/GameTimerMgr.h"
#include "economy/BagPageItem.h"
#include "ui/SwitchPageMgr.h"
#include "ui/UILoopRectViewWidget.h"

// What lies below the tabs of a page: nothing, for they change the list only.
class BagItemSubPage : public ChildPageBase {};

class BagBasePage : public ChildPageBase {
public:
    void OnPageShowed(std::int32_t /*oldShowType*/, std::int32_t /*newShowType*/) override { Refresh(); }

protected:
    struct Tab {
        std::int32_t id, text;
    };

    void ScriptGenerator() override;
    void OnDestroy() override { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

    // ---- of each page
    // Lists what belongs to the current tab, and shows what is chosen, which then is no longer new.
    virtual void Refresh() = 0;
    virtual void InitItem(std::size_t index, BagPageItem& item) = 0;
    virtual void OnClickItem(std::size_t index) = 0;
    virtual void OnClickUseBtn() = 0;
    virtual void OnClickActiveBtn() {}
    virtual void OnSwitchTab(std::int32_t oldTab, std::int32_t newTab);

    void MakeTabs(std::span<const Tab> tabs);  // the first one is open
    void ShowList(std::size_t count);
    void ShowName(std::string_view name, std::string_view description);
    void ShowTimeLeft(bool isLimited, std::int64_t seconds);
    bool IsSeen() const { return m_go->ActiveInHierarchy(); }
    // Before the price is paid in a currency.
    static void AskToUnlock(std::int32_t currency, std::int32_t price, const std::string& name, Handler<> unlock);

    std::int32_t m_curTapType = 1;
    bool m_firstOpen = true;  // the next refresh chooses
    engine::Own<SwitchPageMgr> m_switchPageMgr;
    Ref<Image> m_imgIcon;
    Ref<Button> m_btnUse, m_btnActive;
    Ref<Node> m_rectModelNode;

private:
    Ref<engine::ListEntry> OnGetItemByIndex(RecyclingList&, std::int32_t index);
    void OnClickEntry(UILoopItemWidget& item) { OnClickItem(item.EventParam1<std::size_t>()); }
    void Tick();
    void WriteTimeLeft();

    Ref<Image> m_imgBG, m_imgEmpty;
    Ref<Node> m_rectPage, m_tfTabRoot, m_itemTab, m_itemGroup, m_goEmpty, m_tfItemDetail, m_hlayTime, m_imgRemainTime;
    Ref<Label> m_textDes, m_textName, m_textRemainTime;
    Ref<UILoopRectViewWidget<BagPageGroup>> m_loopList;
    std::size_t m_count = 0;
    GameTimerMgr::Timer m_gameTimer;
    std::int64_t m_leftTime = 0;
};
