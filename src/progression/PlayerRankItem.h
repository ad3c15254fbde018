// The player's own row, below a ranking.
#pragma once
#include "ui/UIWindowWidget.h"

class RankPlayerWidget;
namespace net {
struct CSSelfInfo;
}

// Nothing of the info is kept after `RefreshSelfInfo`: a click on the head takes id and name from
// the current player's data.
class PlayerRankItem : public UIWindowWidget {
public:
    void RefreshSelfInfo(std::uint32_t rankType, const net::CSSelfInfo& info, std::uint32_t subType);

protected:
    void ScriptGenerator() override;

private:
    void OnClickHead();

    Ref<Image> m_imgRank;
    Ref<Label> m_textRank, m_textNotRank;
    Ref<RankPlayerWidget> m_player;
};
