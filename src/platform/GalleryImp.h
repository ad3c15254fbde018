#pragma once
#include "DGallery.h"

class GalleryImp : public IGallery {
public:
    GalleryPermission CheckPermission() override;
    void RequestPermission() override;
    // A newer pick takes the place of one that still runs.
    void GetImageFromGallery(engine::Handler<std::string> callBack, const std::string& title, const std::string& mime, std::int32_t maxSize) override;
    bool IsMediaPickerBusy() override;

private:
    engine::Handler<std::string> m_loadImageCallBack;
};
