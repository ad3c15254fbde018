/*
 * Writes links as tokens, reads them back and acts on them. Pieces takes a token apart, InitParam
 * turns the pieces into numbers, and GetText and LinkOnClick work from these. Only links to goods
 * have a text and a click here. The click asks the server for the item and shows what comes back.
 */
#include "social/ChatLinkParam.h"

#include "core/DStringUtil.h"
#include "economy/BootyHelper.h"
#include "engine/Format.h"
#include "engine/Number.h"
#include "net/GameClient.h"
#include "protocol/Bag.h"
#include "resources/Items.h"
#include "ui/ServerAnswer.h"
#include "ui/UICommonCfg.h"

// The description must not contain "[", "|" or "]", which divide the pieces when the token is
// read.
std::string ChatLinkParam::BuildLinkChatInfo(LinkType type, std::string_view showInfo, std::int64_t param1, std::int64_t param2, std::int64_t param3,
                                             std::int64_t param4) {
    return engine::Format("[{0}|{1}|{2}|{3}|{4}|{5}]", static_cast<int>(type), showInfo, param1, param2, param3, param4);
}

std::vector<std::string> ChatLinkParam::Pieces(std::string_view token) {
    std::vector<std::string> pieces = DStringUtil::Split(token, "[|]", true);
    // Exactly 2 + 4 = 6 pieces make a token: "[1|Sword|7|2|0|9]" gives 1, Sword, 7, 2, 0 and 9.
    if (pieces.size() != 2 + kParams) pieces.clear();
    return pieces;
}

void ChatLinkParam::InitParam(std::string_view token, const std::any&) {
    const std::vector<std::string> pieces = Pieces(token);
    std::uint8_t type = 0;
    if (pieces.empty() || !engine::ReadNumber(pieces[0], type)) return;
    // Read into a local array first, so that a token with one bad number leaves the link as it
    // was.
    std::array<std::int64_t, kParams> params{};
    for (std::size_t i = 0; i < kParams; ++i)
        if (!engine::ReadNumber(pieces[2 + i], params[i])) return;
    m_linkType = static_cast<LinkType>(type);
    m_desc = pieces[1];
    m_params = params;
}

std::string ChatLinkParam::GetText() const {
    if (m_linkType != LinkType::Goods) return "";
    const std::string name = "[" + m_desc + "]";
    const std::int64_t quality = Param(2);
    // Param 2 is the quality. One below COLOR_LV is a valid colour, any other leaves the name
    // plain.
    return quality < ResDef::COLOR_LV ? name : UICommonCfg::GetColorDesc(name, engine::ToInteger<std::int32_t>(quality));
}

void ChatLinkParam::LinkOnClick() {
    if (m_linkType != LinkType::Goods) return;
    // The owner's id travels as two halves of 32 bits: 1 and 5 give 4294967296 + 5 = 4294967301.
    const auto owner = static_cast<std::uint64_t>(Param(3)) << 32 | static_cast<std::uint64_t>(Param(4));
    LinkItemDetialReq(owner, static_cast<std::uint32_t>(Param(1)));
}

void ChatLinkParam::LinkItemDetialReq(std::uint64_t roleId, std::uint32_t itemGid) {
    GameClient& client = GameClient::Instance();
    // Captures nothing of the link, which may be gone when the answer comes.
    const MsgHandler<net::CSItemDetailRes> onAnswer(&client, [](CSMsgResult result, std::shared_ptr<const net::CSItemDetailRes> msg) {
        if (IsRefused(result, msg)) return;
        BootyBaseShowData item;
        item.GenData(msg->ItemDetail.ItemID, static_cast<std::int32_t>(msg->ItemDetail.StackCnt), net::BOOTY_ITEM_TYPE_ITEM);
        BootyHelper::CommonClickFunc(item);
    });
    client.SendCSMsg(net::CSItemDetailReq{.RoleID = roleId, .ItemGID = itemGid}, onAnswer);
}
