/*
 * Hosts the map widget in a window and tells the battle's UI when the window opens and closes.
 * Init chooses the widget and the tip by type, and needs the nodes that ScriptGenerator binds.
 * Until it has run, OnUpdate does nothing.
 */
#include "MiniMapUI.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IBattleUI.h"

static const RegisterWindow<MiniMapUI> registered;
static const RegisterWindow<MiniMapUIAdmin> registeredAdmin;

void MiniMapUI::ScriptGenerator() {
    Bind(m_tfRoot, "m_tfRoot");
    Bind(m_textTips, "m_textTips");
    BindClick("m_btnClose", &MiniMapUI::Close);
}

void MiniMapUI::OnCreate() {
    constexpr std::int32_t kTextSabotage = 20590001;
    m_textTips->SetText(TextConfigMgr::Instance().GetText(kTextSabotage));
    GameEvent::Get<IBattleUI>()->OnMiniMapShow();
}
void MiniMapUI::OnDestroy() { GameEvent::Get<IBattleUI>()->OnMiniMapClose(); }

void MiniMapUI::Init(MiniMapType type, bool centerSelf) {
    m_showTips = type != MiniMapType::AdminMap;
    // Init may come again with another type: the old widget goes before its successor is made
    // under the same root.
    if (m_miniMapUiWidget) m_miniMapUiWidget->Destroy();
    if (m_showTips) m_miniMapUiWidget = CreateWidgetByType<MiniMapUIWidget>(m_tfRoot);
    else m_miniMapUiWidget = CreateWidgetByType<MiniMapUIWidgetAdmin>(m_tfRoot);
    m_textTips->Owner().SetActive(type == MiniMapType::EventMap);
    m_miniMapUiWidget->Init(type, centerSelf, false);
}

void MiniMapUI::OnUpdate() {
    if (!m_showTips) return;
    // Sets the tint to white but hands the label its own alpha back, so the fade isn't disturbed.
    m_textTips->SetColor({1, 1, 1, m_textTips->Alpha()});
    m_pulse.Apply(*m_textTips);
}
