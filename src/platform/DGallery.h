// Picking a picture from the phone's gallery.
#pragma once
#include <cstdint>
#include <string>

#include "core/BaseClsTemplate.h"
#include "engine/Handler.h"

enum class GalleryPermission : std::int32_t { Denied, Granted, ShouldAsk };

// The implementation side of the gallery. Each method is pure virtual, so a platform has to answer
// them all; DGallery supplies the answers for when none is registered.
class IGallery {
public:
    virtual ~IGallery() = default;
    virtual GalleryPermission CheckPermission() = 0;
    virtual void RequestPermission() = 0;
    virtual void GetImageFromGallery(engine::Handler<std::string> callBack, const std::string& title, const std::string& mime, std::int32_t maxSize) = 0;
    virtual bool IsMediaPickerBusy() = 0;
};

class DGallery : public BaseClsTemplate<IGallery> {
public:
    // Denied, not ShouldAsk, is the answer without an implementation: asking would be useless, as
    // RequestPermission then does nothing.
    static GalleryPermission CheckPermission() { return m_imp ? m_imp->CheckPermission() : GalleryPermission::Denied; }
    static void RequestPermission() {
        if (m_imp) m_imp->RequestPermission();
    }
    // The callback gets the file's path.
    static void GetImageFromGallery(engine::Handler<std::string> callBack, const std::string& title, const std::string& mime, std::int32_t maxSize) {
        // Without an implementation the callback is dropped uncalled, so a caller mustn't block
        // the game until it runs.
        if (m_imp) m_imp->GetImageFromGallery(std::move(callBack), title, mime, maxSize);
    }
    static bool IsMediaPickerBusy() { return m_imp && m_imp->IsMediaPickerBusy(); }
};
