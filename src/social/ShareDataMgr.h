// What can be shared and what that brings, as the server told; and the answers of the phone's share service.
#pragma once
#include <map>
#include <memory>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"
#include "platform/AdCallbacks.h"
#include "protocol/Adverts.h"

class ShareDataMgr : public Singleton<ShareDataMgr>, public ShareCallbackInterface, public ScreenShotCallbackInterface {
public:
    void Init();
    void OnRoleLogout() { m_shareConfigDic.clear(); }

    // By a ShareType; none when it cannot be shared.
    const net::CSShareConfigDataEntry* GetShareCfg(std::int32_t shareType) const;
    bool isShareOpen(std::int32_t shareType) const;
    // Asks for the reward of today, unless it was given.
    void ReqShare(std::int32_t shareType);

    // Hands a picture file to another program, by the name that the service knows it under.
    static void ShowShare(std::string_view target, const std::string& imagePath);

    void HandleNotifyShareConfigData(CSMsgResult result, std::shared_ptr<const net::CSNotifyShareConfigData> msg);
    void OnError(std::int32_t errCode, const std::string& error) override;
    void OnSuccess() override {}
    void OnScreenShotError(std::int32_t, const std::string&) override {}
    void OnScreenShotSuccess(const std::string& imagePath) override;

private:
    void HandleShareRes(CSMsgResult result, std::shared_ptr<const net::CSNotifyShareRes> msg);

    std::map<std::int32_t, net::CSShareConfigDataEntry> m_shareConfigDic;
};
