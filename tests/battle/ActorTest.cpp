#include "battle/ActorManager.h"

#include "Game.h"
#include "battle/ActorDeadBodyCtrl.h"
#include "battle/ActorEventHelper.h"
#include "battle/ActorMoveCmpt.h"
#include "battle/BattleContext.h"
#include "battle/GameNpc.h"
#include "battle/GamePlayer.h"
#include "battle/HeroConfigMgr.h"
#include "battle/OnlineUtil.h"
#include "engine/Layer.h"
#include "engine/Physics2D.h"
#include "protocol/Map.h"

using namespace net;

namespace {

struct ActorTest : testing::Test {
    ActorManager& actors = ActorManager::Instance();

    ActorTest() {
        test::StartGame();
        BattleContext::CtrlUin.Uin = 7;
    }
    CSMapActorData Hero(std::uint32_t id, std::uint32_t uin, float x = 0, float y = 0) const {
        CSMapActorData record;
        record.Name = "Ann";
        record.ActorGID = id;
        record.ActorResId = HeroConfigMgr::GetDefaultHeroID(1);
        record.HostUin = record.OwnUin = uin;
        record.ActorType = CS_ACTOR_HERO;
        record.HaveRunData = 1;
        record.MoveData.CurTrans.Pos = {.x = x, .y = y};
        record.ActorDetail.HeroData.Sex = 1;
        return record;
    }
    engine::Ref<GamePlayer> Make(const CSMapActorData& record) { return static_cast<GamePlayer*>(actors.CreateActor(record).Get()); }
    void Run(double seconds) {
        for (double left = seconds; left > 0; left -= 1.0 / 60) test::Frames(1);
    }
    static void Wall(float x) {
        engine::Ref<engine::Node> wall = engine::Node::Create("wall");
        wall->SetLayer(engine::NameToLayer("Collider_Boundary"));
        wall->SetLocalPosition({x, 0, 0});
        wall->Add<engine::BoxCollider2D>();
    }
};

}  // namespace

TEST_F(ActorTest, IsFoundByItsIdItsPlayerAndItsNode) {
    const auto ann = Make(Hero(5, 7));
    ASSERT_TRUE(ann);
    EXPECT_EQ(actors.GetActorByActorGID(5), ann);
    EXPECT_EQ(actors.GetGamePlayerByUin(7), ann);
    EXPECT_EQ(actors.GetActor(ann->GoModel()), ann);
    EXPECT_FALSE(ann->IsNeedReCreated(Hero(5, 7)));
    actors.DestroyActor(5);
    EXPECT_FALSE(ann);
    EXPECT_FALSE(actors.GetActorByActorGID(5));
    test::ExpectLog("unknown actor type:9");
    test::ExpectLog("create actor failed");
    CSMapActorData odd = Hero(6, 7);
    odd.ActorType = 9;
    EXPECT_FALSE(actors.CreateActor(odd));
}

TEST_F(ActorTest, DiesOnceAndLiesDown) {
    const auto ann = Make(Hero(5, 7));
    Run(0.1);
    ann->StartDie();
    EXPECT_EQ(ann->CurrState(), ActorStateID::DieAnim);
    ActorEventHelper::SendActorStateChange(ann, ActorStateEvent::Actor_Move);  // ignored
    EXPECT_EQ(ann->CurrState(), ActorStateID::DieAnim);
    Run(ann->ConfigData().m_dieAnimDurTime + 0.1);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Idle);
}

TEST_F(ActorTest, HidesInAVentAndComesOut) {
    const auto ann = Make(Hero(5, 7));
    Run(0.1);
    ann->UsePipeline(true, 12);
    EXPECT_EQ(ann->CurrState(), ActorStateID::WaitPipeOpen);
    Run(ann->ConfigData().m_goIntoPipelineTime + 3);
    EXPECT_FALSE(ann->Visible());
    EXPECT_EQ(ann->CurrentPipeNpcId(), 12);
    ann->UsePipeline(false, 0);
    EXPECT_TRUE(ann->Visible());
    Run(ann->ConfigData().m_comeOutPipelineTime + 0.1);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Idle);
}

TEST_F(ActorTest, WalksToTheWallAndSlidesAlong) {
    Wall(3);
    const auto ann = Make(Hero(5, 7));
    Run(0.1);
    VyxVector2 east, northEast;
    east.Set(1, 0);
    northEast.Set(0.7071f, 0.7071f);
    for (int i = 0; i < 120; ++i) {
        ActorEventHelper::SendCtrlMoveDir(ann, east);
        test::Frames(1);
    }
    const float atWall = ann->VyxPosition().x;
    EXPECT_GT(atWall, 2);
    EXPECT_LT(atWall, 2.5f);
    for (int i = 0; i < 20; ++i) {
        ActorEventHelper::SendCtrlMoveDir(ann, northEast);
        test::Frames(1);
    }
    EXPECT_NEAR(ann->VyxPosition().x, atWall, 0.05f);
    EXPECT_GT(ann->VyxPosition().y, 0.5f);
    ActorEventHelper::SendCtrlStopMove(ann);
    EXPECT_EQ(ann->CurrState(), ActorStateID::Idle);
}

TEST_F(ActorTest, FollowsWhatTheServerSaysOfOthers) {
    const auto bob = Make(Hero(6, 8));
    Run(0.1);
    SvrMoveAgent agent;  // as his own does, without a match around it
    const auto node = engine::Node::Create("bob");
    int told = 0;
    agent.Init(6, node, nullptr, {node.Get(), [&] { ++told; }});
    agent.Param.MoveSpeed = 3;
    CSMapMoveData run;
    run.MoveType = CS_ACTOR_MOVE_DIR;
    run.CurTrans.Pos = {.x = 1};
    run.MoveDetail.MoveDir.MoveDir = {.x = 1};
    agent.UpdateMoveData(run);
    for (int i = 0; i < 60; ++i) {
        test::Frames(1);
        agent.UpdateFromBase(1 / 60.0f);
    }
    EXPECT_NEAR(node->LocalPosition().x, 1.6f, 0.1f);  // it ran on for a moment
    EXPECT_FALSE(agent.IsBusy());
    EXPECT_GT(told, 10);
    run.CurTrans.Pos.x = NAN;
    agent.UpdateMoveData(run);
    EXPECT_FALSE(agent.IsBusy());
    agent.Destroy();
}
