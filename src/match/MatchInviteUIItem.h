// Somebody who waits for an answer, in the list of all who do.
#pragma once
#include "match/InviteData.h"
#include "ui/UILoopItemWidget.h"

class PlayerHeadItem;

class MatchInviteUIItem : public UILoopItemWidget {
public:
    void Init(std::shared_ptr<const InviteData> data, std::uint32_t curSelectUin);
    void RefreshSelect(std::uint32_t uin);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_tfBaseInfo, m_goInvite;
    Ref<Label> m_textInviteType, m_textTeamNum;
    Ref<Image> m_imgSelect;
    Ref<PlayerHeadItem> m_baseIno;
    std::shared_ptr<const InviteData> m_data;
};
