// A file as it is: texts, tables, lists.
#pragma once
#include "Asset.h"

namespace engine {

class TextAsset final : public Asset {
public:
    TextAsset() = default;
    TextAsset(std::string name, std::string bytes) : m_bytes(std::move(bytes)) { this->name = std::move(name); }

    std::string_view Bytes() const { return m_bytes.bytes; }
    // Without a byte-order mark.
    std::string_view Text() const { return Bytes().starts_with("\xEF\xBB\xBF") ? Bytes().substr(3) : Bytes(); }

    static void Fields(auto field) { field("bytes", &TextAsset::m_bytes); }

private:
    SharedBytes m_bytes;
};

}  // namespace engine
