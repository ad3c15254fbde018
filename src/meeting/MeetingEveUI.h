// Announces a meeting: who was found, or that somebody rang the bell. The meeting follows it.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class UIActorWidget;
class XUISpriteSwitchLoop;

class MeetingEveUI : public UIWindowTpl<MeetingEveUI> {
public:
    void Init(std::int32_t type, std::uint32_t diedUin);  // a CS_BATTLE_MEETING_TYPE
    void PlayCloseAudio() override {}                     // it goes by itself

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void CreteModel(std::uint32_t diedUin);

    Ref<Node> m_goEmergency, m_goNormal, m_tfModel, m_tfEffect;
    Ref<XUISpriteSwitchLoop> m_ItemLineLoop, m_ItemEmergencyLoop, m_ItemNormalLoop;
    Ref<UIActorWidget> m_playerModelWidget;
    Ref<GameTimer> m_gameTimer;
};
