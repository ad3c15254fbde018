/*
 * Shows the credit score with its grade, the matches it allows, today's recovery and a list of
 * past changes. Opening the window and a change of the credit data both run OnCreditDataChange,
 * which redraws from the player data at once and asks the server for the records. These arrive
 * later as an event and fill the list in UpdateRecord. UpdateData also decides whether an advert
 * may be watched, and OnClickAd relies on that stored answer.
 */
#include "CreditInfoUI.h"

#include "CreditInfoUIRecordItem.h"
#include "CreditNetMgr.h"
#include "core/TextConfigMgr.h"
#include "economy/AdDataMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Slider.h"
#include "events/ICommUI.h"
#include "events/ICreditUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Adverts.h"
#include "protocol/Likes.h"
#include "resources/CreditConfigMgr.h"
#include "ui/CommonExplainParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<CreditInfoUI> registered;

void CreditInfoUI::ScriptGenerator() {
    BindClick("m_rectBg/m_btnTitleHelp", &CreditInfoUI::OnClickTitleHelp);
    Bind(m_imgCreditIcon, "m_rectBg/m_imgCreditIcon");
    Bind(m_textCreditScore, "m_rectBg/m_textCreditScore");
    Bind(m_textCreditGrade, "m_rectBg/m_textCreditGrade");
    Bind(m_textCreditDesc, "m_rectBg/m_textCreditDesc");
    Bind(m_tfRecordNode, "m_rectBg/m_scrollRecord/m_tfRecordNode");
    Bind(m_itemRecord, "m_rectBg/m_scrollRecord/m_tfRecordNode/m_itemRecord");
    Bind(m_goRightTop, "m_rectBg/m_goRightTop");
    BindClick("m_rectBg/m_goRightTop/m_btnTodayHelp", &CreditInfoUI::OnClickTodayHelp);
    Bind(m_sliderToday, "m_rectBg/m_goRightTop/m_sliderToday");
    Bind(m_textTodayValue, "m_rectBg/m_goRightTop/m_textTodayValue");
    BindClick(m_btnAd, "m_rectBg/m_goRightTop/m_btnAd", &CreditInfoUI::OnClickAd);
    Bind(m_goMaxTip, "m_rectBg/m_goMaxTip");
    BindClick("m_rectBg/m_btnClose", &CreditInfoUI::Close);
    // This node is the template that UpdateRecord hands to AdjustIconNum for the rows, so it stays
    // hidden itself.
    m_itemRecord->SetActive(false);
}

void CreditInfoUI::RegisterEvent() {
    AddUIEvent(ICreditUI_Event::OnCreditRecordDataChange, {this, &CreditInfoUI::UpdateRecord});
    AddUIEvent(ICreditUI_Event::OnCreditDataChange, {this, &CreditInfoUI::OnCreditDataChange});
}

void CreditInfoUI::OnCreditDataChange() {
    UpdateData();
    // A change of the score can come with a new record, so the list is fetched again.
    CreditNetMgr::Instance().ReqCreditRecord();
}

void CreditInfoUI::UpdateData() {
    constexpr std::int32_t kTextGrade = 20620007, kTextAllAllowed = 20620018, kTextNoRanked = 20620008, kTextNoNormal = 20620009, kTextNoCustom = 20620010;
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Without player data the window keeps what it showed before.
    if (!player) return;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    CreditConfigMgr& limits = CreditConfigMgr::Instance();
    const std::int32_t score = player->CreditVal;
    DSpriteHelper::SetSprite(m_imgCreditIcon, UICommonCfg::GetCreditIcon(score));
    m_textCreditScore->SetText(std::to_string(score));
    m_textCreditGrade->SetText(texts.GetText(kTextGrade, UICommonCfg::GetCreditScoreGradeString(score, true)));

    std::string allowed = texts.GetText(kTextAllAllowed);
    // This replaces the text that all is allowed, while the next two lines add to it, so the
    // ranked limit has to be the highest of the three. With limits of 90, 60 and 30, a score of 50
    // gives the ranked and the normal line.
    if (score < limits.RankMatchNeedScore()) allowed = texts.GetText(kTextNoRanked) + "\n";
    if (score < limits.NormalMatchNeedScore()) allowed += texts.GetText(kTextNoNormal) + "\n";
    if (score < limits.CustomMatchNeedScore()) allowed += texts.GetText(kTextNoCustom) + "\n";
    m_textCreditDesc->SetText(allowed);

    // At full score the recovery part, with the advert button inside it, gives way to the tip.
    const bool isFull = score >= limits.MaxCreditVal();
    m_goRightTop->SetActive(!isFull);
    m_goMaxTip->SetActive(isFull);
    const std::int32_t limit = limits.OneDayRecoverLimit();
    const std::uint32_t recovered = player->ToDayRecoverCreditVal;
    // A limit of 0 leaves the slider empty instead of dividing by it; 3 recovered out of 12 gives
    // 0.25.
    m_sliderToday->SetValue(limit > 0 ? static_cast<float>(recovered) / static_cast<float>(limit) : 0);
    m_textTodayValue->SetText(engine::Format("{0}/{1}", recovered, limit));

    AdDataMgr& adverts = AdDataMgr::Instance();
    // The unsigned count is widened to a signed 64-bit number, so a negative limit is not turned
    // into a huge unsigned one. Once the day's limit is reached, adverts are no longer offered.
    m_canWatchAd = adverts.CanShowAd(net::AD_TYPE_REPUTATION_SCORE) && std::int64_t{recovered} < limit;
    if (m_canWatchAd) adverts.LoadAdReadyEvent(net::AD_TYPE_REPUTATION_SCORE);
    m_btnAd->Owner().SetActive(m_canWatchAd);
}

void CreditInfoUI::UpdateRecord(std::shared_ptr<const net::CSGetCreditRecordRes> res) {
    // The loop goes by the size of m_recordList after this call, so RecordList needs an entry for
    // each row.
    AdjustIconNum(m_recordList, static_cast<int>(res->RecordCnt), m_tfRecordNode, m_itemRecord);
    for (std::size_t i = 0; i < m_recordList.size(); ++i) m_recordList[i]->UpdateItem(res->RecordList[i]);
}

void CreditInfoUI::OnClickTitleHelp() { GameEvent::Get<ICommUI>()->ShowExplainUI(std::make_shared<CommonExplainParam>(20620014, 20620015)); }
void CreditInfoUI::OnClickTodayHelp() { GameEvent::Get<ICommUI>()->ShowExplainUI(std::make_shared<CommonExplainParam>(20620016, 20620017)); }

void CreditInfoUI::OnClickAd() {
    constexpr std::int32_t kTextNoAdvert = 20320011;
    if (!m_canWatchAd) return UISys::Mgr().ShowTipMsg(kTextNoAdvert);
    // Hidden at once, so a second click cannot ask for another advert. The next UpdateData shows
    // the button again if one may still be watched.
    m_btnAd->Owner().SetActive(false);
    AdDataMgr::Instance().ShowAd(net::AD_TYPE_REPUTATION_SCORE);
}
