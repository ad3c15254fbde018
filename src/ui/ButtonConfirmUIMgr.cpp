/*
 * Keeps two kinds of skip: a tag in memory, and a type with its time in the player's save data.
 * AddSkip and CheckSkip choose between them by m_todayShowOnce, so both must get the same setting
 * for a dialog.
 */
#include "ButtonConfirmUIMgr.h"

#include <algorithm>

#include "ButtonTipTitleConfirmUIParam.h"
#include "core/ClientSaveData.h"
#include "core/TimeUtil.h"

namespace {
std::int32_t Now() { return static_cast<std::int32_t>(TimeUtil::GetServerDetailSeconds()); }
}  // namespace

void ButtonConfirmUIMgr::AddSkip(const ButtonTipTitleConfirmUIParam& param) {
    if (param.m_todayShowOnce) {
        ActorSaveData& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
        saved.SkipTipTime = Now();
        // There is room for one type only, so a later skip for the day replaces the earlier one.
        saved.CommonSkipType = static_cast<std::int32_t>(param.m_commonSkipType);
        saved.Save();
    } else if (!param.m_showOnceTag.empty()) {
        // The same tag may be added twice; TakeBack erases every copy.
        m_skipList.push_back(param.m_showOnceTag);
    }
}

bool ButtonConfirmUIMgr::CheckSkip(const ButtonTipTitleConfirmUIParam& param) const {
    if (param.m_todayShowOnce) {
        const ActorSaveData& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
        return saved.CommonSkipType == static_cast<std::int32_t>(param.m_commonSkipType) &&
               TimeUtil::CalcDiffDay(static_cast<std::uint32_t>(saved.SkipTipTime), static_cast<std::uint32_t>(Now())) == 0;
    }
    if (param.m_showOnceTag.empty() || std::find(m_skipList.begin(), m_skipList.end(), param.m_showOnceTag) == m_skipList.end()) return false;
    // The count is brought into the array's range before it becomes an index: 2 buttons give index
    // 1, and 0 is treated as one button and gives index 0.
    const std::int32_t last = std::clamp(param.m_btnNum, 1, static_cast<std::int32_t>(param.m_arrBtnAction.size())) - 1;
    param.m_arrBtnAction[static_cast<std::size_t>(last)]();
    return true;
}
