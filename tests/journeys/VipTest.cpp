#include "journeys/InTheLobby.h"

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
}

}  // namespace
