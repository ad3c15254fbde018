// Which functions of the client are not offered, though it has them.
#pragma once
#include <set>

#include "resources/Progress.h"

namespace server {

//     world.Of<Features>().closed.clear();   // a phone with a gallery, and adverts
struct Features {
    std::set<std::uint32_t> closed{ResDef::FUNC_TYPE_FREE_AD_BOX, ResDef::FUNC_TYPE_CUSTOM_HEAD, ResDef::FUNC_TYPE_UPLOAD_CUSTOM_ICON};
};

}  // namespace server
