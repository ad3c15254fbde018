// The chat before a match begins, with phrases that are said at one touch and a panel of expressions.
#pragma once
#include "MatchChatWidget.h"
#include "ui/UIEventItem.h"

// Fits the shared match chat to the time before a match: the constructor fixes the chat type, the
// overrides add to the base steps, and a touched phrase goes straight to SendChatText.
class WaitRoomChatEmojiWidget;

class WaitRoomQuicklyChatItem : public UIEventItem<WaitRoomQuicklyChatItem> {
public:
    void SetData(const std::string& phrase);
};

class WaitRoomChatWidget : public MatchChatWidget {
public:
    WaitRoomChatWidget() : MatchChatWidget(net::CS_BATTLE_CHAT_TYPE_PREPARE, "waitRoomChat") {}
    bool CloseInput() override;

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnHidden() override { DelVoice(); }
    void UpdateInfo() override;
    void HandleAddInput(std::string link, std::string showContent) override;

private:
    void CreatePhrases();
    // The type asked for here must match what CreatePhrases binds, which is the phrase text.
    void OnClickItem(WaitRoomQuicklyChatItem& item) { SendChatText(item.EventParam1<std::string>()); }
    void OnClickBiaoqingBtn();

    Ref<Button> m_btnBiaoqing;
    // One item per configured phrase, in the same order.
    std::vector<Ref<WaitRoomQuicklyChatItem>> m_itemQuickList;
    Ref<WaitRoomChatEmojiWidget> m_chatEmojiWidget;
};
