// A row of the gifts that a player was given.
#pragma once
#include <array>
#include <span>

#include "ui/UIWindowWidget.h"

class GiftItem;
namespace net {
struct CSRoleGiftEntry;
}

class GiftDividePage : public UIWindowWidget {
public:
    static constexpr std::size_t kGifts = 7;

    // Those of row `index`.
    void RefreshGiftPage(std::size_t index, std::span<const net::CSRoleGiftEntry> gifts);

protected:
    void BindMemberProperty() override;

private:
    std::array<Ref<GiftItem>, kGifts> m_giftItems;
};
