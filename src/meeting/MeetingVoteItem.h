// A player's card in the meeting. A touch during the vote offers to vote for the player.
#pragma once
#include "ui/UIWindowWidget.h"

class MicItem;
class PlayerHeadItem;
class PlayerSortItem;
struct BattlePlayerInfo;
namespace engine {
class HorizontalGroup;
}

class MeetingVoteItem : public UIWindowWidget {
public:
    // A vote is for good. So its buttons take no touch right after they came up: it may be the second of a double tap.
    static constexpr float kDeafSeconds = 0.4f;

    void Init(const Ref<BattlePlayerInfo>& info);
    // Who voted for the player, as far as the phase of the meeting shows it.
    void Refresh();

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    void ShowMarks();
    void ShowMic();
    void ShowVoters(std::vector<std::uint32_t> voters);
    void InitShieldVoice();
    void SetSpeaking(bool speaking);
    bool IsOf(std::uint32_t uin) const;
    // Why the local player cannot vote for this one now; 0: he can.
    std::int32_t GetRefusal() const;

    void OnClickBgBtn();
    void OnClickOkBtn();
    void OnClickNoBtn();
    void OnClickHeadBtn();
    void OnClickLikeBtn();
    void OnClickFlowerBtn();
    void OnClickShieldVoiceBtn();
    void ShowVoteBtn(bool show);

    void PlayerStartTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    void PlayerOverTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    void StopAllPlayerTalk() { SetSpeaking(false); }
    void ClickVoteItem(std::uint32_t uin);
    void ClickVoterHead(std::uint32_t uin);
    void VoteSuc() { ShowVoteBtn(false); }

    Ref<MicItem> m_micItem;  // none: the player wears no such icon
    bool m_isSpearking = false, m_isShieldVoice = false;
    Ref<PlayerHeadItem> m_headItem;
    Ref<PlayerSortItem> m_sortItem;
    Ref<BattlePlayerInfo> m_battlePlayer;
    std::uint32_t m_uin = 0;
    float m_nameRoom = 0;
    float m_offeredAt = 0;  // when the vote for this player came up
    std::vector<Ref<PlayerSortItem>> m_voteList;
    Ref<engine::HorizontalGroup> m_horizontalLayout;

    Ref<Image> m_imgBg, m_imgName, m_imgSex, m_imgShieldVoice;
    Ref<Label> m_textName, m_textShieldVoice;
    Ref<Node> m_goInfo, m_goSelf, m_goVoters, m_goVoted, m_goVoteBtn, m_tfHead, m_tfSort, m_goDead, m_goOffline, m_goLeft, m_goVoice, m_tfMic, m_imgShield,
        m_goSender, m_goAction;
};
