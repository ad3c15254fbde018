// News of the game world: texts pass over the top of the screen, twice each and one after the other, some with the heads
// of two players between the words. Some play an effect for the players whom they concern.
#pragma once
#include <deque>
#include <memory>

#include "core/GameTimer.h"
#include "ui/UIWindow.h"

class PlayerHeadItem;
class UIEffectSortingLayer;
namespace net {
struct CSBroadcastNotifyRes;
}

class GameWorldTip : public UIWindow {
public:
    using Message = std::shared_ptr<const net::CSBroadcastNotifyRes>;
    void AddMessage(Message msg);
    // Whether the player has opened something: only the lobby and the match leave room where the texts pass.
    static bool IsCovered();

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    bool IsOnlySeen() const override { return true; }
    ModalType GetModalType() const override { return ModalType::NoneType; }
    bool IsCanClear() const override { return false; }
    bool IsFixedUI() const override { return true; }
    void PlayCloseAudio() override {}

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnDestroy() override;

private:
    struct News {
        Message msg;
        bool inMatch;  // it came in a match, for its players
    };
    // What came before a match waits until that is over, and everything as long as something lies there.
    static bool IsHeldBack(const News& news);
    std::deque<News>::iterator Next();

    void ShowExtraInfo(const net::CSBroadcastNotifyRes& res);
    void PlayEffect(std::int32_t effectId);
    void DelayAutoClose();
    void AutoClose();

    bool IsScrolling() const { return m_cortScrolling && m_cortScrolling->IsRunning(); }
    engine::Routine Scrolling();
    // What is to pass, laid out; none when there is nothing to see.
    Ref<Node> LayOut(const net::CSBroadcastNotifyRes& msg);
    bool LayOutWithHeads(const net::CSBroadcastNotifyRes& msg, const std::string& text);

    Ref<Node> m_tfTipPanel, m_hlayHeadTip, m_tfHeadIcon1, m_tfHeadIcon2, m_tfEff;
    Ref<Label> m_textTip, m_textTip1, m_textTip2, m_textTip3;
    GameRoutine m_cortScrolling;
    std::deque<News> m_msgQueue;
    std::int32_t m_tweenId = -1;
    Ref<Node> m_goEff;
    Ref<UIEffectSortingLayer> m_sortingLayer;
    Ref<PlayerHeadItem> m_headItem1, m_headItem2;
    Ref<GameTimer> m_gameTimer;
};
