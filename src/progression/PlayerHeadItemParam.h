// A head to choose: one of the table, or an uploaded photo.
#pragma once
#include <cstdint>
#include <memory>

#include "engine/Life.h"

namespace ResDef {
struct HeadConfig;
}
namespace net {
struct CSPhotoEntry;
struct CSSysHeadEntry;
}  // namespace net

struct PlayerHeadItemParam {
    PlayerHeadItemParam(std::uint64_t id, bool isCustom) : m_id(id), m_isCustom(isCustom) {}

    std::uint64_t m_id;  // the key of the head table, or the photo's GID
    bool m_isCustom;
    engine::Ref<const ResDef::HeadConfig> m_headConfig;      // of a head of the table
    std::shared_ptr<const net::CSSysHeadEntry> m_headEntry;  // none until the server lists that head
    std::shared_ptr<const net::CSPhotoEntry> m_photoEntry;   // of a photo

    std::uint32_t HeadID() const { return static_cast<std::uint32_t>(m_id >> 32); }
    std::uint8_t Sex() const { return static_cast<std::uint8_t>(m_id); }
    bool IsActive() const;                      // the player owns it
    bool OutTime() const;                       // he did: its time is over
    bool IsCanActive() const { return false; }  // no head carries a red dot
};
