/*
 * Fills one reward cell: icon and amount from the award, and a second icon with "+n" when a bonus
 * applies.
 */
#include "BattleResultAwardItem.h"

#include "core/TextConfigMgr.h"
#include "economy/BootyHelper.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "protocol/Shared.h"
#include "ui/DSpriteHelper.h"

void BattleResultAwardItem::ScriptGenerator() {
    Bind(m_imgReward, "m_imgReward");
    Bind(m_textReward, "m_textReward");
    Bind(m_imgRewardExtraBg, "m_imgRewardExtraBg");
    Bind(m_imgRewardExtra, "m_imgRewardExtraBg/m_imgRewardExtra");
    Bind(m_textRewardExtra, "m_textRewardExtra");
}

void BattleResultAwardItem::Init(const net::CSBootyAwardItem& item, std::int32_t addGold, std::int32_t addExp) {
    const bool isExp = item.AwardItemType == net::BOOTY_ITEM_TYPE_EXP;
    // Only experience and gold can have a bonus. With addGold 50 a gold award shows "+50", while
    // other kinds get 0 and hide the extra part.
    const std::int32_t bonus = isExp ? addExp : item.AwardItemType == net::BOOTY_ITEM_TYPE_GOLD ? addGold : 0;
    m_imgRewardExtraBg->SetActive(bonus != 0);
    m_textRewardExtra->Owner().SetActive(bonus != 0);
    if (bonus != 0) {
        DSpriteHelper::SetSprite(m_imgRewardExtra, isExp ? "icon_jingyanjiachengka" : "icon_jinbijiachengka");
        m_textRewardExtra->SetText(engine::Format("+{0}", bonus));
    }
    BootyBaseShowData reward;
    reward.GenData(item);
    DSpriteHelper::SetSprite(m_imgReward, reward.Icon);
    // A negative amount becomes 0 before the cast, which would otherwise turn -1 into a huge
    // number.
    m_textReward->SetText(TextConfigMgr::Instance().GetThousandFormatStr(static_cast<std::uint64_t>(std::max(reward.Num, 0))));
}
