// A player's honours: the career, and the medals.
#pragma once
#include "progression/PlayerPageBase.h"
#include "ui/SwitchPageMgr.h"

class PersonHonorPage : public PlayerPageBase {
public:
    void OnPageShowed(std::int32_t oldShowType, std::int32_t newShowType) override;

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    // Set at the first showing, so that later ones don't raise the career event again.
    bool m_init = false;
    Ref<Node> m_tfTabNode, m_tfPageNode;
    // Made in BindMemberProperty, once its two nodes are bound.
    engine::Own<SwitchPageMgr> m_switchPageMgr;
};
