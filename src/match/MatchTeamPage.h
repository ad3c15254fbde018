// The players of one tab of the team window; those who can be invited stand first.
#pragma once
#include "match/MatchTeamPageItem.h"
#include "ui/ChildPageBase.h"
#include "ui/UILoopRectViewWidget.h"

class MatchTeamPage : public ChildPageBase {
public:
    void OnPageShowed(std::int32_t oldShowType, std::int32_t newShowType) override;

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);
    void ForceUpdateInfo();
    void SortInfo();
    static int Priority(const ContactsData& contact);

    Ref<UILoopRectViewWidget<MatchTeamPageItem>> m_loopScrollWidget;
    std::vector<std::shared_ptr<ContactsData>> m_itemList;
    Ref<Node> m_itemTemp, m_goEmpty;
    FriendUITabType m_curType = FriendUITabType::ALL;
};
