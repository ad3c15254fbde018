// Who has liked the player, the last one first.
#pragma once
#include <memory>
#include <vector>

#include "ui/UISys.h"

class PersonRecordItem;
namespace net {
struct CSGetLikeRecordRes;
}

// Chooses the title and whether the total is shown; the entries are not filtered by it.
enum class PersonRecordType { GetGiftRecordType, ThumbUpRecordType };

class PersonRecordUI : public UIWindowTpl<PersonRecordUI> {
public:
    // The answer is read during the call and not kept.
    void Init(PersonRecordType type, std::shared_ptr<const net::CSGetLikeRecordRes> res);
    // Init calls this with `fromOther` false, so a call for another player's record has to come
    // after it.
    void SetRecordState(PersonRecordType type, bool fromOther);

protected:
    void ScriptGenerator() override;

private:
    Ref<Label> m_textTitle, m_textLikeTotal;
    Ref<Node> m_goLikeTotal, m_goEmpty, m_tfContent, m_itemRecord;
    std::vector<Ref<PersonRecordItem>> m_personRecordItems;
};
