// The few pictures that must be there before any bundle is: files beside them in the package, backgrounds as JPEG.
#pragma once
#include <map>
#include <set>
#include <string>

#include "core/BBehaviourSingleton.h"
#include "engine/Image.h"

class ReleaseSpriteLoader : public BBehaviourSingleton<ReleaseSpriteLoader> {
public:
    static constexpr float kPixelsPerUnit = 2;  // of the canvas
    // False when there is no such picture. Without an image it is only loaded.
    bool LoadTextureFromStream(engine::Ref<engine::Image> img, const std::string& texName, bool makePixelPerfect);

private:
    std::map<std::string, engine::SpriteRef> m_textureDic2;
    std::set<std::string> m_streamFaildList;  // not tried again
};

class UIReleaseTextureHelper {
public:
    static constexpr const char *LOGO_TEXTURE_NAME = "logo", *LOGIN_TEXTURE_NAME = "login", *START_TEXTURE_NAME = "start",
                                *LOGO_SHARE_TEXTURE_NAME = "share_logo", *QR_SHARE_TEXTURE_NAME = "share_erweima";

    static bool SetReleaseLogo(engine::Ref<engine::Image> img, const std::string& texName, bool makePixelPerfect = false) {
        return ReleaseSpriteLoader::Instance()->LoadTextureFromStream(img, texName, makePixelPerfect);
    }
};
