// What a player did in the match, and a button to thank, befriend or report him.
#pragma once
#include <set>

#include "protocol/Battle.h"
#include "ui/UICommonCfg.h"
#include "ui/UIWindowWidget.h"

class MicItem;
class PlayerHeadItem;
class PlayerSortItem;

class BattleResultPlayerInfoItem : public UIWindowWidget {
public:
    // Fills the whole card and sets the button back to AddFriend. The player is copied, so the
    // argument need not outlive the call.
    void Init(const net::CSBattlePlayerData& player, bool win);
    // What the button does from now on.
    void SelectBattleResultBtnType(BattleResultShowBtnType type);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    void ShowName();
    void ShowScore();
    void ShowDeeds();
    void InitVoiceNode();
    // Shows whether this player's voice is shielded; also the handler of RefreshPlayerVoiceState.
    void InitShieldVoice();
    // Switches the voice node and, if there is one, the mic animation together.
    void SetSpeaking(bool speaking);

    void PlayerStartTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    void PlayerOverTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    // Needs no id, since it silences the sign on every card.
    void StopAllPlayerTalk() { SetSpeaking(false); }
    void OnClickHead();
    void OnClickCommunicationBtn();

    net::CSBattlePlayerData m_battlePlayerData;
    // Set in Init from UinInfo; events and requests go by it.
    std::uint32_t m_roleID = 0;
    bool m_isSelf = false;
    BattleResultShowBtnType m_curShowBtnType = BattleResultShowBtnType::AddFriend;
    // The button types already clicked on this card, whichever is selected now.
    std::set<BattleResultShowBtnType> m_clicked;
    // Stays null until a player with mic pictures is shown.
    Ref<MicItem> m_micItem;
    Ref<PlayerHeadItem> m_headItem;
    Ref<PlayerSortItem> m_playerSortItem;
    Ref<Node> m_goWolf, m_goSelf, m_goVoiceNode, m_goWin, m_goOut, m_tfMvp, m_goShield, m_tfHeadItem;
    Ref<Image> m_imgSex, m_imgCommunication, m_imgScore;
    Ref<Label> m_textPlayerName, m_textOut, m_textRun, m_textKillNum, m_textBreakNum, m_textKillNumTitle, m_textBreakNumTitle, m_textScore;
    Ref<Button> m_btnCommunication;
};
