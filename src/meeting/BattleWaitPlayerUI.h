// While a match waits for its players: when it starts, and a talk.
#pragma once
#include "core/GameTimer.h"
#include "ui/UIWindowWidget.h"

class WaitRoomChatWidget;

class BattleWaitPlayerUI : public UIWindowWidget {
public:
    // From the room's last status.
    void RefreshLeftTime();
    bool CloseChat();  // false: it was not open

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnHidden() override;
    void OnDestroy() override;

private:
    void ShowLeftTime();
    void UpdateLeftTime();

    Ref<WaitRoomChatWidget> m_chatWidget;
    Ref<Label> m_textLeftTime;
    Ref<Node> m_tfChatNode;
    Ref<GameTimer> m_gameTimer;
    std::int32_t m_leftTime = 0;
};
