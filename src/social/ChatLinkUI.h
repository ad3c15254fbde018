// The expressions, above the line in which a message is typed.
#pragma once
#include "ui/SwitchPageMgr.h"

class ChatLinkUI : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    engine::Own<SwitchPageMgr> m_pageMgr;
    Ref<Node> m_tfEmoji, m_tftabRoot, m_itemTab;
};
