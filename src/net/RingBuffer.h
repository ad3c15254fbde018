// A ring of bytes. One slot stays free, so a ring of 8 holds 7.
#pragma once
#include <cstdint>
#include <span>
#include <vector>

class RingBuffer {
public:
    explicit RingBuffer(std::int32_t maxSize) { Init(maxSize); }
    bool Init(std::int32_t maxSize);

    std::int32_t GetDataLen() const;
    std::int32_t GetCapacity() const { return Size() - 1; }
    void Clear() { m_buffHead = m_buffTail = 0; }

    // All or nothing.
    bool PushData(std::span<const std::uint8_t> data);
    // Takes as much as there is; returns how much that was.
    std::int32_t FetchData(std::span<std::uint8_t> dest);

private:
    std::int32_t Size() const { return static_cast<std::int32_t>(m_buff.size()); }
    std::vector<std::uint8_t> m_buff;
    std::int32_t m_buffHead = 0, m_buffTail = 0;
};
