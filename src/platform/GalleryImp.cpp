/*
 * Lets the player pick a picture through a native picker class that is looked up anew on each
 * call. The caller's handler is kept in a member, which the listener given to the picker calls
 * with the answer. Without the class, permission reads as denied and the picker as not busy.
 */
#include "GalleryImp.h"

#include "SDKLib.h"
#include "VyxLib.h"

using namespace engine;

GalleryPermission GalleryImp::CheckPermission() {
    NativeRef picker = NativeClass(VyxLib::GALLERY_CLASS);
    return picker ? static_cast<GalleryPermission>(picker->Ask<std::int32_t>("CheckPermission")) : GalleryPermission::Denied;
}

void GalleryImp::RequestPermission() { SDKLib::RequestPermission("android.permission.WRITE_EXTERNAL_STORAGE"); }

void GalleryImp::GetImageFromGallery(Handler<std::string> callBack, const std::string& title, const std::string& mime, std::int32_t maxSize) {
    m_loadImageCallBack = std::move(callBack);
    NativeRef picker = NativeClass(VyxLib::GALLERY_CLASS);
    if (!picker) return;
    // The listener holds a bare pointer to this object, which must therefore outlive an open
    // picker.
    NativeRef listener = std::make_shared<NativeTable>(std::map<std::string, NativeTable::Method, std::less<>>{
        {"OnPicked",
         [this](const NativeArguments& arguments) {
             m_loadImageCallBack(std::get<std::string>(arguments.at(0)));
             return NativeValue();
         }},
    });
    picker->Tell("PickImage", title, mime, maxSize, listener);
}

bool GalleryImp::IsMediaPickerBusy() {
    NativeRef picker = NativeClass(VyxLib::GALLERY_CLASS);
    return picker && picker->Ask<bool>("IsBusy");
}
