/*
 * Draws one item of the bar and forwards its clicks together with its type. InitUI comes first: it
 * stores the type that the clicks and the plus sign depend on, and resets the parts that only some
 * types use. Afterwards the owner pushes in texts, progress and red point, while the plus also
 * follows advert changes by itself.
 */
#include "economy/CurrencyDisplayBlockItem.h"

#include "economy/AdDataMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "protocol/Adverts.h"
#include "ui/UIButtonSound.h"
#include "ui/UIEffectHelper.h"

void CurrencyDisplayBlockItem::ScriptGenerator() {
    Bind(m_imgBkg, "m_imgBkg");
    Bind(m_imgProgress, "m_imgProgress");
    Bind(m_textVal, "m_textVal");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_imgCanBuy, "m_imgIcon/m_imgCanBuy");
    Bind(m_textIcon, "m_imgIcon/m_textIcon");
    Bind(m_tfRedNode, "m_imgIcon/m_tfRedNode");
}

void CurrencyDisplayBlockItem::RegisterEvent() { AddUIEvent(ICommUI_Event::AdDataChg, {this, &CurrencyDisplayBlockItem::RefreshCanBuy}); }
void CurrencyDisplayBlockItem::OnDestroy() { UIEffectHelper::DestroyGoUiEffect(m_goRedPoint); }

void CurrencyDisplayBlockItem::InitUI(Type type) {
    constexpr std::uint32_t kEffectRedPoint = 1;
    m_type = type;
    // Reads m_type, so it must follow the assignment above.
    RefreshCanBuy();
    m_go->GetOrAdd<UIButtonSound>();
    m_imgIcon->Owner().GetOrAdd<UIButtonSound>();
    // The handler looks up m_clickCB at the moment of the click, so SetCallBack may come after
    // InitUI, as it does in CurrencyDisplayBlock.
    m_go->GetOrAdd<Button>()->SetClick({this, [this] { m_clickCB(m_type); }});
    m_imgIcon->Owner().GetOrAdd<Button>()->SetClick({this, [this] { m_clickIcon(m_type); }});
    m_imgProgress->Owner().SetActive(type == Type::TOP_DIS_ITEM_TYPE_EXP);
    m_textVal->Owner().SetActive(true);
    SetIconTextActive(false);
    // The check keeps a second InitUI from creating another effect. OnDestroy gives this one back.
    if (!m_goRedPoint) m_goRedPoint = UIEffectHelper::CreateUIEffectGoById(kEffectRedPoint, m_tfRedNode);
    SetRedPoint(false);
}

void CurrencyDisplayBlockItem::SetCallBack(Clicked cb, Clicked iconCb) {
    m_clickCB = std::move(cb);
    m_clickIcon = std::move(iconCb);
}

void CurrencyDisplayBlockItem::SetIconText(std::string_view text) { m_textIcon->SetText(text); }
void CurrencyDisplayBlockItem::SetIconTextActive(bool active) { m_textIcon->Owner().SetActive(active); }
void CurrencyDisplayBlockItem::SetVal(std::string_view text) { m_textVal->SetText(text); }
void CurrencyDisplayBlockItem::SetRedPoint(bool show) {
    if (m_goRedPoint) m_goRedPoint->SetActive(show);
}
void CurrencyDisplayBlockItem::SetCanBuy(bool canBuy) { m_imgCanBuy->Owner().SetActive(canBuy); }

void CurrencyDisplayBlockItem::SetProgress(std::int32_t val, std::int32_t maxVal) {
    // A maximum of 0 or less would make the division below meaningless, so such input hides the
    // progress image and leaves the text alone. With 30 of 120 the text is "30/120" and the fill
    // 0.25; a value above the maximum is not cut to 1 here.
    const bool known = maxVal > 0 && val >= 0;
    m_imgProgress->Owner().SetActive(known);
    if (!known) return;
    SetVal(std::to_string(val) + "/" + std::to_string(maxVal));
    m_imgProgress->SetFillAmount(static_cast<float>(val) / static_cast<float>(maxVal));
}

bool CurrencyDisplayBlockItem::IsCanBuyType(Type type) {
    // Diamonds can be bought at any time, gold only while its advert can be shown. Level and the
    // unset MAX get no plus.
    return type == Type::TOP_DIS_ITEM_TYPE_DIAMOND || (type == Type::TOP_DIS_ITEM_TYPE_GOLD && AdDataMgr::Instance().CanShowAd(net::AD_TYPE_GOLD_HAND));
}
