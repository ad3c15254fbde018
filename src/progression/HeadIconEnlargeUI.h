// A player's head, large. A touch closes it.
#pragma once
#include "ui/UISys.h"

class OtherPlayerData;
class PlayerHeadItem;
namespace net {
struct CSRoleBaseShowData;
}

class HeadIconEnlargeUI : public UIWindowTpl<HeadIconEnlargeUI> {
public:
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

    void InitSelf();
    void Init(const OtherPlayerData& player);
    void Init(const net::CSRoleBaseShowData& player);

protected:
    void BindMemberProperty() override;

private:
    void SetState();
    // Created in BindMemberProperty. InitSelf and both Init overloads use it without a check, so
    // they are meant for a window that is already bound.
    Ref<PlayerHeadItem> m_playerHeadItem;
};
