// One of the winners, as a figure with name and head.
#pragma once
#include "protocol/Battle.h"
#include "ui/UIWindowWidget.h"

class PlayerHeadItem;
class UIActorWidget;

class BattleResultModelWidget : public UIWindowWidget {
public:
    // Can be called again for another player. The scale applies to the figure, not to the name or
    // head.
    void UpdateModel(const net::CSBattlePlayerData& player, float scale);
    // Call it after UpdateModel, since it animates the current figure.
    void UpdateShowWin();

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    void ShowName(const net::CSBattlePlayerData& player);
    void OnClickThumbUpBtn();

    // Receives the like; set by UpdateModel.
    std::uint32_t m_uin = 0;
    Ref<UIActorWidget> m_actorWidget;
    Ref<PlayerHeadItem> m_playerHeadItem;
    Ref<Node> m_tfModelNode, m_tfHeadIcon, m_tfMvp;
    Ref<Label> m_textPlayerName;
    Ref<Button> m_btnThumbUp;
    Ref<Image> m_imgThumbUp;
};
