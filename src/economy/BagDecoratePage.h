// The player's decorations: frames for the head, chat bubbles and microphone icons.
#pragma once
#include "economy/BagBasePage.h"
#include "economy/DecorateShowItem.h"
#include "progression/HeadDataMgr.h"

class BagDecoratePage : public BagBasePage {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void Refresh() override;
    void InitItem(std::size_t index, BagPageItem& item) override;
    void OnClickItem(std::size_t index) override;
    void OnClickUseBtn() override;
    void OnClickActiveBtn() override;

private:
    void ShowDetailInfo();
    void ShowPrice(const ResDef::DecorationConfig& config);
    DecorateShowItem::Config Selected() const;

    std::vector<HeadDataMgr::Decoration> m_allGoodsInfos;
    std::uint32_t m_curSelectDecorationID = 0;
    std::uint32_t m_seen = 0;  // the server was told so, and has not answered yet
    Ref<Node> m_goActiveCost, m_goCurUse;
    Ref<Image> m_imgCostActive;
    Ref<Label> m_textCostActive;
    Ref<DecorateShowItem> m_decorateShowItem;
};
