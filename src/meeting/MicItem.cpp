/*
 * Plays a list of sprites on one image from a looping frame timer that lives from OnCreate to
 * OnDestroy. Init takes the list and leaves the motion off, so a caller sets state after it, not
 * before. SwitchSprite then adds up frame time and clears state itself once a single run is over.
 */
#include "MicItem.h"

#include <algorithm>

#include "core/GameTimerMgr.h"
#include "engine/Clock.h"
#include "engine/Image.h"
#include "ui/UISpriteHelper.h"

void MicItem::ScriptGenerator() { m_itemMac = m_go->GetOrAdd<Image>(); }
void MicItem::OnCreate() { GameTimerMgr::Instance().CreateLoopFrameLateTimer(m_timerTick, "uisprite switch", {this, &MicItem::SwitchSprite}); }
void MicItem::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_timerTick); }

void MicItem::Init(const std::vector<std::string>& list, float time, bool isLoop) {
    if (list.empty()) return Show(false);
    m_isLoop = isLoop;
    state = false;
    m_curIndex = 0;
    m_spriteList = list;
    SetImage(list.front());
    m_switchTime = m_curTime = time <= 0 ? kSwitchTime : std::max(time, 0.001f);  // the first change comes at once
}

void MicItem::SetImage(const std::string& name) {
    if (name.empty()) return;
    UISpriteHelper::SetSprite(m_itemMac, name);
    if (!m_isUseImgSize) return;
    m_itemMac->SetKeepAspect(true);
    m_itemMac->SetNativeSize();
}

void MicItem::SwitchSprite() {
    if (!state) return;
    if (m_spriteList.size() < 2) {
        state = false;
        return;
    }
    m_curTime += engine::Clock::DeltaTime();
    if (m_curTime < m_switchTime) return;
    SetImage(m_spriteList[m_curIndex]);
    m_curIndex = (m_curIndex + 1) % m_spriteList.size();
    // With three sprites the index goes 1, 2, 0. It wraps as the last sprite is put up, so without
    // a loop the motion ends with that one showing.
    state = m_curIndex != 0 || m_isLoop;
    m_curTime = 0;
}
