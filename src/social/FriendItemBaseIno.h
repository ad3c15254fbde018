// The card of a player in lists: head, name, level, division.
#pragma once
#include "engine/Label.h"
#include "match/InviteData.h"
#include "ui/UIWindowWidget.h"

class FriendItemBaseIno : public UIWindowWidget {
public:
    void InitCommData(const InviteData& inviteData) {
        m_textName->SetText(inviteData.BaseShowData.RoleName);
        m_textLv->SetText(std::to_string(inviteData.BaseShowData.Level));
    }
    void ShowOnLineText(bool isShow) { m_textOnline->Owner().SetActive(isShow); }

protected:
    void ScriptGenerator() override {
        m_textName = m_go->Get<Label>("Name/m_textName");
        Bind(m_textLv, "m_textLv");
        Bind(m_textOnline, "m_textOnline");
    }

private:
    Ref<Label> m_textName, m_textLv, m_textOnline;
};
