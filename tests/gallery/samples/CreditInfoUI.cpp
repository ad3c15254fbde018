/*
 * Shows the credit window at a middling, a low and a full score. The score is set before the
 * window opens, while the history arrives afterwards through UpdateRecord.
 */
#include "progression/CreditInfoUI.h"
#include "gallery/Sample.h"
#include "login/DataCenterSys.h"
#include "protocol/Bag.h"
#include "protocol/Likes.h"

namespace {

void SetScore(std::int32_t score, std::uint32_t today) {
    DataCenterSys::Instance().CurPlayerData()->UpdateCreditData({.Credit = score, .TodayRecoverCredit = today});
}
void FillHistory(CreditInfoUI& window) {
    static constexpr const char* kReasons[] = {"Match finished", "Left a match early", "Away for too long"};
    auto history = std::make_shared<net::CSGetCreditRecordRes>();
    // Fills the list to its last place. Record 0 gains a point for a finished match, record 1
    // loses five for leaving early; each is 5000 seconds older than the one before.
    for (std::uint32_t i = 0; i < history->RecordList.size(); ++i)
        history->RecordList[history->RecordCnt++] = {
            .AddTime = 1798142700 - i * 5000, .CreditDiff = i % 4 == 1 ? -5 : 1, .ReasonDesc = kReasons[i % 4 == 1 ? i % 3 : 0]};
    window.UpdateRecord(history);
}

const gallery::Sample<CreditInfoUI> credit({
    {"", FillHistory, [] { SetScore(84, 3); }},
    {"low", FillHistory, [] { SetScore(12, 0); }},
    {"full", FillHistory, [] { SetScore(100, 10); }},
});

}  // namespace
