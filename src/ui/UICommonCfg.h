// Settings and looks that all windows share.
#pragma once
#include <string_view>

#include "engine/Node.h"

namespace engine { class Image; }

class UICommonCfg {
public:
    // Notched screens keep a margin at both sides.
    static void InitRectSize(engine::Node& rect);
    // By name; nothing without an image.
    static void SetSprite(engine::Ref<engine::Image> image, std::string_view sprite);
};
