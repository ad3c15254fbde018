/*
 * Creates the native implementations and registers them with their access points, once per run.
 * One VyxLibNative sits behind all of them but the gallery and the network callback, so those
 * services share its web view.
 */
#include "VyxNativeMgr.h"

#include "DVyxLib.h"
#include "DWebView.h"
#include "GalleryImp.h"
#include "VyxLib.h"
#include "VyxLibNative.h"
#include "net/NetClientUtil.h"
#include "startup/VyxLibUtil.h"

namespace {

class NetClientNativeCallback : public INetClientNativeCallback {
    // The port is turned into text for VyxLib, whose answer is an empty string for every host.
    std::string GetIpV6Host(const std::string& host, std::int32_t port) override { return VyxLib::GetIpV6Host(host, std::to_string(port)); }
};

}  // namespace

void VyxNativeMgr::Init() {
    if (m_inited) return;
    // Set before the registrations, so a nested call returns at once.
    m_inited = true;
    auto native = std::make_shared<VyxLibNative>();
    VyxLibUtil::SetVyxLib(native);
    DVyxLib::RegistImp(native);
    DWebView::RegistImp(native);
    DGallery::RegistImp(std::make_shared<GalleryImp>());
    DVyxAdLib::RegistImp(native);
    DVyxShareLib::RegistImp(native);
    DVyxScreenShotLib::RegistImp(native);
    NetClientUtil::SetNativeCallBack(std::make_shared<NetClientNativeCallback>());
}
