// Who invites the player or wants to join: each is accepted, or declined with a phrase.
#pragma once
#include "match/InviteData.h"
#include "match/MatchInviteTabItem.h"
#include "match/MatchInviteUIItem.h"
#include "ui/UILoopRectViewWidget.h"
#include "ui/UISys.h"

class FriendItemBaseIno;

class MatchInviteUI : public UIWindowTpl<MatchInviteUI> {
public:
    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnUpdate() override;

private:
    using Entry = std::shared_ptr<const InviteData>;
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);
    void MakeTabs(std::vector<Ref<MatchInviteTabItem>>& tabs, Ref<Node> parent, std::int32_t firstText);
    void UpdateInfo();
    void UpdateRightPanel();
    void SetReply(std::int32_t textId);
    // False without a selection, so callers then fall back to the texts of an invitation.
    bool IsJoinRequest() const { return m_data && m_data->m_inviteItemType == InviteItemType::ApplyJoinRoom; }
    void Answer(bool accept, const std::string& reason);

    // Accepting sends an empty reason; only declining uses m_replyTextID.
    void OnClickAgreeBtn() { Answer(true, ""); }
    void OnClickDisagreeBtn();
    void OnClickChangeRankBtn();
    void OnClickTab(SwitchTabItem& tab);
    void OnClickItem(UILoopItemWidget& item);

    Ref<Label> m_textType, m_textInviteType, m_textRefuse, m_textChangeName, m_textIgnoreText;
    Ref<Node> m_rectPageNode, m_tfBaseInfo, m_goTabNode, m_tfTabNode, m_tfTabNode_JoinRoom, m_itemTemp;
    Ref<Toggle> m_toggleIgnore;
    Ref<UILoopRectViewWidget<MatchInviteUIItem>> m_loopScrollWidget;
    // Row indexes of the scrolling list point into this vector, so a change of its size has to be
    // followed by SetCount.
    std::vector<std::shared_ptr<InviteData>> m_itemList;
    // Shares ownership, so the entry stays readable after MatchSys has dropped it.
    Entry m_data;  // the selected one
    Ref<FriendItemBaseIno> m_baseInfo;
    // Both sets are built once in OnCreate; afterwards only their parent nodes are shown or
    // hidden.
    std::vector<Ref<MatchInviteTabItem>> m_inviteReplyList, m_joinRoomReplyList;
    // Text id of the chosen phrase, turned into text when it is shown and when it is sent.
    std::int32_t m_replyTextID = 0;
    float m_TempTime = 0;  // seconds left, as last shown
    // GameTime::time at creation, from which Answer measures how long touches are ignored.
    float m_openedAt = 0;
};
