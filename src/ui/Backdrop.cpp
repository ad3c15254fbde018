/*
 * Scales the picture when it is enabled so that it covers the screen and its margin.
 */
#include "Backdrop.h"

#include "engine/Canvas.h"
#include "engine/Screen.h"

static const engine::RegisterComponent<Backdrop> registered;

void Backdrop::OnEnable() {
    const engine::Ref<engine::Canvas> canvas = engine::Canvas::Of(Owner());
    const engine::Vec2 picture = Owner().SizeDelta();
    if (!canvas || picture.x <= 0 || picture.y <= 0) return;
    const engine::Vec2 room = engine::Screen::Size() * (1 / canvas->ScaleFactor()) + engine::Vec2{2 * m_margin, 2 * m_margin};
    // The larger ratio covers both directions and keeps the proportions: 1200 by 800 units of room
    // and a picture of 1000 by 1000 give 1.2.
    const float scale = std::max({1.0f, room.x / picture.x, room.y / picture.y});
    Owner().SetLocalScale({scale, scale, 1});
}
