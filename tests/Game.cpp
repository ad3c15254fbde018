/*
 * Brings the game's logic up inside a test and lets the test stand in for server and login.
 * StartGame goes through the steps of a start; UseServer then puts its own resource loader in
 * place and repeats the initialisation that depends on it. LogInRole writes a role straight into
 * the data centre, with no message from a server.
 */
#include "Game.h"

#include "core/BaseConfigInfo.h"
#include "engine/Camera.h"
#include "engine/Label.h"
#include "engine/TextAsset.h"
#include "game/AppDriver.h"
#include "game/GameLogicMain.h"
#include "login/DataCenterSys.h"
#include "platform/BaseLibMgr.h"
#include "platform/VyxNativeMgr.h"
#include "resources/DResources.h"
#include "resources/ResourceStart.h"
#include "resources/ResourcesImp.h"
#include "server/PracticeServer.h"
#include "startup/AssetVersionMgr.h"

void test::StartGame(engine::Language language) {
    // Area and language are set ahead of the libraries and the driver, so that every later step
    // finds them.
    BaseConfigInfo::LocalAreaType = LocalAreaType::Mulit;
    engine::Phone::Instance().language = language;
    BaseLibMgr::InitLib();
    VyxNativeMgr::Init();
    GameLogicMain::InitLog();
    ResourceStart::Register();
    // A failure here leaves only this function; the calling test goes on, with no camera made and
    // no driver started.
    ASSERT_TRUE(ResourceStart::OpenBundles());
    engine::Node::Create("CameraRoot")->Add<engine::Camera>();  // as the first scene brings it
    AppDriver::Instance()->InitInGameMode();
    UISys::Mgr().CloseAllWindow(true);
    Frames(1);
}

namespace {

struct WithServer : ResourcesImp {
    const server::PracticeServer& server;
    explicit WithServer(const server::PracticeServer& server) : server(server) {}
    engine::AssetRef LoadResourceAsset(const std::string& path, const engine::AssetType* type, bool logNotFound) override {
        // The package's own text is loaded first because the server's version is made from it. For
        // this one path the asset has to exist and be a text, since it is cast and read without a
        // check; other paths pass through unchanged.
        engine::AssetRef asset = ResourcesImp::LoadResourceAsset(path, type, logNotFound);
        if (path != "Config/PlatformInfo") return asset;
        return std::make_shared<engine::TextAsset>(path, server.PlatformInfo(static_cast<const engine::TextAsset&>(*asset).Text()));
    }
};

}  // namespace

void test::UseServer(const server::PracticeServer& server) {
    // Registered before the two Init calls, so that what they load comes through the new loader.
    DResources::RegistImp(std::make_shared<WithServer>(server));
    VyxNativeMgr::Init();
    AssetVersionMgr::Instance().Init();  // the start does not read it again
    // Set last, so that neither Init can overwrite it.
    BaseConfigInfo::VerCheckUrl = server.WebUrl() + "/version";
}

void test::LogInRole() {
    // The player data has to be in place first, as the next call fills the object that
    // CurPlayerData returns.
    DataCenterSys::Instance().SetCurPlayerData(engine::Make<PlayerData>());
    DataCenterSys::Instance().CurPlayerData()->UpdateRoleBaseData({.Uin = 10001,
                                                                   .RoleNO = 10001,
                                                                   .RoleName = "Hanna",
                                                                   .Head = 1001,
                                                                   .Sex = 2,
                                                                   .Level = 23,
                                                                   .Exp = 120,
                                                                   .Diamond = 320,
                                                                   .Gold = 12480,
                                                                   .HeadSex = 2,
                                                                   .DivisionID = 11,
                                                                   .Star = 3,
                                                                   .Lang = 2,
                                                                   .Credit = 100},
                                                                  false);
}

std::string test::TextOf(std::string_view path) {
    engine::Ref<engine::Node> node = Shown(path);
    // A missing node gives a text of its own, so a comparison fails with a readable message. A
    // node that is shown has to carry a Label.
    return node ? node->Get<engine::Label>()->Text() : "not shown";
}
