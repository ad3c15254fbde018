/*
 * Opens the windows that chat events ask for: private chat, voice and player profile. For a
 * profile the player's own data is used at once, while another player's is requested first and the
 * window opens when the answer arrives. The window is opened before its data is handed over.
 */
#include "social/ChatUIController.h"

#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "social/ChatSys.h"
#include "social/ChatUI.h"
#include "social/ChatVoiceUI.h"
#include "ui/UISys.h"

static const RegisterController<ChatUIController> registered;

// Always a new one: all its pages are about one player.
static bool OpenProfile() {
    UISys::Mgr().CloseWindow("PlayerMainUI");
    UISys::Mgr().CloseWindow("PersonRecordUI");  // would be left alone over the lobby
    // False when the window did not open; the callers then raise no event, as there is no page to
    // fill.
    return static_cast<bool>(UISys::Mgr().ShowWindow("PlayerMainUI"));
}

void ChatUIController::RegUIMessage() {
    GameEvent::AddListener(IChatUI_Event::CreatePrivateChatChannal, {this, &ChatUIController::CreatePrivateChatChannal});
    GameEvent::AddListener(IChatUI_Event::ShowChatVoiceUI, {this, &ChatUIController::ShowChatVoiceUI});
    GameEvent::AddListener(IChatUI_Event::CloseChatVoiceUI, {this, &ChatUIController::CloseChatVoiceUI});
    GameEvent::AddListener(IChatUI_Event::ShowPlayerDetail, {this, &ChatUIController::ShowPlayerDetail});
}

void ChatUIController::ShowChatVoiceUI() { UISys::Mgr().ShowWindow<ChatVoiceUI>(); }
void ChatUIController::CloseChatVoiceUI() { UISys::Mgr().CloseWindow<ChatVoiceUI>(); }

void ChatUIController::CreatePrivateChatChannal(ChatBaseData partner) {
    partner = partner.Now();  // some know no more than his number and name
    // The conversation has to exist before Init shows it.
    ChatSys::Instance().CreatePrivateChatChannal(partner);
    UISys::Mgr().ShowWindow<ChatUI>()->Init(partner.roleId, partner.roleName, net::CS_CHAT_PRIATE, partner.IsVip);
}

void ChatUIController::ShowPlayerDetail(std::uint64_t roleID, std::string) {
    const auto me = DataCenterSys::Instance().CurPlayerData();
    // While the player's own data is not there, everybody counts as another player. If the server
    // refuses the request, no window is opened.
    if (!me || me->roleid != roleID) return ChatSys::Instance().RequestRoleDetail(roleID, {this, &ChatUIController::OnOtherPlayer});
    if (OpenProfile()) GameEvent::Get<IChatUI>()->InitPersonPageBySelf();
}
void ChatUIController::OnOtherPlayer(std::shared_ptr<OtherPlayerData> player) {
    if (OpenProfile()) GameEvent::Get<IChatUI>()->InitPersonPageByOther(player);
}
