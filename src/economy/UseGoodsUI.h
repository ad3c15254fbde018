// Asks how many of some goods to use up.
#pragma once
#include <memory>
#include <string>

#include "ui/UISys.h"

class BagItem;
class GoodsInfo;

// `m_GoodsInfo` is required; both texts are shown as given.
struct UseGoodsParam {
    std::string m_textTitle, m_textBtnName;
    std::shared_ptr<const GoodsInfo> m_GoodsInfo;
};

class UseGoodsUI : public UIWindowTpl<UseGoodsUI> {
public:
    // Needs the built window, as it fills the widget made in `BindMemberProperty`.
    void Init(std::shared_ptr<const UseGoodsParam> param);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    void SetUseNum(std::uint32_t num);
    void OnClickAdd();
    void OnClickSubtract();
    void OnClickMax();
    void OnClickUse();

    Ref<Label> m_textTitle, m_textName, m_textDes, m_textBuyNum, m_textBtnName;
    Ref<Node> m_itemReward, m_imgVal;
    Ref<BagItem> m_bagItem;
    std::shared_ptr<const GoodsInfo> m_goodsInfo;
    // At least 1; written only by `SetUseNum`, which also updates text and bar.
    std::uint32_t m_useNum = 1;
};
