// A seat of the waiting room: empty, or with the player who took it.
#pragma once
#include <optional>

#include "protocol/Match.h"
#include "ui/UIEventItem.h"

// Only declared here, because the header of CustomRoomWaitStartUI includes this one.
class CustomRoomWaitStartUI;
class MicItem;
class UIActorWidget;

class CustomRoomPlayerItem : public UIEventItem<CustomRoomPlayerItem> {
public:
    using Entry = std::optional<net::CSRoomPlayerEntry>;

    // Called again at each change of the room; it replaces the whole entry, and nullopt empties
    // the seat.
    void SetData(const Entry& entry, std::int32_t index);
    const Entry& Data() const { return m_entry; }
    std::int32_t Index() const { return m_index; }
    Ref<Node> Anchor() const { return m_tfNode; }  // for what a touch opens

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void ShowState();
    void ShowModel();
    void InitVoiceNode();
    void SetSpeaking(bool speaking);
    // False for an empty seat, whatever the number.
    bool IsSeatOf(std::uint32_t uin) const { return m_entry && m_entry->PlayerBaseData.Uin == uin; }
    void PlayerStartTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    void PlayerOverTalk(std::int32_t worldId, std::uint64_t roleId, std::uint32_t uin);
    void StopAllPlayerTalk();
    Ref<CustomRoomWaitStartUI> Room() const;

    Ref<Node> m_goEmpty, m_goContent, m_goHost, m_goVoiceNode, m_tfNode;
    Ref<Label> m_textPlayerName, m_textStatus;
    Ref<Image> m_imgSex;
    Ref<UIActorWidget> m_actorWidget;
    // The seat's own copy; ShowState, ShowModel and InitVoiceNode need it to be filled.
    Entry m_entry;
    // Counts from 0 and matches the Pos of the player's entry.
    std::int32_t m_index = 0;
    // Made for the first player whose icon has frames, then used again for later ones; null until
    // then.
    Ref<MicItem> m_micItem;
};
