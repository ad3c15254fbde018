// One value of the currency bar: an icon, a number, and a plus where more can be got.
#pragma once
#include "engine/PointerEvents.h"
#include "ui/UIWindowWidget.h"

// Numbers the items from 1. The values serve as bit positions in CurrencyDisplayBlock::SetShowType
// and as indices into its m_blockClick, so a new or moved entry means changing the mask constants
// and the array size too.
enum class TopDisplayItemType : std::int32_t { TOP_DIS_ITEM_TYPE_EXP = 1, TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND, MAX };

class CurrencyDisplayBlockItem : public UIWindowWidget {
public:
    using Type = TopDisplayItemType;
    using Clicked = Handler<Type>;

    void InitUI(Type type);
    void SetCallBack(Clicked cb, Clicked iconCb);
    void SetIconText(std::string_view text);
    void SetIconTextActive(bool active);
    void SetVal(std::string_view text);
    void SetProgress(std::int32_t val, std::int32_t maxVal);
    void SetRedPoint(bool show);
    void SetCanBuy(bool canBuy);
    void RefreshCanBuy() { SetCanBuy(IsCanBuyType(m_type)); }
    static bool IsCanBuyType(Type type);
    Ref<Image> GetIcon() const { return m_imgIcon; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnDestroy() override;

private:
    // MAX until InitUI; an advert event arriving earlier then finds a type without a plus.
    Type m_type = Type::MAX;
    // Used for clicks on the whole item and on its icon; SetCallBack replaces both.
    Clicked m_clickCB, m_clickIcon;
    Ref<Node> m_goRedPoint;
    Ref<Image> m_imgBkg, m_imgProgress, m_imgIcon, m_imgCanBuy;
    Ref<Label> m_textVal, m_textIcon;
    Ref<Node> m_tfRedNode;
};
