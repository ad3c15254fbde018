/*
 * Fills a dialog with a title and a longer text, both looked up by id, and closes it when its
 * button is clicked.
 */
#include "CommonExplainUI.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"

static const RegisterWindow<CommonExplainUI> registered;

void CommonExplainUI::ScriptGenerator() {
    Bind(m_textTitle, "notifyBg/m_textTitle");
    Bind(m_textContent, "Scroll View/Viewport/Content/m_textContent");
    BindClick("m_btnKnow", &CommonExplainUI::Close);
}

void CommonExplainUI::InitUI(const CommonExplainParam& param) {
    m_textTitle->SetText(TextConfigMgr::Instance().GetText(param.m_titleDefine));
    m_textContent->SetText(TextConfigMgr::Instance().GetText(param.m_contentDefine));
    // Must follow SetText: the node takes the height that the new text needs.
    m_textContent->Owner().SetHeight(m_textContent->PreferredHeight());
}
