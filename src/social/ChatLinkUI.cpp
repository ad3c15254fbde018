/*
 * Builds the tabs of the expression window and binds a page to each. The id of a tab is also the
 * type of expressions that its page loads, so the two must agree.
 */
#include "social/ChatLinkUI.h"

#include "core/TextConfigMgr.h"
#include "login/FuncOpenMgr.h"
#include "social/ChatLinkEmojiPage.h"

void ChatLinkUI::ScriptGenerator() {
    Bind(m_tfEmoji, "m_tfEmoji");
    Bind(m_tftabRoot, "m_tftabRoot");
    Bind(m_itemTab, "m_tftabRoot/m_itemTab");
}

void ChatLinkUI::OnCreate() {
    constexpr std::int32_t kEmoji = 1, kVipEmoji = 3;  // as in the table of expressions
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    m_pageMgr = engine::Make<SwitchPageMgr>(m_tftabRoot, m_tfEmoji, this);
    m_pageMgr->BindChildPage<ChatLinkEmojiPage>(kEmoji, texts.GetText(ID_LABEL_CHAT_TAB_BIAOQING));
    // Asked once, when the window is created; without the privilege the tab does not exist.
    if (FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_VIP_PRIVILEGE, false))
        m_pageMgr->BindChildPage<ChatLinkVipEmojiPage>(kVipEmoji, texts.GetText(ID_LABEL_VIP_EMOJI));
    m_itemTab->SetActive(false);
    // The window opens on the common expressions.
    m_pageMgr->CreatTab<SwitchTabItem>(kEmoji, m_itemTab, true);
}
