// One of the players that the role reveal shows.
#pragma once
#include "ui/UIWindowWidget.h"

class UIActorWidget;
struct BattlePlayerInfo;

class RoleDistributionItem : public UIWindowWidget {
public:
    // `index`: the place in the row; every other one stands lower.
    void Init(const Ref<BattlePlayerInfo>& info, std::int32_t index);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    Ref<Node> m_tfPlayer, m_tfModel, m_goSelf;
    Ref<Label> m_textName;
    Ref<UIActorWidget> m_playerModelWidget;
};
