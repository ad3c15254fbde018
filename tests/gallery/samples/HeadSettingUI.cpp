/*
 * Displays the head settings with different heads chosen, and the enlarged head on its own.
 * TellHeads supplies the same server reply for each of the three settings states, so they differ
 * only in the head that Choose clicks.
 */
#include "progression/HeadSettingUI.h"

#include "engine/Button.h"
#include "gallery/Sample.h"
#include "progression/HeadDataMgr.h"
#include "progression/HeadIconEnlargeUI.h"
#include "protocol/Heads.h"

namespace {

// Two heads are active, 1001 and 1004, and 1001 is the current one; there is also one photo. The
// counts must match the entries filled in.
void TellHeads() {
    auto info = std::make_shared<net::CSGetHeadInfoRes>();
    info->HeadID = 1001;
    info->Sex = 2;
    info->HeadCnt = 2;
    info->HeadList[0] = {.HeadID = 1001, .Sex = 2, .IsActive = 1};
    info->HeadList[1] = {.HeadID = 1004, .IsActive = 1};
    info->PhotoCnt = 1;
    info->PhotoList[0] = {.URL = "a.jpg", .GID = 77};
    HeadDataMgr::Instance().UpdatePlayerHeadInfo(info);
}

void Choose(HeadSettingUI& window, int head) {
    const auto heads = window.FindChild("m_tfPanelNode/HeadSettingPage/m_tfContent");
    // Skips one child more than the number given: head 4 is Child(5).
    heads->Child(head + 1)->Get<engine::Button>("m_btnClickHead")->OnClick().Send();
}

const gallery::Sample<HeadSettingUI> heads({
    {"", [](HeadSettingUI& window) { Choose(window, 4); }, TellHeads},
    {"owned", [](HeadSettingUI& window) { Choose(window, 2); }, TellHeads},
    {"free", [](HeadSettingUI& window) { Choose(window, 3); }, TellHeads},
});
const gallery::Sample<HeadIconEnlargeUI> large({{"", [](HeadIconEnlargeUI& window) { window.InitSelf(); }}});

}  // namespace
