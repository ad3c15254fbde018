#include "social/ChatSys.h"

#include "core/GameEvent.h"
#include "core/VyxUtil.h"
#include "events/IChatUI.h"
#include "login/OtherPlayerData.h"
#include "net/GameClient.h"
#include "protocol/Chat.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

bool ChatSys::OnInit() {
    GameClient::Instance().RegCmdHandle({this, &ChatSys::HandleChatMsgRes});
    return true;
}

void ChatSys::SendChatMsgReq(const ChatMsgParam& param, bool, engine::Handler<> callBack) {
    const bool isTyped = param.inputType != ChatInputType::None;
    GameClient::Instance().SendCSMsg(
        net::CSChatSpeakReq{.ChatType = static_cast<std::uint8_t>(param.chatType),
                            .ToRoleID = param.toRoleId,
                            .ShoutUseJin = param.useMoney,
                            .TextType = param.textType,
                            .Text = isTyped ? UICommonCfg::RemoveColorFormat(param.text) : param.text,
                            .VoiceID = param.voiceId,
                            .VoiceUrl = param.url,
                            .VoiceTime = param.time});
    m_sendChatMsgCallback = std::move(callBack);
}

void ChatSys::HandleChatMsgRes(CSMsgResult result, std::shared_ptr<const net::CSChatSpeakRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (msg->Result.Ret != 0) return UISys::Mgr().ShowTipMsg(msg->Result);
    GameEvent::Get<IChatUI>()->ChatSendSuc();
    std::exchange(m_sendChatMsgCallback, {})();
}

void ChatSys::RequestRoleDetail(std::uint64_t roleID, engine::Handler<std::shared_ptr<OtherPlayerData>> callBack) {
    using Answer = std::shared_ptr<const net::CSRoleDetailRes>;
    const MsgHandler<net::CSRoleDetailRes> onAnswer(this, [callBack](CSMsgResult result, Answer msg) {
        if (VyxUtil::CheckHaveError(result, msg)) return;
        if (msg->Result.Ret != 0) return UISys::Mgr().ShowTipMsg(msg->Result);
        const auto role = std::make_shared<OtherPlayerData>();
        role->ProcessRoleData(msg->RoleData);
        callBack(role);
    });
    GameClient::Instance().SendCSMsg(net::CSRoleDetailReq{.RoleID = roleID}, onAnswer);
}
