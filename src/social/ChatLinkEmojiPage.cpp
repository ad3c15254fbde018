/*
 * Fills a grid with the expressions of the type whose tab was chosen. The cells are sized first,
 * then the list of items is brought to the number of expressions, and each item gets its own.
 */
#include "social/ChatLinkEmojiPage.h"

#include "engine/LayoutGroup.h"
#include "social/ChatConfigMgr.h"
#include "social/ChatLinkEmojiItem.h"

void ChatLinkEmojiPage::ScriptGenerator() {
    Bind(m_tfEmojiRoot, "List/m_tfEmojiRoot");
    Bind(m_itemEmoji, "List/m_tfEmojiRoot/m_itemEmoji");
}

void ChatLinkEmojiPage::OnPageShowed(std::int32_t, std::int32_t newShowType) {
    // The node serves only as the pattern for the items.
    m_itemEmoji->SetActive(false);
    const auto faces = ChatConfigMgr::Instance().GetFaceFormatsByType(static_cast<std::uint8_t>(newShowType));
    if (faces.empty()) return;
    // The first expression decides for the whole page, so a type should not mix small and large
    // ones.
    const bool isLarge = faces[0]->IsEmojiPackage == 1;
    const auto grid = m_tfEmojiRoot->Get<engine::GridGroup>();
    grid->SetCellSize(isLarge ? engine::Vec2{100, 100} : engine::Vec2{68, 68});
    grid->SetSpacing({isLarge ? 0.f : 5.f, isLarge ? 15.f : 5.f});
    AdjustIconNum(m_listEmojiItem, static_cast<int>(faces.size()), m_tfEmojiRoot, m_itemEmoji);
    for (std::size_t i = 0; i < faces.size(); ++i) m_listEmojiItem[i]->UpdateInfo(faces[i]);
}
