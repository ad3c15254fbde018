// What scripted villagers do and know, as a player meets them.
#include "battle/BaseMoveCmpt.h"
#include "battle/BattleChatMgr.h"
#include "battle/InMatch.h"
#include "server/match/Match.h"

using namespace net;

namespace {

// Lets scripted villagers act in a match and reads what they did from the server's state or from
// the meeting chat that the client holds. Each test starts its own match. Where a test is about
// knowledge, people are put in place and the minds ticked before anything happens, and a meeting
// then brings out what they claim, suspect and vote. The helpers for doors turn positions into a
// count of those indoors, so that shut and open doors can be compared.
struct VillagersTest : test::InMatch {
    using Lines = std::vector<std::string>;
    // Copies the texts out of the client's meeting chat. Without a list the result is empty, so a
    // test fails on the size instead of reading a null pointer.
    static Lines Heard() {
        Lines lines;
        if (const auto* list = battle()->ChatMgr().GetBattleChatList(CS_BATTLE_CHAT_TYPE_MEETING))
            for (const auto& line : *list) lines.push_back(line->m_content);
        return lines;
    }
    // A house counts only if one of the plan's door things carries its number, so places without
    // such a door never count as being behind one.
    bool HasDoor(std::int32_t house) const {
        constexpr std::int32_t kBarn = 5;  // it has a gate without a door
        return house != kBarn && std::ranges::any_of(match->plan.Things(), [=](const auto& thing) {
                   return thing.row->NpcType == ResDef::NPC_TYPE_DOOR && thing.row->RoomID == house;
               });
    }
    int BehindDoors() const {
        return static_cast<int>(std::ranges::count_if(match->avatars, [this](const auto& avatar) { return HasDoor(match->plan.HouseAt(avatar->at)); }));
    }
    // Sets every door of the plan at once, so no villager finds another way in while they are
    // meant to be shut.
    void SetDoors(std::int32_t mode) {
        for (const auto& thing : match->plan.Things())
            if (thing.row->NpcType == ResDef::NPC_TYPE_DOOR) match->SetNpcMode(thing.row->NpcId, mode);
    }
};

TEST_F(VillagersTest, WaitAtShutDoors) {
    constexpr std::int32_t kOpen = 1, kShut = 2;
    StartMatch({.startSeconds = 0, .villagersAct = true});
    SetDoors(kShut);
    // Had anybody begun indoors, the count after the run would not show whether a shut door was
    // passed.
    ASSERT_EQ(BehindDoors(), 0);
    Run(20, 1.0 / 10);
    EXPECT_EQ(BehindDoors(), 0);
    SetDoors(kOpen);
    Run(8, 1.0 / 10);
    // The same villagers must go in once they can. Without this, the zero above could just mean
    // that nobody wanted to enter.
    EXPECT_GT(BehindDoors(), 2);
}

TEST_F(VillagersTest, SayWhoStruckAndVoteForHim) {
    StartMatch({.startSeconds = 0, .villagersAct = true});
    // Brings all nine to the birth points so that the kill has witnesses. Villager i takes point i
    // + 1.
    for (std::size_t i = 0; i < 9; ++i) match->Place(villager(i), match->plan.Birth(i + 1), {1, 0});
    match->minds.Tick(0.1);
    // The first is the one who strikes, the second the one who falls. The meeting is then called
    // over the second one's body.
    match->kills.Kill(villager(0), villager(5));
    match->meeting.Call(self(), &villager(5));
    while (match->meeting.IsOn()) Run(1, 1.0 / 10);
    EXPECT_THAT(match->minds.Said(), testing::Contains(testing::Field(&server::Minds::Claim::about, &villager(0))));
    // He was not struck himself, so his death by the end of the meeting shows that the claims
    // turned into votes.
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
    // The word means at or in, so at least one line says where somebody was. The next check looks
    // for an English word left in the Chinese lines.
    EXPECT_THAT(heard, testing::Contains(testing::HasSubstr("在")));
    EXPECT_THAT(heard, testing::Not(testing::Contains(testing::HasSubstr("Village"))));
}

TEST_F(VillagersTest, WinWhenAllWhoStayedHaveDoneTheirTasks) {
    constexpr std::uint32_t kMud = 103;
    constexpr std::int32_t kTub = 1004;
    StartMatch({.tasks = {kMud}, .startSeconds = 0, .villagersAct = false});
    // He leaves with his task undone. If it still counted, the match would run on after the loop.
    match->Leave(villager(5));
    for (const auto& avatar : match->avatars) {
        // Checked before each avatar's work, so no one but the last may end the match. This also
        // needs the last avatar in the list to be one who works: after a wolf or the one who left,
        // the match would be over too early for the check.
        EXPECT_TRUE(match->IsRunning());
        if (!avatar->IsWolf() && !avatar->hasLeft) match->tasks.Do(*avatar, kMud, kTub);
    }
    EXPECT_FALSE(match->IsRunning());
}

// What a player says counts for or against somebody, but does not decide. A number is a player only where the words
// point at him.
TEST_F(VillagersTest, ListenLikePeople) {
    StartMatch({.startSeconds = 0, .villagersAct = true});
    server::Avatar &oswin = villager(1), &tansy = villager(2);
    // The cases below spell out these names and the number 3. If the cast or the colours change,
    // this stops the test before the sentences speak of the wrong people.
    ASSERT_EQ(oswin.card.RoleName + tansy.card.RoleName, "OswinTansy");
    ASSERT_EQ(oswin.color, 3);
    // The numbers are the expected direction of suspicion: 1 for suspected, -1 for cleared, 0 for
    // unmoved. Tansy is 0 unless a case says otherwise.
    struct {
        std::string text;
        int oswin, tansy = 0;
    } cases[] = {{"3 wolves left", 0},
                 {"I have 3 tasks", 0},
                 {"it was 13", 0},
                 {"还有3只狼", 0},
                 {"3!", 1},
                 {"No 3 did it", 1},
                 {"no. 3", 1},
                 {"I think it was 3.", 1},
                 {"投3", 1},
                 {"是3号", 1},
                 {"oswin has a tail", 1},
                 {"Is Oswin the wolf?", 0},
                 {"Oswin is not the wolf", -1},
                 {"Oswin was with me, she is good", -1},
                 {"Oswin is not good", 1},
                 {"Oswin is good, Tansy is the wolf", -1, 1},
                 {"It was Tansy, not Oswin", -1, 1},
                 {"Oswin 不是狼人", -1},
                 {"Oswin 和我一起在教堂", -1},
                 {"Oswin은 저와 같이 있었어요", -1},
                 {"Oswinは人狼じゃない", -1},
                 {"Oswin tadi bersamaku", -1},
                 {"Oswin อยู่กับฉัน", -1},
                 {"Oswin не волк", -1},
                 {"Не Oswin, а Tansy", -1, 1},
                 {"Oswin？", 0},
                 {"Oswin ở cùng mình", -1},
                 {"Oswin — волк", 1},
                 {"I saw Oswin at the barn", 0},
                 {"Oswin was near the chapel", 0},
                 {"我在谷仓看见了Oswin", 0},
                 {"Oswin была в амбаре", 0},
                 {"I saw Oswin kill him", 1},
                 {"I saw Oswin, she is the wolf", 1}};
    match->minds.Tick(0.1);
    for (const auto& [text, aboutOswin, aboutTansy] : cases) {
        // Cases that expect 0 come after cases that expect 1 or -1, so a finished meeting must
        // leave no suspicion behind for the next.
        match->meeting.Call(self(), nullptr);
        match->minds.Hear(self(), text);
        const auto opinion = [&](const server::Avatar& about) {
            // Villager 4 is neither the speaker nor spoken of, and so stands for any listener.
            // Only the sign is compared, which leaves the weights free to change.
            const float weight = match->minds.Suspicion(villager(4), about);
            return weight > 0 ? 1 : weight < 0 ? -1 : 0;
        };
        EXPECT_EQ(opinion(oswin), aboutOswin) << text;
        EXPECT_EQ(opinion(tansy), aboutTansy) << text;
        // A meeting has several stages, and running out of time ends just the current one. The
        // loop therefore sets the time to zero again after each tick until the meeting is over.
        match->meeting.SetTimeLeft(0);
        while (match->meeting.IsOn()) match->meeting.Tick(), match->meeting.SetTimeLeft(0);
        match->minds.Tick(0.1);
    }
}

// Whom a player accuses in vain stays, unless others saw him where it happened.
TEST_F(VillagersTest, LookTwiceWhenAPlayerAccuses) {
    StartMatch({.startSeconds = 0, .villagersAct = true});
    const auto accuse = [&](server::Avatar& who) {
        // The meeting is called over the first body if there is one. Without a body it gets a null
        // pointer, since front() must not be called on an empty list.
        match->meeting.Call(self(), match->kills.Bodies().empty() ? nullptr : match->kills.Bodies().front().who);
        Run(0.3);
        // Saying the same thing three times must not be enough to have him voted out.
        for (int i = 0; i < 3; ++i) match->minds.Hear(self(), who.card.RoleName + " is the wolf!");
        while (match->meeting.IsOn()) Run(1, 1.0 / 10);
    };
    accuse(villager(4));
    EXPECT_FALSE(villager(4).isDead);
    EXPECT_THAT(match->minds.Said(), testing::Contains(testing::Field(&server::Minds::Claim::about, &villager(4)))) << "who saw him tells";
}

// Nobody runs to a thing that a player is about to repair; where he holds a plate already, the other one is left.
TEST_F(VillagersTest, LeaveRepairsToAPlayerWhoIsNear) {
    constexpr std::int32_t kGas = 403, kPlates = 404, kPipe = 1021, kPlate = 1010;
    StartMatch({.startSeconds = 0, .villagersAct = true});
    // Puts the next kill far beyond the length of the test, so that nobody dies of one and the
    // sabotage alone decides what the villagers do.
    for (const auto& avatar : match->avatars) avatar->mayKillAt = 1e9;
    // The player stands at the pipe but never repairs it, which makes the villagers hold back
    // first and come later.
    match->Place(self(), match->plan.Find(kPipe)->at, {1, 0});
    ASSERT_TRUE(match->sabotage.Start(villager(0), kGas));
    EXPECT_EQ(match->NpcMode(*match->plan.Find(kPipe)), 1) << "it smokes";
    Run(28, 1.0 / 10);
    EXPECT_TRUE(match->sabotage.IsUrgent());
    // Stops at the first sign of the repair. The limit of 30 turns makes a missing repair fail the
    // test instead of hanging it.
    for (int i = 0; i < 30 && match->sabotage.IsUrgent(); ++i) Run(1, 1.0 / 10);
    EXPECT_FALSE(match->sabotage.IsUrgent()) << "he did not, and they came";
    EXPECT_EQ(match->NpcMode(*match->plan.Find(kPipe)), 2);

    // Villagers 0 and 2 stay alive: 0 starts the next sabotage, and 2 has to find the free plate.
    for (std::size_t i : {1, 3, 4, 5, 6, 7, 8}) match->kills.Die(villager(i));  // a wolf and one helper are left
    match->Place(self(), match->plan.Find(kPlate)->at, {1, 0});
    // Start returns false as long as a new sabotage may not begin, so it is tried again after
    // every run, at most 200 times. Once it succeeds the loop ends without another run.
    for (int i = 0; i < 200 && !match->sabotage.Start(villager(0), kPlates); ++i) Run(1, 1.0 / 10);
    ASSERT_TRUE(match->sabotage.IsUrgent());
    // From here the sabotage can end only if the helper goes to the other plate and not to the one
    // the player holds.
    match->tasks.Hold(self(), kPlate);
    for (int i = 0; i < 55 && match->sabotage.IsUrgent(); ++i) Run(1, 1.0 / 10);
    EXPECT_FALSE(match->sabotage.IsUrgent());
    // With so few alive the match might have ended, and the sabotage with it. A running match
    // shows that it was repaired.
    EXPECT_TRUE(match->IsRunning());
}

// They use the roads as somebody with a body does, and stand where one sees them.
TEST_F(VillagersTest, HaveRoomOnTheirRoadsAndBeforeTheirWork) {
    StartMatch();
    // The ways come from the server's plan, while the obstacles are those that an actor's mover
    // meets. The test holds the two against each other.
    const auto mover = ActorOf(villager(3))->BaseMove();
    for (const auto& thing : match->plan.Things()) {
        if (thing.row->NpcFuncType != ResDef::MissionFunc) continue;
        const std::vector<engine::Vec2> places = match->plan.PlacesAt(thing);
        EXPECT_GE(places.size(), 3u) << thing.row->Desc << " has no room for three before it";
        for (const engine::Vec2 place : places) {
            // A smaller y is nearer to the viewer. With less than 0.3 between them the thing would
            // cover whoever works at it.
            EXPECT_LT(place.y, thing.at.y - 0.3f) << thing.row->Desc << " hides who works there";
            // Every way starts anew at the first birth point and is then followed from corner to
            // corner, with at as the end of the last stretch.
            engine::Vec2 at = match->plan.Birth(0);
            for (const engine::Vec2 corner : match->plan.Way(at, place)) {
                const engine::Vec2 way = corner - at;
                // A way may begin with the point one stands on. Such a stretch has no direction,
                // and dividing by its length would give none; a stretch of (3, 4) has length 5 and
                // direction (0.6, 0.8).
                if (const float length = Length(way); length > 0.01f)
                    EXPECT_FALSE(mover->CheckMoveCollider(at.x, at.y, way.x / length, way.y / length, length))
                        << "something stands on the road to " << thing.row->Desc << ": " << at.x << " " << at.y << " to " << corner.x << " " << corner.y;
                at = corner;
            }
            // The last corner must be the place itself, not merely a point near it.
            EXPECT_LT(Length(at - place), 0.01f);
        }
    }
}

// No two stand on one point.
TEST_F(VillagersTest, StandBesideEachOther) {
    // One task for everybody sends them all to the same work, where they would crowd.
    constexpr std::uint32_t kMud = 110;
    StartMatch({.tasks = {kMud}, .startSeconds = 0, .villagersAct = true});
    Run(5, 1.0 / 10);
    for (const auto& avatar : match->avatars) EXPECT_FALSE(avatar->isRunning) << "the role's picture covers them";
    Run(20, 1.0 / 10);
    int together = 0;
    for (const auto& avatar : match->avatars)
        for (const auto& other : match->avatars) {
            if (avatar == other || !avatar->isAtWork || !other->isAtWork) continue;
            const float distance = Length(avatar->at - other->at);
            // Each pair is met twice, once from either side. That does no harm, as only more than
            // zero is asked for.
            together += distance < 2;
            EXPECT_GT(distance, 0.4f);
        }
    // Without a pair closer than 2 the distance check above would prove little, since nobody would
    // have had to make room.
    EXPECT_GT(together, 0);
}

}  // namespace
