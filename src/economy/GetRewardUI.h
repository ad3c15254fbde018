// Celebrates what the player was given.
//
//     GameEvent::Get<ICommUI>()->ShowGetRewardUI(awardList, false);
#pragma once
#include "core/GameTimerMgr.h"
#include "economy/RewardItem.h"
#include "ui/UISys.h"

// Shows a list of rewards in a modal window of the top layer. The rewards come either as a server
// award list or as display data prepared beforehand, and the item widgets are kept in two lists,
// one for each layout.
class UIEffectSortingLayer;
namespace net {
struct CSBootyAwardList;
}

class GetRewardUI : public UIWindowTpl<GetRewardUI> {
public:
    void Init(std::shared_ptr<const net::CSBootyAwardList> awardList, bool bShowExp);
    void Init(BootyBaseShowDataList dataList);
    void SetTitle(std::int32_t textId);  // afterwards, in place of "Your reward"

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnSortingOrderChg() override;

private:
    using Items = std::vector<Ref<RewardItemEx>>;
    // Taking the widget list and its root as arguments lets one routine serve both layouts. The
    // two must belong together, as must the root and the m_rewardItem list it fills.
    void Fill(Items& items, const Ref<Node>& root, const BootyBaseShowDataList& dataList);

    Ref<Node> m_rectBg, m_imgTitle, m_itemReward, m_rectRoot1, m_rectRoot2, m_tfEffectParent;
    Ref<Label> m_textTitle;
    Items m_rewardItem1, m_rewardItem2;  // a row of few; a scrolling grid of many
    Ref<UIEffectSortingLayer> m_effectSortingLayer;
    std::uint32_t m_loopSoundId = 0;
    GameTimerMgr::Timer m_waitTimer;
};
