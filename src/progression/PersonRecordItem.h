// A player who has liked another one: how often, and when last.
#pragma once
#include "ui/UIWindowWidget.h"

class PlayerHeadItem;
namespace net {
struct CSLikeRecordEntry;
}

class PersonRecordItem : public UIWindowWidget {
public:
    void Init(const net::CSLikeRecordEntry& entry, bool fromOther);
    // "2026-12-21 20:14:09", in the server's local time.
    static std::string GetTimeString(std::uint32_t timeStamp);

protected:
    void ScriptGenerator() override;

private:
    Ref<Label> m_textName, m_textDivision, m_textLikeCount, m_textLikeTime;
    Ref<Image> m_imgDivision;
    Ref<PlayerHeadItem> m_head;
};
