// A member of the party on the lobby's square: the figure, and what there is to know. A drag turns the figure.
#pragma once
#include <optional>

#include "core/GameTimer.h"
#include "protocol/Match.h"
#include "ui/UIEventItem.h"

class MicItem;
class RichTextItem;
class UIActorWidget;
struct ChatData;

class GameMainPlayerItem : public UIEventItem<GameMainPlayerItem> {
public:
    // A `hostUin` of 0: the player stands alone, and only the figure shows.
    void RefreshData(const net::CSRoomPlayerEntry& entry, std::uint32_t hostUin);
    // Which colour the figure wears while the role has none: a seat's.
    void SetColor(std::int32_t color) { m_color = color; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnDestroy() override;

private:
    void ShowModel();
    void ShowState(std::uint32_t hostUin);
    void InitVoiceNode();
    void SetSpeaking(bool speaking);
    bool Shows(std::uint64_t uin) const { return m_playerEntry && m_playerEntry->PlayerBaseData.Uin == uin; }
    void PlayerStartTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    void PlayerOverTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    void StopAllPlayerTalk() { SetSpeaking(false); }
    void AddTeamNewChat(ChatData chatData);
    void CloseBubble();
    void OnDrag(GameMainPlayerItem& item, PointerData& data);
    void OnClickExitBtn();
    void OnClickKickAwayBtn();

    Ref<Node> m_rectModelNode, m_goPlayerName, m_goVoiceNode, m_goChatBubble;
    Ref<Label> m_textPlayerName, m_textStatus;
    float m_nameRoom = 0;
    Ref<Image> m_imgSex, m_imgOwner;
    Ref<Button> m_btnExit, m_btnKickAway;
    Ref<RichTextItem> m_richTextContent;
    Ref<UIActorWidget> m_playerModelWidget;
    std::optional<net::CSRoomPlayerEntry> m_playerEntry;
    Ref<GameTimer> m_closeBubbleTimer;
    float m_chatBubbleShowTime = 0;  // seconds
    Ref<MicItem> m_micItem;
    std::uint32_t m_micOwner = 0;  // whose talking icon stands there
    bool m_isSpearking = false;
    std::int32_t m_color = 0;
};
