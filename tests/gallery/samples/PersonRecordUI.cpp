/*
 * Displays the record of likes received, with six entries and with none. Fill builds the server's
 * reply and passes it to the window directly.
 */
#include "progression/PersonRecordUI.h"

#include "gallery/Sample.h"
#include "match/SampleRoom.h"
#include "progression/SampleSeason.h"
#include "protocol/Likes.h"

namespace {

void Fill(PersonRecordUI& window, std::uint32_t count) {
    static constexpr const char* kNames[] = {"Wilhelmina the Elder", "Old Tom", "Mira", "Jakub"};
    auto likes = std::make_shared<net::CSGetLikeRecordRes>();
    for (std::uint32_t i = 0; i < count; ++i) {
        net::CSLikeRecordEntry& like = likes->RecordList[likes->RecordCnt++];
        // Later entries have fewer likes and are older: the first has 12, the sixth 7, each 50000
        // seconds before the last. The count is unsigned, so more than 13 entries would wrap below
        // zero.
        like = {.RoleBaseData = sample::Card(2 + i, kNames[i % 4], i % 2 ? 1 : 2), .HisLikeCount = 12 - i, .LikeTime = 1798142700 - i * 50000};
        // Divisions go 1, 4, 7 up to 16, for a different one in each row.
        like.RoleBaseData.DivisionID = static_cast<std::int32_t>(i * 3 + 1);
    }
    window.Init(PersonRecordType::ThumbUpRecordType, likes);
}

const gallery::Sample<PersonRecordUI> likes({
    {"", [](PersonRecordUI& window) { Fill(window, 6); }, [] { sample::StartSeason(); }},
    {"empty", [](PersonRecordUI& window) { Fill(window, 0); }},
});

}  // namespace
