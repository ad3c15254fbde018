#include "social/ChatUIController.h"

#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "progression/PlayerMainUI.h"
#include "social/ChatSys.h"

static const RegisterController<ChatUIController> registered;

void ChatUIController::RegUIMessage() {
    GameEvent::AddListener(IChatUI_Event::ShowPlayerDetail, {this, &ChatUIController::ShowPlayerDetail});
}

void ChatUIController::ShowPlayerDetail(std::uint64_t roleID, std::string) {
    const auto self = DataCenterSys::Instance().CurPlayerData();
    if (!self || self->roleid != roleID)
        return ChatSys::Instance().RequestRoleDetail(roleID, {this, &ChatUIController::ShowOtherPlayer});
    UISys::Mgr().ShowWindow<PlayerMainUI>();
    GameEvent::Get<IChatUI>()->InitPersonPageBySelf();
}

void ChatUIController::ShowOtherPlayer(std::shared_ptr<OtherPlayerData> player) {
    UISys::Mgr().ShowWindow<PlayerMainUI>();
    GameEvent::Get<IChatUI>()->InitPersonPageByOther(player);
}
