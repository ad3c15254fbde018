/*
 * Finds the polygon collider on the image's node when first asked and keeps it.
 */
#include "VyxImage.h"

static const engine::RegisterComponent<VyxImage> registered;

const engine::Ref<engine::PolygonCollider2D>& VyxImage::Polygon() const {
    if (!m_polygon) m_polygon = Owner().Get<engine::PolygonCollider2D>();
    return m_polygon;
}
