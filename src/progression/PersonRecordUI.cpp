/*
 * Opens the record of likes or gifts as a window with one row for each entry, the latest on top.
 * Init does the whole filling from the server's answer: it sorts, adjusts the number of rows,
 * fills them and sets title and total. SetRecordState can be called afterwards to change the title
 * for another player's record.
 */
#include "PersonRecordUI.h"

#include <algorithm>

#include "PersonRecordItem.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "login/DataCenterSys.h"
#include "protocol/Likes.h"
#include "social/FriendMgr.h"

// Exists for its constructor, which registers the window at program start.
static const RegisterWindow<PersonRecordUI> registered;

void PersonRecordUI::ScriptGenerator() {
    Bind(m_textTitle, "m_rectBg/m_textTitle");
    BindClick("m_rectBg/m_btnClose", &PersonRecordUI::Close);
    Bind(m_goLikeTotal, "m_rectBg/m_goLikeTotal");
    Bind(m_textLikeTotal, "m_rectBg/m_goLikeTotal/m_textLikeTotal");
    Bind(m_goEmpty, "m_rectBg/m_goEmpty");
    Bind(m_tfContent, "m_rectBg/m_scrollRecord/m_tfContent");
    Bind(m_itemRecord, "m_rectBg/m_scrollRecord/m_tfContent/m_itemRecord");
    m_itemRecord->SetActive(false);
}

void PersonRecordUI::Init(PersonRecordType type, std::shared_ptr<const net::CSGetLikeRecordRes> res) {
    // Pointers into the answer, so that sorting moves no entries; they are valid only as long as
    // `res` is held, which is to the end of this method.
    std::vector<const net::CSLikeRecordEntry*> records;
    // RecordCnt says how many entries are valid; RecordList must hold at least that many.
    for (std::size_t i = 0; i < res->RecordCnt; ++i) records.push_back(&res->RecordList[i]);
    // Entries of the same time keep the server's order: times 100, 300, 300 become 300, 300, 100,
    // with the two 300s as they came.
    std::ranges::stable_sort(records, std::greater(), &net::CSLikeRecordEntry::LikeTime);
    // Must precede the loop, which expects one row for each record.
    AdjustIconNum(m_personRecordItems, static_cast<int>(records.size()), m_tfContent, m_itemRecord);
    for (std::size_t i = 0; i < records.size(); ++i) m_personRecordItems[i]->Init(*records[i], false);
    m_goEmpty->SetActive(records.empty());
    SetRecordState(type, false);

    // The total is not summed from the rows but comes from the friend data, and reads 0 while
    // there is none.
    const auto likes = FriendMgr::Instance().GetFriendLikeRecordData(static_cast<std::uint32_t>(DataCenterSys::Instance().CurPlayerData()->roleid));
    m_textLikeTotal->SetText(TextConfigMgr::Instance().GetThousandFormatStr(likes ? likes->LikeCnt : 0));
}

void PersonRecordUI::SetRecordState(PersonRecordType type, bool fromOther) {
    constexpr std::int32_t kTextMyGifts = 20490005, kTextMyLikes = 20490007;  // of others: one more
    const bool likes = type == PersonRecordType::ThumbUpRecordType;
    // The bool adds 0 or 1 to the id: likes of another player give 20490007 + 1 = 20490008.
    m_textTitle->SetText(TextConfigMgr::Instance().GetText((likes ? kTextMyLikes : kTextMyGifts) + fromOther));
    m_goLikeTotal->SetActive(likes);
}
