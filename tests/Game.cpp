#include "Game.h"

#include "core/AppDriver.h"
#include "core/BaseConfigInfo.h"
#include "core/GameLogicMain.h"
#include "engine/Label.h"
#include "login/DataCenterSys.h"
#include "platform/BaseLibMgr.h"
#include "resources/ResourceStart.h"

void test::StartGame(engine::Language language) {
    BaseConfigInfo::LocalAreaType = LocalAreaType::Mulit;
    engine::Phone::Instance().language = language;
    BaseLibMgr::InitLib();
    GameLogicMain::InitLog();
    ResourceStart::Register();
    ASSERT_TRUE(ResourceStart::OpenBundles());
    AppDriver::Instance()->InitInGameMode();
    UISys::Mgr().CloseAllWindow(true);
    Frames(1);
}

void test::LogInRole() {
    auto role = engine::Make<PlayerData>();
    role->roleid = 10001;
    role->roleName = "Hanna";
    role->Sex = 2;
    DataCenterSys::Instance().SetCurPlayerData(std::move(role));
}

std::string test::TextOf(std::string_view path) {
    engine::Ref<engine::Node> node = Shown(path);
    return node ? node->Get<engine::Label>()->Text() : "not shown";
}
