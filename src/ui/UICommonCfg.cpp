#include "UICommonCfg.h"

#include "core/VyxPlatform.h"
#include "engine/Image.h"

void UICommonCfg::InitRectSize(engine::Node& rect) {
    constexpr float kMargin = 55;
    if (VyxPlatform::IsNotchScreen()) {
        rect.SetOffsetMin({kMargin, 0});
        rect.SetOffsetMax({-kMargin, 0});
    } else {
        rect.SetAnchoredPosition({});
    }
}

void UICommonCfg::SetSprite(engine::Ref<engine::Image> image, std::string_view sprite) {
    if (image) image->SetSprite(engine::Sprites()(sprite));
}
