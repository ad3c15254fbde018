// What the meeting decided. Who was voted out is kicked off the screen first.
#pragma once
#include "KickDuelUI.h"

class PlayerSortItem;
namespace net {
struct CSBattleEndNotify;
struct CSNotifyBattleMeeting;
}  // namespace net

class MeetingVoteResultUI : public KickDuelUI {
public:
    void InitResult(const net::CSNotifyBattleMeeting& res);
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;
    void PlayAnim() override;
    void PlayAnimOver() override;

private:
    using EndNotify = std::shared_ptr<const net::CSBattleEndNotify>;
    void ShowOutPlayer(const net::CSNotifyBattleMeeting& res);
    static void DressAs(UIActorWidget& figure, std::uint32_t uin);
    void ShowNobodyOut(const net::CSNotifyBattleMeeting& res);
    void ShowResult(const std::string& text, engine::Color color);
    void SaveBattleResultEntry(EndNotify notify) { m_battleEndNotify = std::move(notify); }

    Ref<Node> m_goResult, m_tfPlayerSort;
    Ref<Label> m_textResult, m_textSubResult;
    Ref<PlayerSortItem> m_playerSortItem;
    Ref<GameTimer> m_gameTimer;
    EndNotify m_battleEndNotify;  // the match has ended meanwhile; its result waits
};
