// What can be done with a member of the party.
#pragma once
#include <optional>

#include "protocol/Match.h"
#include "ui/UIWindowWidget.h"

class GameMainPlayerTips : public UIWindowWidget {
public:
    void SetEntry(const net::CSRoomPlayerEntry& entry) { m_entry = entry; }

protected:
    void ScriptGenerator() override;

private:
    bool IsOther() const;  // and known
    void Hide() { Show(false); }
    void OnClickAddFriendBtn();
    void OnClickPlayerInfoBtn();
    void OnClickSendGiftBtn();
    void OnClickTransferCapBtn();
    void OnClickKickOutBtn();

    Ref<Node> m_goPanel;
    std::optional<net::CSRoomPlayerEntry> m_entry;
};
