// The wolf's way through the vents.
#pragma once
#include "AwaitedDeed.h"
#include "GameNpc.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSWolfUsePipeRes;
}

class TransferMgr : public engine::Ending {
public:
    TransferMgr();

    void SetPipelineTarget(engine::Ref<GameActor> actor);
    void SetPipelineNpcID(std::int32_t npcID) { m_npcID = npcID; }

    void GoIntoPipeline();  // or out of it
    void ReqWolfUsePipeline(std::int32_t npcID);
    void ReqChangePipeline(std::int32_t npcID);  // to another vent, from inside

private:
    void ResWolfUsePipeline(CSMsgResult result, std::shared_ptr<const net::CSWolfUsePipeRes> msg);

    float m_lastUsePipeTime = 0, m_lastChangeTime = 0, m_usePipelineCoolTime = 0;
    engine::Ref<GameNpc> m_target;
    std::int32_t m_npcID = 0;
    AwaitedDeed m_use;
};
