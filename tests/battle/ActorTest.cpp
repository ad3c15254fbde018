/*
 * Puts the player's own actor through dying, hiding, walking and meetings in a running practice
 * match, and compares what the client shows with what the server holds. A test acts on one side,
 * by a call on the actor or through the server's match, lets time pass with Run, and then reads
 * the result, often on the other side. The fixture starts the match and waits until the actor has
 * appeared, so a test begins with one that stands ready. The two tests at the end need no match:
 * they move a bare node frame by frame, one against a wall, the other after reported positions.
 */
#include "battle/ActorEventHelper.h"
#include "battle/GameLayer.h"
#include "battle/InMatch.h"
#include "battle/InPutSys.h"
#include "battle/MoveAgent.h"
#include "battle/SvrMoveAgent.h"
#include "core/GameTime.h"
#include "engine/Input.h"
#include "engine/Phone.h"
#include "engine/Physics2D.h"
#include "protocol/Map.h"

using namespace net;

namespace {

struct ActorTest : test::InMatch {
    // The Ref turns false once the actor is destroyed, which the first test relies on.
    engine::Ref<GameActor> ann;
    ActorTest() {
        StartMatch();
        ann = ActorOf(self());
        // The time comes from the actor's own configuration; the extra 0.1 s carries the run past
        // its end.
        Run(ann->ConfigData().m_appearTime + 0.1);
    }
};

engine::Ref<engine::Node> NodeAt(float x, float y) {
    engine::Ref<engine::Node> node = engine::Node::Create("actor");
    node->SetLocalPosition({x, y, 0});
    return node;
}

}  // namespace

TEST_F(ActorTest, IsFoundByItsIdItsPlayerAndItsNode) {
    ActorManager& actors = ActorManager::Instance();
    EXPECT_EQ(actors.GetActorByActorGID(ann->ActorID), ann);
    EXPECT_EQ(actors.GetGamePlayerByUin(me->uin), ann);
    EXPECT_EQ(actors.GetActor(ann->GoModel()), ann);
    // The id is copied first, because the actor can no longer be asked for it once it is
    // destroyed.
    const std::uint32_t id = ann->ActorID;
    actors.DestroyActor(id);
    EXPECT_FALSE(ann);
    EXPECT_FALSE(actors.GetActorByActorGID(id) || actors.GetGamePlayerByUin(me->uin));
    CSMapActorData odd;
    odd.ActorType = 9;
    EXPECT_FALSE(actors.CreateActor(odd));
}

TEST_F(ActorTest, DiesOnceAndLiesDown) {
    ann->StartDie();
    EXPECT_EQ(ann->CurrState(), ActorStateID::DieAnim);
    ActorEventHelper::SendActorStateChange(ann, ActorStateEvent::Actor_Move);  // ignored
    EXPECT_EQ(ann->CurrState(), ActorStateID::DieAnim);
    Run(ann->ConfigData().m_dieAnimDurTime + 0.1);
    // The state ends at Idle as it does after a walk, so CurrState alone does not tell the dead
    // from the standing.
    EXPECT_EQ(ann->CurrState(), ActorStateID::Idle);
}

TEST_F(ActorTest, HidesInAVentAndComesOut) {
    ann->UsePipeline(true, 12);
    EXPECT_EQ(ann->CurrState(), ActorStateID::WaitPipeOpen);
    Run(ann->ConfigData().m_goIntoPipelineTime + 2);
    EXPECT_FALSE(ann->Visible());
    EXPECT_EQ(ann->CurrentPipeNpcId(), 12);
    ann->UsePipeline(false, 0);
    // He is visible as soon as he starts to come out, but reaches Idle only when the time for
    // coming out is over.
    EXPECT_TRUE(ann->Visible());
    Run(ann->ConfigData().m_comeOutPipelineTime + 0.1);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Idle);
}

TEST_F(ActorTest, IsSeenAgainWhenItLeftTheVentDuringALoss) {
    constexpr std::int32_t kVent = 1203;
    match->kills.UseBurrow(villager(0), kVent);
    Run(3);
    ASSERT_FALSE(ActorOf(villager(0))->Visible());
    // With the connections closed, the message about leaving the vent is lost. After coming back
    // the client has to take the visibility from the state it is given then, or the villager would
    // stay hidden.
    server.CloseAll();
    Run(0.1);
    match->kills.LeaveBurrows();  // unheard
    Run(5);
    ASSERT_TRUE(IsOnMap());
    EXPECT_TRUE(ActorOf(villager(0))->Visible());
}

TEST_F(ActorTest, TakesItsPetAlong) {
    constexpr std::int32_t kHedgehog = 202;
    // The pet's record is a copy of its owner's with the type changed and the pet's data filled
    // in. That is what ties it to the villager, so it goes when he leaves the match.
    CSMapActorData record = match->ActorOf(villager(0));
    record.ActorType = CS_ACTOR_PET;
    record.ActorDetail.HeroData.HasPetData = 1;
    record.ActorDetail.HeroData.PetData.FashionId = kHedgehog;
    const auto pet = ActorManager::Instance().CreateActor(record);
    ASSERT_TRUE(pet);
    pet->StartDie();
    Run(0.5);
    EXPECT_FALSE(pet->Visible());  // else it would sleep in the village for the rest of the match
    match->Leave(villager(0));
    Run(0.2);
    EXPECT_FALSE(pet);
}

TEST_F(ActorTest, ForgetsItsWayToAVentInAMeeting) {
    bool arrived = false;
    VyxVector3 vent;
    vent.Set(ann->VyxPosition().x + 4, ann->VyxPosition().y, 0);
    // The callback names the actor as its owner and is meant for the arrival. The meeting below
    // drops the walk, and dropping it must not call back as if he had arrived.
    ActorEventHelper::SetCtrlAutoMove(ann, vent, {ann.Get(), [&] { arrived = true; }});
    Run(0.3);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Move);
    match->meeting.Call(villager(2), nullptr);
    Run(4);
    EXPECT_FALSE(arrived);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Idle);
    // Client and server must agree on the place after the meeting has moved him or stopped him.
    EXPECT_NEAR(Length(ann->VyxPosition().ToVec3().Flat() - self().at), 0, 0.01f);
}

TEST_F(ActorTest, TellsTheServerWhereItWalks) {
    struct East : IUICtrlMove {
        std::optional<VyxVector2> TryGetMoveDir() override {
            VyxVector2 dir;
            dir.Set(30, 0);
            return dir;
        }
    } stick;
    const float from = ann->VyxPosition().x;
    // The input system gets the address of a local object, so it is taken away again before the
    // test ends.
    InPutSys::Instance().SetMoveCtrlUI(&stick);
    Run(0.5);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Move);
    EXPECT_GT(ann->VyxPosition().x, from + 0.5f);
    InPutSys::Instance().SetMoveCtrlUI(nullptr);
    Run(0.1);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Idle);
    // The position is compared after the stop, so the last bit of the way must have been reported
    // as well.
    EXPECT_NEAR(self().at.x, ann->VyxPosition().x, 0.01f);
}

TEST_F(ActorTest, KeysOnAComputerOpenWhatDevelopersTry) {
    using engine::Key;
    const std::vector<std::pair<Key, const char*>> keys = {{Key::F4, "RoleDistributionUI"}, {Key::F6, "GetRewardUI"}, {Key::F11, "BattleTrueEyeUI"}};
    auto press = [&] {
        for (const auto& [key, window] : keys) {
            // Closed first, so that a window found afterwards was opened by this key press and not
            // left from before.
            UISys::Mgr().CloseWindow(window);
            engine::Input::Instance().PressKey(key);
        }
        Run(0.2);
    };
    press();
    for (const auto& [key, window] : keys) EXPECT_FALSE(UISys::Mgr().GetUIWindowByType(window)) << window << " on a phone";
    engine::Phone::Instance().platform = engine::Platform::Editor;
    press();
    // The platform is shared by the whole process, so it is set back before the checks, and later
    // tests find a phone again.
    engine::Phone::Instance().platform = engine::Platform::Android;
    for (const auto& [key, window] : keys) EXPECT_TRUE(UISys::Mgr().GetUIWindowByType(window)) << window;
}

TEST(MoveAgentTest, SlidesAlongAWall) {
    engine::Ref<engine::Node> wall = NodeAt(3, 0);
    wall->SetLayer(engine::NameToLayer("Collider_Boundary"));
    wall->Add<engine::BoxCollider2D>()->size = {1, 100};
    wall->SetActive(false);
    wall->SetActive(true);
    MoveAgent agent;
    const auto node = NodeAt(0, 0);
    agent.Init(node);
    agent.Param.checkWallWidth = 0.4f;
    agent.Param.checkWallHeight = 1;
    agent.Param.colliderMask = GameLayer::WalkColliderLayerMask;
    // StartMoveDir returns false when the wall stops it, and that is the sole end of this loop.
    while (agent.StartMoveDir(3, 1 / 60.0f, {1, 0})) {}
    const float atWall = node->LocalPosition().x;
    // The wall is 1 wide around x = 3, so its near face is at 2.5. Half the checked width of 0.4
    // comes off, which leaves 2.3. A step is 3 / 60 = 0.05, so he may stop up to one step short.
    EXPECT_NEAR(atWall, 2.3f, 0.06f);
    for (int i = 0; i < 60; ++i) agent.StartMoveDir(3, 1 / 60.0f, {1, 1});
    EXPECT_NEAR(node->LocalPosition().x, atWall, 0.05f);
    // Sixty steps of 1/60 s make one second. Going diagonally into the wall he gains 3 * 0.919 =
    // 2.757 along it, more than the 2.12 that the diagonal's upward share alone would give.
    EXPECT_NEAR(node->LocalPosition().y, 3 * 0.919f, 0.05f);  // a little slower
    for (int i = 0; i < 60; ++i) agent.StartMoveDir(3, 1 / 60.0f, {1, -1});
    EXPECT_NEAR(node->LocalPosition().y, 0, 0.05f) << "and back";
    // Touching the wall must not hold him: the way back is open at once.
    EXPECT_TRUE(agent.StartMoveDir(3, 1 / 60.0f, {-1, 0}));
}

TEST(SvrMoveAgentTest, ChasesItsShadow) {
    SvrMoveAgent agent;
    const auto node = NodeAt(0, 0);
    int told = 0;
    agent.Init(6, node, nullptr, {node.Get(), [&] { ++told; }});
    agent.Param.MoveSpeed = 3;
    CSMapMoveData run;
    run.MoveType = CS_ACTOR_MOVE_DIR;
    run.CurTrans.Pos = {.x = 1};
    run.MoveDetail.MoveDir.MoveDir = {.x = 1};
    agent.UpdateMoveData(run);
    // The agent has no owner here to update it, so the game clock and the agent are moved on by
    // hand after each engine frame.
    const auto frames = [&](int number) {
        for (int i = 0; i < number; ++i) {
            test::Frames(1);
            GameTime::StartFrame();
            agent.UpdateFromBase(1 / 60.0f);
        }
    };
    frames(15);
    // The report lies 0.2 behind the node, as a late one would. Turning round for that would make
    // him twitch.
    run.CurTrans.Pos.x = node->LocalPosition().x - 0.2f;
    agent.UpdateMoveData(run);
    frames(1);
    EXPECT_GT(agent.GetLastDir().x, 0) << "it does not look back for a moment";
    run.CurTrans.Pos.x = 1;
    agent.UpdateMoveData(run);
    frames(60);
    // The report says 1 and the node ends near 1.6: at speed 3 the additional 0.6 is 0.2 s of
    // running on.
    EXPECT_NEAR(node->LocalPosition().x, 1.6f, 0.1f);  // the shadow ran on for a moment
    EXPECT_FALSE(agent.IsBusy());
    EXPECT_GT(told, 10);
    run.CurTrans.Pos.x = 9;
    agent.UpdateMoveData(run);
    frames(1);
    // From about 1.6 to 9 is far more than the 0.05 that one frame allows at speed 3, so this is a
    // jump and no walk.
    EXPECT_GE(node->LocalPosition().x, 9) << "after a stall he is where he is, and crosses no house on his way there";
    frames(60);
    // A target that is not a number can never be reached; the agent must not stay busy with it.
    run.CurTrans.Pos.x = NAN;
    agent.UpdateMoveData(run);
    EXPECT_FALSE(agent.IsBusy());
    agent.Destroy();
}
