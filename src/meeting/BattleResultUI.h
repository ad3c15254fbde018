// The end of a match: first why it ended, then the winners, then what everybody did and what it earned.
#pragma once
#include "core/GameTimer.h"
#include "ui/SwitchPageMgr.h"
#include "ui/UICommonCfg.h"
#include "ui/UIWindow.h"

class BattleResultAwardItem;
class BattleResultChatWidget;
class BattleResultTransferPage;
class ShareTip;
class UIEffectSortingLayer;
namespace engine {
class Toggle;
}
namespace net {
struct CSBattleEndBootyNotify;
struct CSBattleEndNotify;
}  // namespace net

// Adds nothing to its base; it is the tab type that BindMemberProperty passes to CreatTab.
class BattleResultTabItem : public SwitchTabItem {};

// Nothing can be watched again yet.
class BattleResultReplayPage : public ChildPageBase {};

// Of the two notifies only the booty is kept. What the end notify says goes straight into the
// labels and pages, so a later stage cannot ask for it again.
class BattleResultUI : public UIWindow {
public:
    // Call it once the window is shown; it uses widgets made in BindMemberProperty.
    void Init(std::shared_ptr<const net::CSBattleEndNotify> notify);
    ModalType GetModalType() const override { return ModalType::NormalType; }
    bool IsFixedUI() const override { return true; }  // its buttons are the way out of the match
    bool OnBackKey() override;

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnSortingOrderChg() override;

private:
    void BindAction(BattleResultShowBtnType type, std::string_view name);
    void ShowSides(const net::CSBattleEndNotify& notify);
    void ShowMapName();
    void ShowWinReason(std::shared_ptr<const net::CSBattleEndNotify> notify);
    // Opens the transfer page, whichever stage was there before.
    void ChangeState();
    void OnShowBattleDetailResult();
    void ShowDivisionChange() const;
    void ShowAward(std::shared_ptr<const net::CSBattleEndBootyNotify> booty);
    void RefreshShareBtn();
    void OnShareUIClose();
    void SelectBattleResultBtnType(BattleResultShowBtnType type);
    // The old tab is ignored.
    void OnSwitchAction(std::int32_t oldTab, std::int32_t newTab);

    void OnClickQuitBtn();
    void OnClickAdBtn();
    void OnClickShareBtn();

    // Null until the booty has come, which may be before or after Init.
    std::shared_ptr<const net::CSBattleEndBootyNotify> m_battleEndBooty;
    // One for each award of the last booty, fitted by AdjustIconNum.
    std::vector<Ref<BattleResultAwardItem>> m_battleResultAwardItems;
    // The last answer of ShowAward; false before any booty, so no advert can start.
    bool m_canWatchAd = false;
    // Filled by BindAction, one icon for each action toggle.
    std::map<BattleResultShowBtnType, Ref<Image>> m_dictCommuniBtnImg;
    engine::Own<SwitchPageMgr> m_switchPageMgr;
    Ref<BattleResultTransferPage> m_resultTransferPage;
    Ref<BattleResultChatWidget> m_chat;
    // Made by the first RefreshShareBtn, not together with the other widgets.
    Ref<ShareTip> m_shareTip;
    Ref<UIEffectSortingLayer> m_effectSortingLayer;
    // Rebuilds the row of side counts after the normal page appears.
    Ref<GameTimer> m_onceTimer;
    Ref<Node> m_tfNormal, m_hlayReward, m_itemReward, m_tfWinEff, m_tfAd, m_tfVipFreeAd, m_tfShareTip, m_rectPageNode, m_rectWolfGuardNum, m_tfTransferPage,
        m_tfChatNode, m_tfTab;
    Ref<Label> m_textWolfWin, m_textGuardWin, m_textMap, m_textConfigWolf, m_textConfigGuard, m_textTitle;
    Ref<Button> m_btnQuit, m_btnAd, m_btnShare;
};
