// A card of what the player has reached or wears. It becomes a picture: for another program, or for the phone's album.
#pragma once
#include "battle/UIActorWidget.h"
#include "engine/Routine.h"
#include "ui/UIWindow.h"

class DivisionStarItem;
class PlayerHeadItem;
class RewardMedalItem;

class ShareUI : public UIWindow {
public:
    // By a ShareType. The parameter is the division or the fashion, else 0.
    void Init(std::int32_t shareType, std::int32_t shareParam);

protected:
    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    ModalType GetModalType() const override { return ModalType::TransparentType; }
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnDestroy() override;

private:
    void InitPlayerData();
    void ShowDivision(std::int32_t division);
    void ShowFashion(std::int32_t heroId);
    void ShowModel(std::int32_t heroId);
    void ShowMedals();
    void SetBackground(std::string_view sprite);

    void OnClickSaveLocalBtn();
    void OnClickShareVXBtn();
    void OnClickShareQQBtn();
    void OnClickShareVXOBtn();
    void OnClickShareFbBtn();
    // Without a target the picture goes to the album.
    void StartShare(const char* target);
    engine::Routine CaptureScreenshot(const char* target);
    static bool SaveTextureToPhoto(const std::string& png);

    std::int32_t m_shareType = 0;
    bool m_isShooting = false;
    engine::RoutineHandle m_cortScreenShot;

    Ref<PlayerHeadItem> m_headItem;
    Ref<UIActorWidget> m_playerModelWidget;
    std::vector<Ref<RewardMedalItem>> m_rewardMedalItems;
    std::vector<Ref<DivisionStarItem>> m_divStarItems;
    Ref<Image> m_imgDivision, m_imgBg, m_imgLogo, m_imgErweima;
    Ref<Node> m_imgSlogen, m_goShareFashion, m_goShare, m_goErweima, m_goPlayerBaseIno, m_goMedal, m_tfMedal, m_itemMedal, m_goDisvision, m_tfDvisionStarNode,
        m_itemStar;
    Ref<Label> m_textLv, m_textName, m_textId, m_textStarNum, m_textDivisionName, m_textDivisionNum;
    Ref<Button> m_btnShareVX, m_btnShareQQ, m_btnShareVXO, m_btnShareFb;
};
