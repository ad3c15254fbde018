// The private conversations, and the search among them.
#pragma once
#include "social/ChatChannelItem.h"
#include "ui/UILoopRectViewWidget.h"

class ChatChannalPage : public UIWindowWidget {
public:
    void Init(std::uint64_t roleID);  // the partner whose messages show

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void UpdateInfo();
    void OnDelePrivateChannal(std::uint64_t) { UpdateInfo(); }
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);
    void OnClickSearch();

    Ref<UILoopRectViewWidget<ChatChannelItem>> m_loopScrollWidget;
    ChatSys::Messages m_chatDatas;  // the last one of each conversation
    std::uint64_t m_roleID = 0;
    Ref<Node> m_itemTemp;
    Ref<InputField> m_inputSerach;
};
