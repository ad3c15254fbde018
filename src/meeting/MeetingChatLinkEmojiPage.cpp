/*
 * Fills the page once, when it is created, with the expressions of type 1.
 */
#include "MeetingChatLinkEmojiPage.h"

#include "MeetingChatLinkEmojiItem.h"
#include "social/ChatConfigMgr.h"

void MeetingChatLinkEmojiPage::OnCreate() {
    constexpr std::uint8_t kCommon = 1;
    const auto faces = ChatConfigMgr::Instance().GetFaceFormatsByType(kCommon);
    // Comes first, because the loop below needs an item for each face.
    AdjustIconNum(m_listEmojiItem, static_cast<int>(faces.size()), FindChild("m_tfEmojiRoot"), FindChild("m_tfEmojiRoot/m_itemEmoji"));
    for (std::size_t i = 0; i < faces.size(); ++i) m_listEmojiItem[i]->UpdateInfo(faces[i]);
}
