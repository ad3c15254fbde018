// The square icon of a thing: goods, a reward, an outfit or a decoration, with its name, its number and its marks.
//
//     m_bagItem = CreateWidgetByType<BagItem>(m_tfBagItem);
//     m_bagItem->RefreshData(goods);
#pragma once
#include <cstdint>
#include <memory>

#include "ui/UIWindowWidget.h"

class DecorateShowItem;
class FashionInfo;
class GoodsInfo;
enum class BagMainUITabType;
struct BootyBaseShowData;
namespace net {
struct CSDecorationEntry;
}

// Create it, then call the RefreshData that fits the thing. Selection, new mark and greying are
// not part of that call and keep their state until set.
class BagItem : public UIWindowWidget {
public:
    // None changes nothing.
    void RefreshData(std::shared_ptr<const GoodsInfo> goods);
    void RefreshData(const BootyBaseShowData& data);
    void RefreshData(std::shared_ptr<const FashionInfo> fashion);
    void RefreshData(std::shared_ptr<const net::CSDecorationEntry> entry);

    void RefreshSelect(bool isSelect);
    void SetIconGray(bool gray);
    void SetNewTabState(bool isNew);
    // Switches the label itself, while RefreshData changes only its text, so a hidden number stays
    // hidden.
    void SetTextNumState(bool show);
    void SetTextNameState(bool show);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    struct Face;
    // This name hides the inherited Show(bool) for code that holds a BagItem, which must go
    // through the base class to show or hide the cell.
    void Show(const Face& face);
    void BagItemClick(std::uint32_t id, BagMainUITabType page);

    Ref<Image> m_imgQuality, m_imgIcon, m_imgCurUse, m_imgSelect;
    Ref<Label> m_textName, m_textNum;
    Ref<Node> m_goRemainTime, m_tfTabNew;
    Ref<DecorateShowItem> m_decorateShowItem;
    // Null in one of these three means that this kind was never shown here, and BagItemClick then
    // ignores its page.
    std::shared_ptr<const GoodsInfo> m_goodsInfo;
    std::shared_ptr<const net::CSDecorationEntry> m_decorationEntry;
    std::shared_ptr<const FashionInfo> m_fashionInfo;
};
