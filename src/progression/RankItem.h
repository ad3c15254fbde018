// A row of a ranking.
#pragma once
#include <memory>

#include "ui/UILoopItemWidget.h"

class RankPlayerWidget;
namespace net {
struct CSPlayerRankData;
}

// The row holds a share in its entry, because a click on the head may come long after the refresh.
// The next `RefreshItem` replaces it, so `RefreshItem` must precede a click.
class RankItem : public UILoopItemWidget {
public:
    void RefreshItem(std::uint32_t rankType, std::shared_ptr<const net::CSPlayerRankData> entry, std::int32_t index, std::uint32_t subType);

protected:
    void ScriptGenerator() override;

private:
    void OnClickHead();

    std::shared_ptr<const net::CSPlayerRankData> m_entry;
    Ref<Image> m_imgBG, m_imgRankNum;
    Ref<Label> m_textRankNum;
    Ref<RankPlayerWidget> m_player;
};
