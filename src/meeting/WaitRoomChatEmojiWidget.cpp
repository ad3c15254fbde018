/*
 * Builds the page of expressions and its tabs. There is just the one page, so OnClickTab switches
 * nothing and merely tells the player when a tab is not open yet.
 */
#include "WaitRoomChatEmojiWidget.h"

#include "MeetingChatLinkEmojiPage.h"
#include "core/TextDefine.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

void WaitRoomLinkTab::SetState(bool select) {
    SwitchTabItem::SetState(select);
    const std::string icon = m_type == WaitRoomChatEmojiType::Emjio ? "ty_anniu_tuxing7" : "ty_anniu_tuxing8";
    // An unselected tab uses the sprite with the suffix -1, so ty_anniu_tuxing8 becomes
    // ty_anniu_tuxing8-1.
    DSpriteHelper::SetSprite(m_imgTabType, select ? icon : icon + "-1");
}

void WaitRoomChatEmojiWidget::BindMemberProperty() {
    CreateWidgetByType<MeetingChatLinkEmojiPage>("m_tfChildPage");
    CreateTab(WaitRoomChatEmojiType::Emjio);
    if (UICommonCfg::ShowsComingSoon) CreateTab(WaitRoomChatEmojiType::Action);
}

void WaitRoomChatEmojiWidget::CreateTab(WaitRoomChatEmojiType type) {
    const auto tab = CreateWidgetByType<WaitRoomLinkTab>("m_tfTabNode");
    // The type must be set first, since SetState picks the icon by it.
    tab->InitType(type);
    tab->SetState(type == WaitRoomChatEmojiType::Emjio);
    tab->BindClickEvent({this, &WaitRoomChatEmojiWidget::OnClickTab}, type);
}

void WaitRoomChatEmojiWidget::OnClickTab(SwitchTabItem& tab) {
    if (tab.EventParam1<WaitRoomChatEmojiType>() == WaitRoomChatEmojiType::Action) UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
}
