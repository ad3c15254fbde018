// What every row of a ranking tells of its player: head, name, level, division, and how it went.
#pragma once
#include "ui/UIWindowWidget.h"

class DivisionStarItem;
class PlayerHeadItem;
namespace net {
struct CSPlayerRankData;
struct CSRankInfo;
struct CSRoleBaseShowData;
struct CSSelfInfo;
}  // namespace net

class RankPlayerWidget : public UIWindowWidget {
public:
    // A ranking and a period as in `PlayerRankDataMgr`.
    void Show(std::uint32_t rankType, const net::CSPlayerRankData& entry, std::uint32_t subType);
    void Show(std::uint32_t rankType, const net::CSSelfInfo& self, std::uint32_t subType);
    void BindHead(Handler<> clicked);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    // Division and stars stand in the row, or larger when the ranking is all about them.
    struct Division {
        Ref<Image> badge;
        Ref<Label> stage, count;
        Ref<Node> stars, star;
        std::vector<Ref<DivisionStarItem>> items;
        void SetActive(bool active) const;
    };
    void BindDivision(Division& division, const std::string& path, const std::string& name);
    void ShowPlayer(const net::CSRoleBaseShowData& player);
    void ShowDivision(Division& division, const net::CSRoleBaseShowData& player, const char* countPrefix);
    void ShowTrend(std::uint32_t rankType, std::uint32_t subType, std::int32_t change);
    void ShowMove(const net::CSRankInfo& info, bool isTop, bool hasMoved);

    Ref<Node> m_tfHeadFrameNode, m_tfTotalNode, m_tfTotalDivision;
    Ref<Label> m_textPlayerName, m_textLv, m_textTrend, m_textTotalTrend;
    Ref<Image> m_imgRankType, m_imgTrend, m_imgTotalTrend;
    Division m_division, m_totalDivision;
    Ref<PlayerHeadItem> m_playerHeadItem;
};
