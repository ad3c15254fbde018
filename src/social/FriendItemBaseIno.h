// The card of a player in lists: head, name, level, division, and whether one can meet him now.
#pragma once
#include "ui/UIWindowWidget.h"

class DivisionStarNode;
class PlayerHeadItem;
struct ContactsData;
struct InviteData;
namespace net {
struct CSRoleBaseShowData;
}

class FriendItemBaseIno : public UIWindowWidget {
public:
    void InitCommData(const ContactsData& contact);
    void InitCommData(const InviteData& inviteData);
    void ShowOnLineText(bool isShow);

protected:
    void ScriptGenerator() override;

private:
    void ShowCard(const net::CSRoleBaseShowData& card);
    void ShowDivision(std::int32_t division, std::int32_t stars);
    void OnHeadClick();

    std::uint64_t m_roleId = 0;
    std::string m_roleName;
    Ref<PlayerHeadItem> m_playerHeadItem;
    Ref<DivisionStarNode> m_divisionStarNode;
    Ref<Label> m_textLv, m_textName, m_textAliasName, m_textOnline, m_textStar, m_textDuanWei;
    Ref<Image> m_imgDuanWei;
};
