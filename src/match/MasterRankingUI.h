// Ranked matches: the player's division, when they can be played, and the button that starts the search or ends it.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class DivisionCard;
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

private:
    void Refresh();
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

    Ref<Button> m_btnMatch, m_btnWatchAd;
    Ref<Node> m_imgCha;  // a touch stops the search
    Ref<Node> m_rectModelNode, m_tfAdAward, m_tfVipFreeAd;
    Ref<Label> m_textOpenTime, m_textSeasonTime, m_textMatch, m_textNoSeasonTip, m_textWatchAd, m_textAdAward, m_textFreeAd;
    Ref<DivisionCard> m_division;
    bool m_needWatchAd = false, m_isMatching = false;
    Ref<UIActorWidget> m_playerModelWidget;
    std::int32_t m_matchTime = 0;  // seconds of the search, as shown
    float m_matchTimer = 0;
    Ref<GameTimer> m_gameTimer, m_gameFreeAdTimer;
    std::int64_t m_leftTime = 0, m_leftFreeAdTime = 0;
};
