// Ranked matches: the player's division, when they can be played, and the button that starts the search or ends it.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class DivisionStarItem;
class UIActorWidget;

class MasterRankingUI : public UIWindowTpl<MasterRankingUI> {
public:
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;
    void OnSortingOrderChg() override;

private:
    void Refresh();
    void ShowDivision();
    void ShowEffect(std::int32_t effectId);
    void ShowStars();
    void ShowSeason();
    void ShowAdvert();
    void ShowModel();
    void ShowMatching();
    void SetMatchText(const std::string& text, bool isCount = false);
    void RefreshRoomDirtyData();
    void OnAdWatched(std::int32_t adType);

    void TickSeason();
    void TickFreeAd();
    void EndSeason();

    void OnClickTip();
    void OnClickRank();
    void OnClickSeason();
    void OnClickMatchBtn();
    void OnClickWatchAd();

    Ref<Button> m_btnTip, m_btnRank, m_btnSeason, m_btnMatch, m_btnWatchAd, m_btnClose, m_btnHome;
    Ref<Image> m_imgDivision;
    Ref<Node> m_tfIconEffect, m_tfDvisionStarNode, m_itemStar, m_rectModelNode, m_tfAdAward, m_tfVipFreeAd, m_goEffect;
    Ref<Label> m_textStarNum, m_textDivisionName, m_textDivisionNum, m_textOpenTime, m_textSeasonTime, m_textMatch,
        m_textNoSeasonTip, m_textWatchAd, m_textAdAward, m_textFreeAd;
    std::vector<Ref<DivisionStarItem>> m_divStarItems;
    bool m_needWatchAd = false, m_isMatching = false;
    Ref<UIActorWidget> m_playerModelWidget;
    std::int32_t m_matchTime = 0;  // seconds of the search, as shown
    float m_matchTimer = 0;
    Ref<GameTimer> m_gameTimer, m_gameFreeAdTimer;
    std::int64_t m_leftTime = 0, m_leftFreeAdTime = 0;
};
