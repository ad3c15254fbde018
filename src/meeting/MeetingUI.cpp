/*
 * Holds the meeting's chat and vote pages and switches the sound for as long as the window lives:
 * music off and speaker on at the start, the reverse in OnDestroy.
 */
#include "MeetingUI.h"

#include "MeetingChatPage.h"
#include "MeetingVotePage.h"
#include "battle/RealTimeTalkMgr.h"
#include "ui/AudioSys.h"

static const RegisterWindow<MeetingUI> registered;

void MeetingUI::BindMemberProperty() {
    AudioSys::GameMgr().StopOrStartAllBgm(true);
    m_chatPage = CreateWidget<MeetingChatPage>("m_itemChatPage");
    CreateWidget<MeetingVotePage>("m_itemVotePage");
}

bool MeetingUI::OnBackKey() { return m_chatPage->HideEmoji(); }

void MeetingUI::OnCreate() {
    RealTimeTalkMgr& talk = RealTimeTalkMgr::Instance();
    talk.ReleaseMicSync(false);
    talk.SetSpeakerMute(false);
    talk.CheckShieldList();
}
void MeetingUI::OnDestroy() {
    RealTimeTalkMgr& talk = RealTimeTalkMgr::Instance();
    talk.SetSpeakerMute(true);
    talk.ReleaseMicSync(true);
    // Passes on the mute setting instead of a plain false, so music that the player has muted
    // stays off.
    AudioSys::GameMgr().StopOrStartAllBgm(AudioSys::GameMgr().GetBgmMuteState());
}
