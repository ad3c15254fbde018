// A link in a chat message. It is written into the text as a token that holds all there is to know:
// "[type|description|1|2|3|4]".
#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "ui/IVyxLinkParam.h"

enum class LinkType : std::uint8_t { None, Goods, Team };

class ChatLinkParam : public IVyxLinkParam {
public:
    static std::string BuildLinkChatInfo(LinkType type, std::string_view showInfo, std::int64_t param1, std::int64_t param2, std::int64_t param3,
                                         std::int64_t param4);

    // Type, description and numbers, as they are written; empty when the text is no token.
    static std::vector<std::string> Pieces(std::string_view token);

    void InitParam(std::string_view token, const std::any& extra) override;
    std::string GetText() const override;
    void LinkOnClick() override;

    LinkType Type() const { return m_linkType; }
    // Numbers are counted from 1.
    std::int64_t Param(std::size_t number) const { return m_params[number - 1]; }

private:
    static constexpr std::size_t kParams = 4;
    static void LinkItemDetialReq(std::uint64_t roleId, std::uint32_t itemGid);

    LinkType m_linkType = LinkType::None;
    std::string m_desc;
    std::array<std::int64_t, kParams> m_params{};
};

struct ChatLinkParamCreator : IVyxLinkParamCreator {
    std::shared_ptr<IVyxLinkParam> CreateParam() override { return std::make_shared<ChatLinkParam>(); }
};
