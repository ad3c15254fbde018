/*
 * Shows the description of a share type's reward, or hides itself when there is none to gain
 * today.
 */
#include "social/ShareTip.h"

#include "engine/Label.h"
#include "social/ShareDataMgr.h"

void ShareTip::ScriptGenerator() { Bind(m_textTip, "m_textTip"); }

void ShareTip::SetValue(std::int32_t shareType) {
    const ShareDataMgr& shares = ShareDataMgr::Instance();
    const net::CSShareConfigDataEntry* config = shares.GetShareCfg(shareType);
    // The config is tested first, because the later terms read through it.
    const bool hasReward = config && shares.isShareOpen(shareType) && config->BootyList.AwardItemCnt > 0 && config->IsAwardToday == 0;
    Show(hasReward);
    if (hasReward) m_textTip->SetText(config->Desc);
}
