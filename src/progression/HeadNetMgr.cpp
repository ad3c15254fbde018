/*
 * Sends the requests about heads, photos and decorations and routes their answers. Setting a head
 * or a decoration goes out without a callback, and its answer is taken by the handler registered
 * in Init; unlocking, uploading and deleting bring their own callback with the request. Head info
 * and decoration notices go on to HeadDataMgr once they pass the error check, while the other
 * answers end in a tip at most.
 */
#include "HeadNetMgr.h"

#include "HeadDataMgr.h"
#include "core/VyxUtil.h"
#include "net/GameClient.h"
#include "protocol/Heads.h"
#include "ui/ServerAnswer.h"

using namespace net;

namespace {

constexpr std::int32_t kTextUploaded = 20080005, kTextSet = 20080016, kTextDeleted = 20080017, kTextUnlocked = 20550024;

}  // namespace

// One body serves all the plain answers: Res picks the message type and kSuccessTip the text.
// IsRefused stands first in the condition so that it runs even where the tip is 0, as for unlocked
// heads; with the operands swapped it would be skipped there.
template <class Res, std::int32_t kSuccessTip> void HeadNetMgr::HandResult(CSMsgResult result, std::shared_ptr<const Res> msg) {
    if (!IsRefused(result, msg) && kSuccessTip) UISys::Mgr().ShowTipMsg(kSuccessTip);
}

void HeadNetMgr::Init() {
    GameClient& client = GameClient::Instance();
    // No command is named in these registrations; the message type in the handler's signature is
    // all that tells them apart.
    client.RegCmdHandle({this, &HeadNetMgr::HandHeadInfoRes});
    client.RegCmdHandle({this, &HeadNetMgr::HandResult<CSSetHeadRes, kTextSet>});
    client.RegCmdHandle({this, &HeadNetMgr::HandResult<CSSetDecorationRes, kTextSet>});
    client.RegCmdHandle({this, &HeadNetMgr::NotifyDecorationData});
}

void HeadNetMgr::SendHeadInfoReq() { GameClient::Instance().SendCSMsg(CSGetHeadInfoReq{}); }
void HeadNetMgr::SendSetHeadReq(std::uint32_t headId, std::uint8_t sex, std::uint64_t photoGid) {
    GameClient::Instance().SendCSMsg(CSSetHeadReq{.GID = photoGid, .HeadID = headId, .Sex = sex});
}
void HeadNetMgr::SendUnlockHeadReq(std::uint32_t headId, std::uint8_t sex) {
    GameClient::Instance().SendCSMsg(CSUnlockHeadReq{.HeadID = headId, .Sex = sex}, {this, &HeadNetMgr::HandResult<CSUnlockHeadRes, 0>});
}
void HeadNetMgr::SendUploadPhotoReq(const std::string& url, std::uint16_t uploadType) {
    GameClient::Instance().SendCSMsg(CSUploadPhotoReq{.URL = url, .UploadType = uploadType}, {this, &HeadNetMgr::HandResult<CSUploadPhotoRes, kTextUploaded>});
}
void HeadNetMgr::SendDeletePhotoReq(std::uint64_t photoGid) {
    GameClient::Instance().SendCSMsg(CSDeletePhotoReq{.GID = photoGid}, {this, &HeadNetMgr::HandResult<CSDeletePhotoRes, kTextDeleted>});
}
void HeadNetMgr::SetDecorationReq(std::uint32_t type, std::uint32_t decorationId) {
    GameClient::Instance().SendCSMsg(CSSetDecorationReq{.DecorationType = type, .DecorationID = decorationId});
}
void HeadNetMgr::UnlockDecorationReq(std::uint32_t type, std::uint32_t decorationId) {
    GameClient::Instance().SendCSMsg(CSUnlockDecorationReq{.DecorationType = type, .DecorationID = decorationId},
                                     {this, &HeadNetMgr::HandResult<CSUnlockDecorationRes, kTextUnlocked>});
}

// On an error nothing is passed on, so this answer leaves HeadDataMgr with what it had.
void HeadNetMgr::HandHeadInfoRes(CSMsgResult result, std::shared_ptr<const CSGetHeadInfoRes> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) HeadDataMgr::Instance().UpdatePlayerHeadInfo(msg);
}
void HeadNetMgr::NotifyDecorationData(CSMsgResult result, std::shared_ptr<const CSNotifyDecorationData> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) HeadDataMgr::Instance().NotifyDecorationData(msg);
}
