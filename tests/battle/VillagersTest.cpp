// What scripted villagers do and know, as a player meets them.
#include "battle/BattleChatMgr.h"
#include "battle/InMatch.h"
#include "server/match/Match.h"

using namespace net;

namespace {

struct VillagersTest : test::InMatch {
    using Lines = std::vector<std::string>;
    static Lines Heard() {
        Lines lines;
        if (const auto* list = battle()->ChatMgr().GetBattleChatList(CS_BATTLE_CHAT_TYPE_MEETING))
            for (const auto& line : *list) lines.push_back(line->m_content);
        return lines;
    }
    bool HasDoor(std::int32_t house) const {
        constexpr std::int32_t kBarn = 5;  // it has a gate without a door
        return house != kBarn && std::ranges::any_of(match->plan.Things(), [=](const auto& thing) {
                   return thing.row->NpcType == ResDef::NPC_TYPE_DOOR && thing.row->RoomID == house;
               });
    }
    int BehindDoors() const {
        return static_cast<int>(std::ranges::count_if(match->avatars, [this](const auto& avatar) { return HasDoor(match->plan.HouseAt(avatar->at)); }));
    }
    void SetDoors(std::int32_t mode) {
        for (const auto& thing : match->plan.Things())
            if (thing.row->NpcType == ResDef::NPC_TYPE_DOOR) match->SetNpcMode(thing.row->NpcId, mode);
    }
};

TEST_F(VillagersTest, WaitAtShutDoors) {
    constexpr std::int32_t kOpen = 1, kShut = 2;
    StartMatch({.startSeconds = 0, .villagersAct = true});
    SetDoors(kShut);
    ASSERT_EQ(BehindDoors(), 0);
    Run(12, 1.0 / 10);
    EXPECT_EQ(BehindDoors(), 0);
    SetDoors(kOpen);
    Run(8, 1.0 / 10);
    EXPECT_GT(BehindDoors(), 2);
}

TEST_F(VillagersTest, SayWhoStruckAndVoteForHim) {
    StartMatch({.startSeconds = 0, .villagersAct = true});
    for (std::size_t i = 0; i < 9; ++i) match->Place(villager(i), match->plan.Birth(i + 1), {1, 0});
    match->minds.Tick(0.1);
    match->kills.Kill(villager(0), villager(5));
    match->meeting.Call(self(), &villager(5));
    while (match->meeting.IsOn()) Run(1, 1.0 / 10);
    EXPECT_THAT(match->minds.Said(), testing::Contains(testing::Field(&server::Minds::Claim::about, &villager(0))));
    EXPECT_TRUE(villager(0).isDead);
}

TEST_F(VillagersTest, AnswerTheBellWithWhatTheyKnow) {
    StartMatch({.startSeconds = 0, .villagersAct = true});
    me->language = 0;  // Chinese
    Run(15, 1.0 / 10);
    match->meeting.Call(self(), nullptr);
    Run(45, 1.0 / 10);
    const Lines heard = Heard();
    EXPECT_GE(heard.size(), 8u);
    EXPECT_THAT(heard, testing::Contains(testing::HasSubstr("在")));
    EXPECT_THAT(heard, testing::Not(testing::Contains(testing::HasSubstr("Village"))));
}

TEST_F(VillagersTest, WinWhenAllWhoStayedHaveDoneTheirTasks) {
    constexpr std::uint32_t kMud = 103;
    constexpr std::int32_t kTub = 1004;
    StartMatch({.tasks = {kMud}, .startSeconds = 0, .villagersAct = false});
    match->Leave(villager(5));
    for (const auto& avatar : match->avatars) {
        EXPECT_TRUE(match->IsRunning());
        if (!avatar->IsWolf() && !avatar->hasLeft) match->tasks.Do(*avatar, kMud, kTub);
    }
    EXPECT_FALSE(match->IsRunning());
}

// A number is a player only where the words point at him.
TEST_F(VillagersTest, FollowAnAccusation) {
    StartMatch({.startSeconds = 0, .villagersAct = true});
    const server::Avatar& second = villager(0);
    ASSERT_EQ(second.color, 2);
    struct {
        std::string text;
        bool accuses;
    } cases[] = {
        {"2 wolves left", false}, {"I have 2 tasks", false},   {"it was 12", false}, {"还有2只狼", false}, {"2!", true},
        {"No 2 did it", true},    {"I think it was 2.", true}, {"投2", true},        {"是2号", true},      {second.card.RoleName + " has a tail", true}};
    match->meeting.Call(self(), nullptr);
    for (const auto& [text, accuses] : cases) {
        const float before = match->minds.Suspicion(villager(4), second);
        match->minds.Hear(self(), text);
        EXPECT_EQ(match->minds.Suspicion(villager(4), second) > before, accuses) << text;
    }
}

}  // namespace
