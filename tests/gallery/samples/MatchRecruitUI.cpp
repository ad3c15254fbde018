/*
 * Displays the recruiting window with two different settings; the second also opens the phrases by
 * a click on the change button.
 */
#include "match/MatchRecruitUI.h"

#include "engine/Button.h"
#include "gallery/Sample.h"

static const gallery::Sample<MatchRecruitUI> recruit({
    {"", [](MatchRecruitUI& window) { window.OnInit(3, 6, 1); }},
    {"phrases",
     [](MatchRecruitUI& window) {
         window.OnInit(1, 2, 1);
         window.FindChildComponent<engine::Button>("m_btnChangeText")->OnClick().Send();
     }},
});
