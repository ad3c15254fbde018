/*
 * Shows a line in one of three layouts, for the system, the player or somebody else, and fits the
 * row's height to it.
 */
#include "MeetingChatItem.h"

#include "MeetingChatPlayerItem.h"
#include "MeetingChatSystemItem.h"
#include "battle/BattleChatData.h"
#include "ui/AudioSys.h"

void MeetingChatItem::BindMemberProperty() {
    m_sys = CreateWidget<MeetingChatSystemItem>("m_itemSys");
    m_playerSelf = CreateWidget<MeetingChatPlayerItem>("m_itemSelf");
    m_playerOther = CreateWidget<MeetingChatPlayerItem>("m_itemOther");
}

void MeetingChatItem::Init(BattleChatData& line) {
    m_sys->Show(line.m_isSys);
    m_playerSelf->Show(!line.m_isSys && line.m_isSelf);
    m_playerOther->Show(!line.m_isSys && !line.m_isSelf);
    // Each layout returns the height it needs: a player's line needing 70 makes a row of 102.
    m_go->SetHeight(line.m_isSys ? m_sys->Init(line) + 10 : (line.m_isSelf ? m_playerSelf : m_playerOther)->Init(line) + 32);
    // The mark lives in the line, not in the row, so scrolling back does not sound again.
    if (line.IsSoundDonePlay()) return;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::VoteRecelveChat);
    line.SoundDonePlay();
}
