// A small game that a task consists of. Its window opens when the match server lets the player begin.
//
//     class WashBodyGameUI : public MiniGameBaseUI { void OnInitDataAction() override; … };
//     static const RegisterWindow<WashBodyGameUI> registered;   // in its .cpp file
//
//     TaskComplete(true, 1, true);   // won: the server hears of it, and the window goes after a second
#pragma once
#include "engine/Tween.h"
#include "resources/MapObjects.h"
#include "ui/UIWindow.h"

class MiniGameBaseUI : public UIWindow {
public:
    bool IsFullScreen() const override { return !m_shrinks; }
    // Whoever leaves after the last move has won.
    bool OnBackKey() override {
        ReportWon();
        return false;
    }
    void InitData(std::int32_t miniGameID);
    // In front of the window's pictures; none when there is no such effect.
    static Ref<Node> CreateEffect(std::uint32_t effectId, const Ref<Node>& parent);

protected:
    void ScriptGenerator() override;  // the close button
    void OnSortingOrderChg() override;
    // The game's own beginning, when its window stands and `m_miniGameID` is known.
    virtual void OnInitDataAction() {}
    // The server hears that the player left. Some games end without telling it: they do not call this.
    void OnDestroy() override;

    // The game's row; none when there is none.
    Ref<const ResDef::MiniGameBaseCfg> Config() const;
    void TaskComplete(bool needAutoClose, float delayCloseTime, bool isShowTip);
    // Shrinks away after the delay and a moment that all games add.
    void AutoClose(float delayCloseTime);

    std::int32_t m_miniGameID = 0;
    bool m_isWon = false;  // the last move is made; only the end still plays

private:
    void OnClickClose();
    void ReportWon();
    void LeaveWhatIsRepaired();
    void ShowWhatIsBehind();
    bool m_shrinks = false;
    std::int32_t m_closeTweenId = engine::Tween::kNone;
};
