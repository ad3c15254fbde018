// A head to choose: one of the table, or an uploaded photo.
#pragma once
#include <cstdint>
#include <memory>

namespace net { struct CSPhotoEntry; }

struct PlayerHeadItemParam {
    PlayerHeadItemParam(std::uint64_t id, bool isCustom) : m_id(id), m_isCustom(isCustom) {}

    std::uint64_t m_id;  // the key of the head table, or the photo's GID
    bool m_isCustom;
    std::shared_ptr<const net::CSPhotoEntry> m_photoEntry;
};
