/*
 * Shows the guide's two pages and decides when it opens by itself. Two memories hold it back: a
 * mark per role in TemporaryDataMgr, set by Open, and PassGuideTime in the saved data, set by the
 * toggle. CheckAutoOpen asks both, along with the level and a switch in the parameters.
 */
#include "login/NoviceGuideUI.h"

#include "core/ClientSaveData.h"
#include "core/TemporaryDataMgr.h"
#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "engine/Toggle.h"
#include "login/DataCenterSys.h"
#include "resources/ParamConfigMgr.h"
#include "ui/UISys.h"

static const RegisterWindow<NoviceGuideUI> registered;

namespace {

// Each player gets the guide once in a run.
std::string Shown() { return "NoviceGuide" + std::to_string(DataCenterSys::Instance().CurPlayerData()->roleid); }
ActorSaveData& Saved() { return ClientSaveData::Instance().GetSaveData<ActorSaveData>(); }
std::int32_t Now() { return static_cast<std::int32_t>(TimeUtil::GetServerDetailSeconds()); }

}  // namespace

// Needs a current player, since the mark is built from the roleid. The mark is set before the
// window is shown, so CheckAutoOpen will not open it again.
void NoviceGuideUI::Open() {
    TemporaryDataMgr::Instance().MarkData(Shown());
    UISys::Mgr().ShowWindow<NoviceGuideUI>();
}

bool NoviceGuideUI::WasPassedToday() { return TimeUtil::IsToday(Saved().PassGuideTime); }

void NoviceGuideUI::CheckAutoOpen() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // The player is tested first because Shown reads its roleid.
    if (!player || TemporaryDataMgr::Instance().CheckMark(Shown(), false)) return;
    const ParamConfigMgr& params = ParamConfigMgr::Instance();
    // The limit itself still counts as new: with a limit of 5, level 5 passes and level 6 does
    // not.
    const bool isNew = static_cast<std::int32_t>(player->Level()) <= params.GetIntParam(FuncIdDef::NoviceGuideAutoShowLevel);
    if (isNew && params.GetIntParam(FuncIdDef::NoviceGuideAutoShow) == 1 && !WasPassedToday()) Open();
}

void NoviceGuideUI::ScriptGenerator() {
    Bind(m_goHuman, "m_goHuman");
    Bind(m_goWolf, "m_goWolf");
    BindClick("m_btnHuman", &NoviceGuideUI::OnClickHumanBtn);
    BindClick("m_btnWolf", &NoviceGuideUI::OnClickWolfBtn);
    BindClick("m_btnClose", &NoviceGuideUI::Close);
    Bind(m_toggleDontShow, "GoTodayDontShow/m_toggleDontShow");
}

void NoviceGuideUI::OnCreate() {
    ShowPage(false);
    // Set before the listener is added, so opening the guide does not write the time again.
    m_toggleDontShow->SetIsOn(WasPassedToday());
    m_toggleDontShow->OnChanged().Add({this, &NoviceGuideUI::OnToggleDontShow});
}

void NoviceGuideUI::ShowPage(bool wolf) {
    m_goHuman->SetActive(!wolf);
    m_goWolf->SetActive(wolf);
}

void NoviceGuideUI::OnToggleDontShow(bool isOn) {
    // Unticking stores 0 in place of the time, which takes today's pass back.
    Saved().PassGuideTime = isOn ? Now() : 0;
    Saved().Save();
}
