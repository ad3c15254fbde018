// The chat of the result screen. Its lines stand in the panel that the pen opens; a dot marks unread ones.
#pragma once
#include "MatchChatWidget.h"

class BattleResultChatWidget : public MatchChatWidget {
public:
    BattleResultChatWidget() : MatchChatWidget(net::CS_BATTLE_CHAT_TYPE_RESULT, "battleResultChat") {}

protected:
    void BindMemberProperty() override;
    void UpdateInfo() override;
    void OnClickChatBtn() override;

private:
    Ref<Node> m_tfRedChat;
};
