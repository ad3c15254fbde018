// The part of a record's list that is in use.
#pragma once
#include <algorithm>
#include <array>
#include <span>

namespace ProtoBase {

// Whatever a count says, nothing outside the list is read.
template <class T, std::size_t kSize, class Count> std::span<T> Used(std::array<T, kSize>& list, Count count) {
    return std::span<T>(list).first(std::min(static_cast<std::size_t>(std::max(count, Count{})), kSize));
}
template <class T, std::size_t kSize, class Count> std::span<const T> Used(const std::array<T, kSize>& list, Count count) {
    return std::span<const T>(list).first(std::min(static_cast<std::size_t>(std::max(count, Count{})), kSize));
}

}  // namespace ProtoBase
