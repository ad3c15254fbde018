/*
 * Shows one player's head at a large size. Binding creates the head widget, so InitSelf or one of
 * the Init overloads has to come after it. Whichever is used hands over the data with the large
 * custom icon size and then ends in SetState, which gives all sources the same look.
 */
#include "HeadIconEnlargeUI.h"

#include "HeadDataMgr.h"
#include "PlayerHeadItem.h"
#include "login/DataCenterSys.h"

static const RegisterWindow<HeadIconEnlargeUI> registered;

void HeadIconEnlargeUI::BindMemberProperty() {
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>("m_tfHeadIcon");
    m_playerHeadItem->BinkAction({this, &HeadIconEnlargeUI::Close});
    ChangeModalAlpha(0.5f, {});
}

void HeadIconEnlargeUI::InitSelf() {
    m_playerHeadItem->SetValue(*DataCenterSys::Instance().CurPlayerData(), HeadDataMgr::CustomIconLargeSize);
    SetState();
}
void HeadIconEnlargeUI::Init(const OtherPlayerData& player) {
    m_playerHeadItem->SetValue(player, HeadDataMgr::CustomIconLargeSize);
    SetState();
}
void HeadIconEnlargeUI::Init(const net::CSRoleBaseShowData& player) {
    m_playerHeadItem->SetValue(player, HeadDataMgr::CustomIconLargeSize);
    SetState();
}

void HeadIconEnlargeUI::SetState() {
    constexpr float kSize = 150;
    m_playerHeadItem->ActiveFrame(false);
    m_playerHeadItem->ActiveSex(false);
    m_playerHeadItem->SetIconSize(kSize);
}
