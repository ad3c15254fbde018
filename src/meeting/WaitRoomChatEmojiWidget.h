// The expressions for the chat before a match, and a tab for gestures, which nobody can make yet.
#pragma once
#include "ui/SwitchTabItem.h"

class MeetingChatLinkEmojiPage;

enum class WaitRoomChatEmojiType { Emjio, Action };

class WaitRoomLinkTab : public SwitchTabItem {
public:
    void InitType(WaitRoomChatEmojiType type) { m_type = type; }
    void SetState(bool select) override;

protected:
    void ScriptGenerator() override { Bind(m_imgTabType, "m_imgTabType"); }

private:
    WaitRoomChatEmojiType m_type = WaitRoomChatEmojiType::Emjio;
    Ref<Image> m_imgTabType;
};

class WaitRoomChatEmojiWidget : public UIWindowWidget {
protected:
    void BindMemberProperty() override;

private:
    void CreateTab(WaitRoomChatEmojiType type);
    void OnClickTab(SwitchTabItem& tab);
};
