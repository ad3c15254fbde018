// All that a free box gives: always, and perhaps.
#pragma once
#include "ui/UIWindowWidget.h"

class AdFreeBoxAwardItem;
namespace net {
struct CSAdBoxCfgEntry;
struct CSBootyAwardList;
}  // namespace net

class AdFreeBoxAwardPanel : public UIWindowWidget {
public:
    void Init(const net::CSAdBoxCfgEntry& box);

protected:
    void ScriptGenerator() override;

private:
    using Rows = std::vector<Ref<AdFreeBoxAwardItem>>;
    // Reuses the rows from the box shown before, so it can be called again with a longer or
    // shorter list.
    void Fill(Rows& rows, const Ref<Node>& parent, const net::CSBootyAwardList& awards);
    void OnClickClose() { Show(false); }

    Rows m_mustAwardItems, m_randomAwardItems;
    // m_itemAward is the template for the rows of both sections and stays hidden itself.
    Ref<Node> m_vlayBoxInfo, m_itemAward, m_vlayMustGet, m_vlayRandomGet;
};
