// A player's card: head, name, level, division and fame, the figure as it is dressed, and what can be done with him.
#pragma once
#include "progression/PlayerPageBase.h"

// Forward declarations are enough here, since the page holds these types only through Ref; code
// that calls into them needs their full headers.
class DivisionStarNode;
class PlayerHeadItem;
class UIActorWidget;

class PersonMainPage : public PlayerPageBase {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnDestroy() override;

private:
    // The data is handed over as a shared pointer, so a card that keeps it in m_otherPlayerData
    // keeps it alive after the caller has let go.
    void InitPersonPageByOther(std::shared_ptr<OtherPlayerData> pd);
    void InitPersonPageBySelf();
    void InitData();
    // Gives a reference and no copy: read from it at once rather than storing it beyond the data
    // it points into.
    const RoleBaseInfo& Role() const;
    // Keeps the low 32 bits of the role id. An id of 4294967297 would come out as 1, so the result
    // stands for the player only while ids fit in 32 bits.
    std::uint32_t Uin() const { return static_cast<std::uint32_t>(Role().roleid); }

    void ShowPersonInfo();
    void ShowHead();
    void ShowLevel();
    void ShowDivision();
    void ShowFame();
    void ShowCredit();
    void RefreshBtn();
    void ShowModel();

    void OnClickHead();
    void OnClickRename();
    void OnClickCredit();
    void OnClickLike();
    void OnClickFlower();
    void OnClickSign();
    void OnClickHeadSetting();
    void OnClickAddFriend();
    void OnClickDelFriend();
    void OnClickChat();
    void OnClickSendGift();
    void OnClickAddBlack();
    void OnClickDelBlack();
    void OnClickReport();

    std::shared_ptr<OtherPlayerData> m_otherPlayerData;  // none: the card is one's own
    Ref<Node> m_tfHead, m_tfModel, m_tfSelfBtn, m_tfOtherBtn;
    Ref<Label> m_textName, m_textAlias, m_textID, m_textLevel, m_textExp, m_textSign, m_textDivision, m_textStar, m_textCredit, m_textLike, m_textCharm;
    Ref<Slider> m_sliderLevel;
    Ref<Image> m_imgDivision, m_imgCredit;
    Ref<Button> m_btnRename, m_btnAddFriend, m_btnDelFriend, m_btnAddBlack, m_btnDelBlack;
    Ref<DivisionStarNode> m_divisionStarNode;
    Ref<PlayerHeadItem> m_playerHeadItem;
    Ref<UIActorWidget> m_playerModelWidget;
};
