/*
 * Buys a membership, collects its daily gift once and is refused the second time. It then checks
 * that the shine of the player's name depends on the data of FuncOpenMgr as well as on the
 * membership.
 */
#include "events/IVipUI.h"
#include "journeys/InTheLobby.h"
#include "login/FuncOpenMgr.h"
#include "ui/GradientColor.h"

namespace {

using test::InTheLobby;

TEST_F(InTheLobby, BecomesAMemberAndCollectsTheGiftOfTheDay) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    PressWords("VIP");
    Press("VIPPrivilegeUI/m_btnBuy");
    Press("ConfirmUI/m_rectBg/m_btnComfirm");
    Press("VIPPrivilegeUI/m_btnGet");
    See("GetRewardUI");
    Wait(2);
    test::Click({20, 20});  // beside it
    Miss("GetRewardUI");
    Press("VIPPrivilegeUI/m_btnGet");
    Read("You already have today's reward");
    Press("VIPPrivilegeUI/m_btnClose");
    Read("300");

    // The name shines, even when the lobby hears last of all that there are members.
    const auto shines = [] { return test::Shown("GameMainUI/m_textName")->Get<GradientColor>()->Enabled(); };
    EXPECT_TRUE(shines());
    // Forgets which functions are open, as a logout would, while the membership stays. The name
    // has to go dull at the event below and shine again once the data is back, without a second
    // such event from the test.
    FuncOpenMgr::Instance().OnRoleLogout();
    GameEvent::Get<IVipUI>()->OnVipDataChange();
    Wait(0.1);
    EXPECT_FALSE(shines());
    FuncOpenMgr::Instance().ReqFuncOpenData();
    Wait(1);
    EXPECT_TRUE(shines());
}

}  // namespace
