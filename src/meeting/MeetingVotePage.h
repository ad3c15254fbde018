// The meeting's phase with its clock, a card for each player, and who abstained.
#pragma once
#include "core/GameTimer.h"
#include "ui/UIWindowWidget.h"

class MeetingVoteItem;
class PlayerSortItem;
namespace engine {
class HorizontalGroup;
}

class MeetingVotePage : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void InitPlayerList();
    void RefreshItem();
    void RefreshStatu();
    void ShowTitle(std::int32_t titleId, std::int32_t statusId = 0);
    void SetTImeText();
    void TimerUpdate();
    void OnClickNoVoteBtn();

    std::int32_t m_voteCountDownLimit = 0;  // the last seconds of the vote are red and tick
    Ref<GameTimer> m_gameTimer;
    std::int32_t m_leftTIme = 0;
    float m_offeredAt = 0;  // when the button to skip came up
    std::vector<Ref<MeetingVoteItem>> m_meetingVoteItems;
    std::vector<Ref<PlayerSortItem>> m_giveUpVoteItems;
    Ref<engine::HorizontalGroup> m_horizontalLayout;
    Ref<Label> m_textTitle, m_textStatus, m_textTime;
    Ref<Node> m_goTime, m_tfContent, m_itemVote, m_goGiveUp, m_tfGiveUp, m_goBtn;
    Ref<Button> m_btnNoVote;
};
