// A reward of the membership, with its name.
#pragma once
#include "ui/UIWindowWidget.h"

class RewardItem;
namespace net {
struct CSBootyAwardItem;
}

class VIPPrivilegeAwardItem : public UIWindowWidget {
public:
    void InitItem(const net::CSBootyAwardItem& award);
    // `InitItem` leaves this mark alone, so set it each time a widget is reused.
    void SetHasGet(bool hasGet) { m_imgHasGet->SetActive(hasGet); }

protected:
    void ScriptGenerator() override;

private:
    Ref<RewardItem> m_rewardItem;
    Ref<Label> m_textName;
    Ref<Node> m_imgHasGet;
};
