// A server in the selection, with the level of the account's role there.
#pragma once
#include "WorldInfo.h"
#include "ui/UIEventItem.h"

class SvrSelectItem : public UIEventItem<SvrSelectItem> {
public:
    void UpdateUI(const WorldInfo& world);
    void SetState(bool selected);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_goSelectNode, m_goNoSelectNode, m_rectLevelLayout;
    Ref<Label> m_textSvrName, m_textHeroLv;
    Ref<Image> m_imgSvrState;
};
