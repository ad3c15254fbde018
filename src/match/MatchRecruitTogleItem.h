// A chat channel to post in.
#pragma once
#include "protocol/Chat.h"
#include "ui/UIEventItem.h"

namespace engine {
class ToggleGroup;
}

class MatchRecruitTogleItem : public UIEventItem<MatchRecruitTogleItem> {
public:
    // Needs the bindings of ScriptGenerator, as it writes through both references at once.
    void OnInit(const std::string& chatChannelName, Ref<engine::ToggleGroup> toggleGroup, std::int32_t chatType);
    bool IsToggleOn() const;
    std::int32_t GetChatType() const { return m_chatType; }

protected:
    void ScriptGenerator() override;

private:
    Ref<Toggle> m_toggle;
    Ref<Label> m_textIgnore;
    // World until OnInit stores another type, the same channel MatchRecruitUI falls back to when
    // no toggle is on.
    std::int32_t m_chatType = net::CS_CHAT_WORLD;
};
