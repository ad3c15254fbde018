// The lobby: the player, the party, the chat, and all ways into the game.
#pragma once
#include <map>

#include "core/GameTimer.h"
#include "login/GameMainUIBtnBase.h"
#include "ui/UIWindow.h"

// Names suffice here because the members hold these types through Ref or shared_ptr; a source that
// touches their members includes the full headers.
class CurrencyDisplayBlock;
class DivisionStarNode;
class GameMainMenuPage;
class PlayerData;
class PlayerHeadItem;
struct FuncOpenTypeList;

// GameMainUIController opens this window and then closes the normal windows sorted beneath it. The
// function buttons are items of their own, with their own clicks and red points, so the click
// handlers here are for the window's other controls.
class GameMainUI : public UIWindow {
public:
    ModalType GetModalType() const override { return ModalType::NoneType; }
    // Being fixed lets the texts of GameWorldTip pass over the lobby, which treats a topmost
    // window that is not fixed as a cover.
    bool IsFixedUI() const override { return true; }
    bool OnBackKey() override;  // closes the menu first
    // GameWorldTip asks this when the lobby is topmost: an open menu holds its texts back although
    // the window is fixed.
    bool IsMenuOpen() const;

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnUpdate() override;
    void OnVisible() override;
    void OnHidden() override;
    void OnSortingOrderChg() override;
    void OnDestroy() override;

private:
    // The button classes pass their function to the base in a default constructor, so T alone
    // tells which button is meant.
    template <class T> void AddBtn(Ref<Node> parent, float width = 0);
    void CheckAllFuncOpen();
    void OnFuncOpenDataChange(std::shared_ptr<FuncOpenTypeList> changeList);

    // ---- the player
    void RefreshHeadInfo();
    void RefreshPlayerInfo();
    void RefreshDivision();
    void RefreshCredit();
    void RefreshCurrencies();
    void RefreshVip();
    void RefreshMeunRedNode();

    // ---- the play button
    void OnRoomInfoChange();
    void RefreshRoomDirtyData();
    void RefreshInRoom(bool canShowAd);
    void RefreshAlone(bool canShowAd);
    // The views borrow their text, so whatever they point to must live until the call is over.
    void SetPlay(std::string_view sprite, std::string_view text);
    void ShowAdvert();
    void RefreshAdAward();
    void SetMatchingText(const std::string& time);
    void StartFreeAdTimer(std::int64_t left);
    void StopFreeAdTimer();
    void ShowFreeAdTime();
    void OnFreeAdTimer();

    // ---- clicks
    void OnClickHead();
    void OnClickPlayRankBtn();
    void OnClickDaShiSaiBtn();
    void OnClickZiDingYiBtn();
    void OnClickDivisionBtn();
    void OnClickVipBtn();
    void OnClickGMBtn();
    void OnClickBagBtn();
    void OnClickMenuBtn();
    void OnClickCloseMenuBtn();
    void ShowMenu(bool show);

    float m_matchTime = 0, m_matchTimer = 0;
    Ref<PlayerData> m_curPlayerData;
    Ref<PlayerHeadItem> m_playerHeadItem;
    // Held through the common base, so that different buttons can be checked and refreshed alike.
    // A map has one entry for a key, so two buttons cannot stand under the same number.
    std::map<std::uint32_t, Ref<GameMainUIBtnBase>> m_btnDict;
    Ref<GameMainMenuPage> m_gameMainMenu;
    Ref<DivisionStarNode> m_divisionStarNode;
    bool m_isMatching = false;   // the counter shows
    bool m_isSeen = false;       // for a frame at least
    bool m_needWatchAd = false;  // the next press shows an advert
    Ref<CurrencyDisplayBlock> currencyDisplayBlock;
    engine::Vec3 m_goldPos;
    float m_currencyWidth = 0;
    Ref<Node> m_effectMainObj, m_effectRedObj, m_effectVipRedObj;
    Ref<GameTimer> m_gameFreeAdTimer;
    std::int64_t m_leftFreeAdTime = 0;

    Ref<Node> m_tfEffect, m_tfHead, m_tfStar, m_goMeunRed, m_goVipRed, m_goLockPlayNormal, m_goLockDaShiSai, m_goLockZiDingYi, m_tfAdAward, m_tfVipFreeAd,
        m_itemFunc, m_tfRight, m_tfLeft, m_tfTop, m_tfMenu, m_itemHomeChatMsg, m_tfPlayer, m_tfCurrency;
    Ref<Label> m_textName, m_textLevel, m_textDivision, m_textStar, m_textVip, m_textRank, m_textAdAward, m_textFreeAd;
    Ref<Image> m_imgDivision, m_imgVip, m_imgPlayRank, m_imgCha, m_imgAd;
    Ref<Button> m_btnBag, m_btnVip, m_btnCloseMenu, m_btnGM;
};
