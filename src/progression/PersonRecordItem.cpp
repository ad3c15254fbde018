/*
 * Fills one row of the list of likes from a record of the server: head, name, division, number of
 * likes and time. The window that owns the row calls Init after the widgets are bound. Unless the
 * row is shown for another player, a click on the head leads on to that player's details.
 */
#include "PersonRecordItem.h"

#include "DivisionDataMgr.h"
#include "PlayerHeadItem.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Likes.h"
#include "ui/DSpriteHelper.h"
#include "ui/UISys.h"

void PersonRecordItem::ScriptGenerator() {
    Bind(m_textName, "m_textName");
    Bind(m_imgDivision, "m_imgDivision");
    Bind(m_textDivision, "m_textDivision");
    Bind(m_textLikeCount, "m_textLikeCount");
    Bind(m_textLikeTime, "m_textLikeTime");
    m_head = CreateWidgetByType<PlayerHeadItem>("m_tfHead");
}

void PersonRecordItem::Init(const net::CSLikeRecordEntry& entry, bool fromOther) {
    // Ids in the text table; the first text takes the number of likes as its argument.
    constexpr std::int32_t kTextTimes = 20490004, kTextYourself = 20070019;
    const net::CSRoleBaseShowData& player = entry.RoleBaseData;
    m_head->SetValue(player);
    m_textName->SetText(player.RoleName);
    // The action runs at some later click, when the record may be gone, so the lambda keeps its
    // own copies of the id and the name.
    if (!fromOther)
        m_head->BinkAction({this, [uin = player.Uin, name = player.RoleName] {
                                // One's own head gives a tip in place of the details.
                                if (uin == DataCenterSys::Instance().CurPlayerData()->roleid) UISys::Mgr().ShowTipMsg(kTextYourself);
                                else GameEvent::Get<IChatUI>()->ShowPlayerDetail(uin, name);
                            }});
    m_textLikeCount->SetText(TextConfigMgr::Instance().GetText(kTextTimes, entry.HisLikeCount));
    m_textLikeTime->SetText(GetTimeString(entry.LikeTime));
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    DSpriteHelper::SetSprite(m_imgDivision, divisions.GetDivisionIconByID(player.DivisionID));
    m_textDivision->SetText(divisions.GetDivisonSubStageByID(player.DivisionID));
}

// The mask asks for all six parts, and a separator follows the part it is named after: "-" after
// year and month, a space after the day, ":" after hour and minute. The seconds come last and have
// none.
std::string PersonRecordItem::GetTimeString(std::uint32_t timeStamp) {
    using Part = DateFormatParam;
    return TimeUtil::GetDateFormat(timeStamp, {.mask = Part::Year | Part::Month | Part::Day | Part::Hour | Part::Minute | Part::Second,
                                               .strYear = "-",
                                               .strMonth = "-",
                                               .strDay = " ",
                                               .strHour = ":",
                                               .strMin = ":"});
}
