// A door. Who is caught in it when it shuts is put beside it.
#pragma once
#include <vector>

#include "GameActor.h"

class NpcDoorCmpt : public ActorCmpt {
public:
    void OnAttach() override;
    // The nearest place beside the door; `pos` itself when there is none.
    VyxVector3 GetTranslatePos(const VyxVector3& pos) const;

private:
    void OnModelCreate(ModelType type);
    void OnModelDestroy(ModelType type);
    std::vector<VyxVector3> m_listTranslatePos;
};
