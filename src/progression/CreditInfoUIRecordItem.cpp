/*
 * Fills one row of the credit history with the time, the signed and coloured change, and its
 * reason.
 */
#include "CreditInfoUIRecordItem.h"

#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Label.h"
#include "protocol/Likes.h"
#include "ui/UICommonCfg.h"

// Pads hours and minutes: 7 gives 07, and 12 stays 12.
static std::string TwoDigits(std::int32_t number) { return (number < 10 ? "0" : "") + std::to_string(number); }

void CreditInfoUIRecordItem::ScriptGenerator() {
    Bind(m_textDate, "m_textDate");
    Bind(m_textValue, "m_textValue");
    Bind(m_textReason, "m_textReason");
}

void CreditInfoUIRecordItem::UpdateItem(const net::CSCreditRecordEntry& entry) {
    constexpr std::int32_t kTextDate = 20620011, kTextLossColour = 20620012, kTextGainColour = 20620013;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    // The day shown can differ from the UTC day, as it follows the client's local time.
    const DateTime time = TimeUtil::UTCToClientLocalDateTime(entry.AddTime);
    m_textDate->SetText(texts.GetText(kTextDate, time.Month, time.Day, TwoDigits(time.Hour), TwoDigits(time.Minute)));
    // Only a gain needs its sign added: 5 gives +5, while -3 brings its own minus. A change of 0
    // gets no sign and the loss colour.
    m_textValue->SetText(UICommonCfg::GetColorDesc(texts.GetText(entry.CreditDiff > 0 ? kTextGainColour : kTextLossColour),
                                                   (entry.CreditDiff > 0 ? "+" : "") + std::to_string(entry.CreditDiff)));
    m_textReason->SetText(entry.ReasonDesc);
}
