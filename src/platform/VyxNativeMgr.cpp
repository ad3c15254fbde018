#include "VyxNativeMgr.h"

#include "DVyxLib.h"
#include "DWebView.h"
#include "GalleryImp.h"
#include "VyxLibNative.h"
#include "startup/VyxLibUtil.h"

void VyxNativeMgr::Init() {
    if (m_inited) return;
    m_inited = true;
    auto native = std::make_shared<VyxLibNative>();
    VyxLibUtil::SetVyxLib(native);
    DVyxLib::RegistImp(native);
    DWebView::RegistImp(native);
    DGallery::RegistImp(std::make_shared<GalleryImp>());
    DVyxAdLib::RegistImp(native);
    DVyxShareLib::RegistImp(native);
    DVyxScreenShotLib::RegistImp(native);
}
