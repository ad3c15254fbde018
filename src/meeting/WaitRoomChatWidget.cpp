/*
 * Adds ready phrases and an expression panel to MatchChatWidget. Each override here also runs the
 * base version, with its own step before or after it. The phrase items are built once from the
 * configuration and carry their text as the click parameter.
 */
#include "WaitRoomChatWidget.h"

#include "WaitRoomChatEmojiWidget.h"
#include "core/VyxPlatform.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "social/ChatConfigMgr.h"

void WaitRoomQuicklyChatItem::SetData(const std::string& phrase) { m_go->Get<Label>()->SetText(phrase); }

void WaitRoomChatWidget::ScriptGenerator() {
    MatchChatWidget::ScriptGenerator();
    BindClick(m_btnBiaoqing, "Buttons/m_btnBiaoqing", &WaitRoomChatWidget::OnClickBiaoqingBtn);
}

void WaitRoomChatWidget::BindMemberProperty() {
    MatchChatWidget::BindMemberProperty();
    CreatePhrases();
    m_chatEmojiWidget = CreateWidget<WaitRoomChatEmojiWidget>("m_itemEmoji", false);
}

void WaitRoomChatWidget::OnCreate() {
    MatchChatWidget::OnCreate();
    if (VyxPlatform::IsIosPlatform()) m_btnBiaoqing->Owner().SetActive(false);
}

void WaitRoomChatWidget::CreatePhrases() {
    const auto phrases = ChatConfigMgr::Instance().GetQuicklyChatCfgList(ResDef::WaitRoom);
    const Ref<Node> original = m_go->FindDeep("m_itemWords");
    AdjustIconNum(m_itemQuickList, static_cast<int>(phrases.size()), original->Parent(), original);
    for (std::size_t i = 0; i < phrases.size(); ++i) {
        m_itemQuickList[i]->SetData(phrases[i]->ChatContent);
        m_itemQuickList[i]->BindClickEvent({this, &WaitRoomChatWidget::OnClickItem}, phrases[i]->ChatContent);
    }
}

// Until somebody speaks it covers nothing.
void WaitRoomChatWidget::UpdateInfo() {
    // The list is active while the base class updates it, even if it was hidden for being empty.
    // HasLines is asked afterwards, so the first line already keeps it shown.
    m_go->Find("m_scrollViewChatList")->SetActive(true);
    MatchChatWidget::UpdateInfo();
    m_go->Find("m_scrollViewChatList")->SetActive(HasLines());
}

void WaitRoomChatWidget::HandleAddInput(std::string link, std::string showContent) {
    m_goInputNode->SetActive(true);
    MatchChatWidget::HandleAddInput(link, showContent);
}
bool WaitRoomChatWidget::CloseInput() {
    // Read before the panel is hidden, since afterwards it could no longer tell whether there was
    // something to close.
    const bool hadFaces = m_chatEmojiWidget->Visible();
    m_chatEmojiWidget->Show(false);
    // The base call stands on the left so that an open panel cannot make || skip it.
    return MatchChatWidget::CloseInput() || hadFaces;
}
void WaitRoomChatWidget::OnClickBiaoqingBtn() { m_chatEmojiWidget->Show(!m_chatEmojiWidget->Visible()); }
