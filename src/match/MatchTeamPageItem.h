// A player of the team window, with the buttons to invite and to join. After either, both rest for a while.
#pragma once
#include "core/GameTimer.h"
#include "social/ContactsData.h"
#include "social/FriendUITabType.h"
#include "ui/UILoopItemWidget.h"

class PlayerHeadItem;

class MatchTeamPageItem : public UILoopItemWidget {
public:
    void Init(std::shared_ptr<ContactsData> contact, FriendUITabType tabType);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnDestroy() override;

private:
    void ShowFriendType();
    void ShowOnline();
    void ShowOffline();
    void ShowButton(const Ref<Button>& button, const Ref<Image>& image, bool can);
    void Rest(float seconds);  // until the buttons can be used again
    bool IsResting() const;
    void SetCDImg() { Init(m_data, m_tabType); }
    void OnFriendData();
    void OnClickHead();
    void OnClickInviteBtn();
    void OnClickFollowBtn();
    void OnAsked(const Ref<Button>& button, const Ref<Image>& image);

    Ref<PlayerHeadItem> m_baseIno;
    Ref<GameTimer> m_cDTimer;
    Ref<Node> m_tfBaseInfo, m_goOnLine;
    Ref<Image> m_imgIcon, m_imgInvite, m_imgFollow, m_imgCD;
    Ref<Label> m_textDivision, m_textName, m_textAliasName, m_textFriendType, m_textonline, m_textPlayerCnt;
    Ref<Button> m_btnInvite, m_btnFollow;
    std::shared_ptr<ContactsData> m_data;
    FriendUITabType m_tabType = FriendUITabType::ALL;
};
