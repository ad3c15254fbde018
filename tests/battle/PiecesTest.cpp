// What maps are made of besides walls: meshes from points, and areas that tell who is in them.
#include "Game.h"
#include "battle/BattleSys.h"
#include "battle/CFanMesh.h"
#include "battle/PhysicsTriggerBehaviour.h"
#include "engine/MeshRenderer.h"
#include "match/InLobby.h"

using engine::Vec3;

namespace {

// Checks two building blocks of maps inside the engine: a mesh made from points, whose vertices
// and indices are compared exactly, and a trigger area, whose callbacks write lines into `told`
// while frames run. Take() hands those lines out and empties the list, so an expectation covers
// what happened since the previous Take(). The last test enters a match at an address where nobody
// listens and follows the windows back to the player's waiting room.
struct Pieces : testing::Test, engine::Ending {
    std::vector<std::string> told;
    std::vector<std::string> Take() { return std::exchange(told, {}); }
};

TEST_F(Pieces, AStripOfTrianglesFollowsItsPoints) {
    const auto object = engine::Node::Create("strip");
    // The node stands at x = 10, so points in the world and vertices in the mesh differ: (12, 1,
    // 0) must become (2, 1, 0).
    object->SetPosition({10, 0, 0});
    const std::vector<FanSection> sections{{{10, 0, 0}, {10, 1, 0}}, {{11, 0, 0}, {11, 1, 0}}, {{12, 0, 0}, {12, 1, 0}}};
    EXPECT_FALSE(CFanMesh::BuildFan(*object, sections)) << "there is no mesh";
    const auto mesh = std::make_shared<engine::Mesh>();
    object->Add<engine::MeshFilter>()->SetSharedMesh(mesh);
    // A single section has no neighbour to span a surface to, so it is refused although the mesh
    // now exists.
    EXPECT_FALSE(CFanMesh::BuildFan(*object, {sections[0]}));
    ASSERT_TRUE(CFanMesh::BuildFan(*object, sections));
    ASSERT_EQ(mesh->vertices.size(), 6u);
    EXPECT_EQ(mesh->vertices[4].position, (Vec3{2, 1, 0}));
    // Neighbouring sections share a quad of two triangles. The first uses vertices 0 to 3, the
    // next the same pattern moved by two, so three sections give four triangles.
    EXPECT_EQ(mesh->indices, (std::vector<std::uint32_t>{0, 1, 2, 2, 1, 3, 2, 3, 4, 4, 3, 5}));
    ASSERT_TRUE(CFanMesh::BuildRect(*object, {{10, 1, 0}, {12, 1, 0}, {10, 0, 0}, {12, 0, 0}}));
    EXPECT_EQ(mesh->vertices[3].position, (Vec3{2, 1, 0}));
}

TEST_F(Pieces, AnAreaTellsWhoEntersStaysAndLeaves) {
    const auto area = engine::Node::Create("area"), walker = engine::Node::Create("walker");
    for (const auto& node : {area, walker}) node->Add<engine::BoxCollider2D>();
    walker->SetPosition({5, 0, 0});
    const auto trigger = area->Add<PhysicsTriggerBehaviour>();
    const auto tell = [this](const char* what) {
        return PhysicsTriggerBehaviour::Callback(
            this, [this, what](PhysicsTriggerBehaviour::Collider other, engine::Ref<engine::Node>) { told.push_back(what + (" " + other->Owner().Name())); });
    };
    trigger->AddTriggerEnter(tell("enters"));
    trigger->AddTriggerStay(tell("stays"));
    trigger->AddTriggerExit(tell("leaves"));
    test::Frames(2);
    EXPECT_EQ(Take(), std::vector<std::string>{});
    walker->SetPosition({0.9f, 0, 0});
    test::Frames(2);
    // The boxes touch at 0.9 apart but not at 5. Two frames bring one entry and one stay.
    EXPECT_EQ(Take(), (std::vector<std::string>{"enters walker", "stays walker"}));
    walker->SetPosition({5, 0, 0});
    test::Frames(2);
    EXPECT_EQ(Take(), std::vector<std::string>{"leaves walker"});
}

struct WayIn : test::InLobby {};

// As after a login: no window is open yet.
TEST_F(WayIn, AMatchOutOfReachLeadsToWhereThePlayerIs) {
    test::ExpectLog("retry connect battle: 127.0.0.1:1");
    BattleSys::Instance().StartEnterRoom({.SvrAddr = {1, "127.0.0.1", 1}, .RoomID = 77, .MapID = 1});
    EXPECT_TRUE(test::Shown("LoadingUI")) << "something shows meanwhile";
    // The server still counts him in a custom room, which decides the window that the new login
    // leads to.
    net::CSNotifyRoomDirtyData room{.RoomID = 5, .MatchType = net::MatchTypeCustom, .PlayerCount = 1};
    room.PlayerList[0].PlayerBaseData = server::PublicCard(*me);
    me->Send(room);
    for (int i = 0; i < 100 && !test::Shown("Tip_NetDisconn"); ++i) Run(0.1);
    ASSERT_TRUE(test::Shown("Tip_NetDisconn"));
    test::Click("Tip_NetDisconn/m_goContanier/m_btnRelogin");
    Run(0.5);
    EXPECT_TRUE(test::Shown("CustomRoomWaitStartUI"));
}

}  // namespace
