// Requests for heads, photos and decorations. What they change comes back as fresh data from the server.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSGetHeadInfoRes;
struct CSNotifyDecorationData;
struct CSSetDecorationRes;
struct CSSetHeadRes;
}  // namespace net

class HeadNetMgr : public DataCenterModule<HeadNetMgr> {
public:
    void Init() override;

    void SendHeadInfoReq();
    void SendSetHeadReq(std::uint32_t headId, std::uint8_t sex, std::uint64_t photoGid);  // a photo: 0, 0 and its id
    void SendUnlockHeadReq(std::uint32_t headId, std::uint8_t sex);
    void SendUploadPhotoReq(const std::string& url, std::uint16_t uploadType);  // once it lies on the web server
    void SendDeletePhotoReq(std::uint64_t photoGid);
    // The kind as in `ResDef::DecorationGroupType`.
    void SetDecorationReq(std::uint32_t type, std::uint32_t decorationId);
    void UnlockDecorationReq(std::uint32_t type, std::uint32_t decorationId);

private:
    void HandHeadInfoRes(CSMsgResult result, std::shared_ptr<const net::CSGetHeadInfoRes> msg);
    void NotifyDecorationData(CSMsgResult result, std::shared_ptr<const net::CSNotifyDecorationData> msg);
    // Why it was refused, else that it is done; 0: nothing.
    template <class Res, std::int32_t kSuccessTip> void HandResult(CSMsgResult result, std::shared_ptr<const Res> msg);
};
