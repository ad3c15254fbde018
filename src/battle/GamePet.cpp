/*
 * Makes a pet from its master's record, refusing when there is no pet data or the record says
 * dead, and lets it die with its master through the usual StartDie.
 */
#include "GamePet.h"

#include "ActorDisplayCmpt3D.h"
#include "HeroConfigMgr.h"
#include "PetMoveCmpt.h"
#include "protocol/Map.h"

// The dead have none.
bool GamePet::OnCreate(const Record& record) {
    const net::CSMapActorHeroDetail& master = record.ActorDetail.HeroData;
    if (master.HasPetData == 0) return false;
    TakeRunData(record);
    if (IsDead()) return false;
    m_actorResID = master.PetData.FashionId;
    // The id was written directly, so the hook is called by hand; it sets the model that EnterMap
    // needs.
    OnActorResIDChg();
    AddCmpt<PetMoveCmpt>();
    Event().AddEventListener<ActorEventType::MasterStartDie>({this, &GamePet::StartDie});
    return true;
}

void GamePet::OnEnterMap() { Display()->AddModel(ModelType::MainModelType, false); }

void GamePet::OnActorResIDChg() {
    const auto config = HeroConfigMgr::Instance().GetHeroConfig(m_actorResID);
    // An unknown id leaves the display as it was.
    if (!config) return DLogger::Error("invalid hero resId : {0}", m_actorResID);
    Display()->DisplayInfo().SetPlayerDisplay(static_cast<std::uint32_t>(config->ModelId));
}
