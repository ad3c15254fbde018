/*
 * Takes what the server says about the logged-in role into its fields, and answers from those
 * fields whether a price or a number of items can be met. `UpdateRoleBaseData` is the main path:
 * it compares field by field, stores what differs and raises the matching event, then hands the
 * head, match and medal parts to the base class. Bag and fashion messages go on to the member
 * objects that hold them. The checks at the end read stored values only, so they are as recent as
 * the last message.
 */
#include "PlayerData.h"

#include <utility>

#include "core/TextConfigMgr.h"
#include "economy/AdDataMgr.h"
#include "events/IActorLogicEvent.h"
#include "events/ICommUI.h"
#include "events/IHeadSettingUI.h"
#include "platform/DVyxLib.h"
#include "resources/ItemConfigMgr.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/UISys.h"

// A level equal to the stored one is dropped before the platform library hears of it. As `m_level`
// starts at 0, a first level of 0 is not reported either.
void PlayerData::SetLevel(std::uint32_t level) {
    constexpr std::int32_t kMessageLevel = 5;
    if (m_level == level) return;
    m_level = level;
    DVyxLib::DealMessage(kMessageLevel, std::to_string(level));
}

void PlayerData::UpdateRoleBaseData(const net::CSRoleBaseData& roleData, bool /*isDirty*/) {
    const auto events = GameEvent::Get<IActorLogicEvent>();
    // Puts the new value into the field before calling `changed`, so a listener that reads the
    // player already finds it, while the old one is still passed along. Gold going from 100 to 150
    // calls `changed(100, 150)`; an equal value calls nothing.
    const auto update = [](auto& field, const auto& value, auto&& changed) {
        if (field == value) return;
        const auto old = std::exchange(field, value);
        changed(old, field);
    };

    roleid = roleData.Uin;
    CreateTime = roleData.CreateTime;
    // The test for an empty name makes the event go out even when both names are empty, so a role
    // without a name raises it at every update.
    if (roleName.empty() || roleName != roleData.RoleName) {
        roleName = roleData.RoleName;
        events->OnMainPlayerNameChange();
    }
    roleNo = roleData.RoleNO;
    if (m_level != roleData.Level) {
        SetLevel(roleData.Level);
        events->OnMainPlayerLevelChange();
    }
    IsFinGuide = roleData.IsFinGuide == 1;
    // `exchange` returns the old sex while storing the new one, so this is true when the two
    // differ. The first message counts as a change too, unless it carries 0.
    const bool isMirrored = std::exchange(Sex, roleData.Sex) != roleData.Sex;
    update(Sign, roleData.Sign, [&](auto&&...) { events->OnMainPlayerSignDataChange(); });
    DailyRoleRenameCount = roleData.DailyRoleRenameCount;
    RoleRenameCount = roleData.RoleRenameCount;
    // Diamonds and gold go out twice: once as their own event and once as the general currency
    // event, which names the type.
    update(Diamond, roleData.Diamond, [&](std::uint32_t old, std::uint32_t now) {
        events->OnMainPlayerDiamondChange(old, now);
        events->OnMainPlayerCurrencyChange(ResDef::CURRENCY_DIAMOND, old, now);
    });
    update(Gold, roleData.Gold, [&](std::uint32_t old, std::uint32_t now) {
        events->OnMainPlayerGoldChange(old, now);
        events->OnMainPlayerCurrencyChange(ResDef::CURRENCY_GOLD, old, now);
    });
    update(Exp, roleData.Exp, [&](std::uint32_t old, std::uint32_t now) { events->OnMainPlayerExpChange(old, now); });
    update(CurrentLanguage, roleData.Lang, [&](std::int32_t, std::int32_t now) {
        events->OnMainPlayerLanguageChange();
        if (now == 0) events->OnMainPlayerMatchPoolPop();
    });
    update(DivisionID, roleData.DivisionID, [&](std::int32_t old, std::int32_t now) { events->OnMainPlayerDivisionChange(old, now); });
    update(Star, roleData.Star, [&](std::int32_t old, std::int32_t now) { events->OnMainPlayerDivisionScoreChange(old, now); });
    update(BestDivisionID, roleData.BestDivisionID, [&](auto&&...) { events->OnMainPlayerBestDivisionChange(); });
    update(BestDivisionStar, roleData.BestStar, [&](auto&&...) { events->OnMainPlayerBestStarChange(); });
    // `UpdatePlayerHeadInfo` has to be called first, because it also stores the head, and it
    // raises `HeadInfoChange` itself when it returns true. The second half therefore covers just a
    // changed sex with an unchanged head, and the event is not raised twice.
    if (!UpdatePlayerHeadInfo(roleData) && isMirrored) GameEvent::Get<IHeadSettingUI>()->HeadInfoChange();  // the figures look different
    UpdateMatchInfo(roleData);
    // Goes out at every update without a comparison, but after the entries are stored.
    events->OnMainPlayerMatchDataChange();
    if (UpdateMedals(roleData)) events->OnMainPlayerMedalChange();
    events->OnMainPlayerDivisionDataRecv();
    // Set last, so listeners called during the first update still see false.
    Inited = true;
}

void PlayerData::UpdateBagItemData(const net::CSBagData& bagData, bool isDirty) {
    m_bagData.UpdateBagItemData(bagData, isDirty);
    GameEvent::Get<IActorLogicEvent>()->OnMainPlayerBagDataChange();
}

void PlayerData::UpdateFashionData(const net::CSFashionData& fashionData) { m_fashionData.UpdateAllFashionData(fashionData); }

void PlayerData::UpdateCreditData(const net::CSNotifyCreditData& creditData) {
    CreditVal = creditData.Credit;
    ToDayRecoverCreditVal = static_cast<std::uint32_t>(creditData.TodayRecoverCredit);
}

void PlayerData::FillUinInfo(net::UinInfo& uinInfo) const { uinInfo.Uin = static_cast<std::uint32_t>(roleid); }

// An unknown currency counts as 0: `CheckCurrencyEnough` then fails for any need above 0 and
// passes for a need of 0.
std::uint32_t PlayerData::GetMoney(std::uint32_t currencyType) const {
    switch (currencyType) {
        case ResDef::CURRENCY_GOLD: return Gold;
        case ResDef::CURRENCY_DIAMOND: return Diamond;
        case ResDef::CURRENCY_EXP: return Exp;
        default: return 0;
    }
}

bool PlayerData::CheckCurrencyEnough(std::uint32_t currencyType, std::uint32_t need, bool showTip, engine::Handler<>) const {
    if (GetMoney(currencyType) >= need) return true;
    if (!showTip) return false;
    constexpr std::int32_t kGoldAdvert = 9;
    // Offering the advert does not change the answer: the method still returns false, and the
    // caller has to check again once gold has come in. The tip is the fallback for other
    // currencies and for gold without an advert; a currency that has no configuration gives no
    // tip.
    if (AdDataMgr& adverts = AdDataMgr::Instance(); currencyType == ResDef::CURRENCY_GOLD && adverts.CanShowAd(kGoldAdvert)) {
        adverts.LoadAdReadyEvent(kGoldAdvert);
        GameEvent::Get<ICommUI>()->ShowAdAddGoldUI();
    } else if (const auto config = ItemConfigMgr::Instance().GetCurrencyTypeCfg(currencyType)) {
        UISys::Mgr().ShowTipMsg(config->NotEnoughTip);
    }
    return false;
}

void PlayerData::ShowConfirmUICostDiamond(std::uint32_t currencyType, std::uint32_t num, engine::Handler<> confirmAction, engine::Handler<> closeAction) {
    closeAction();
    // Nothing is asked when no diamonds would be spent, so a price of 0 diamonds is confirmed at
    // once as well.
    if (currencyType != ResDef::CURRENCY_DIAMOND || num == 0) return confirmAction();

    constexpr std::int32_t kTitle = 20010074, kQuestion = 20010073, kDoNotAskAgain = 20010063, kCentred = 3;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto dialog = std::make_shared<ButtonTipTitleConfirmUIParam>();
    dialog->m_title = texts.GetText(kTitle);
    dialog->m_content = texts.GetText(kQuestion, num);
    dialog->m_pivotType = kCentred;
    dialog->m_arrBtnIcon = {"ty_btn01_orange", "button_erji_lv"};
    dialog->m_arrBtnName = {texts.GetText(ID_LABEL_COMM_CANCEL), texts.GetText(ID_LABEL_COMM_CONFIRM)};
    // Icons, names and actions share their index: 0 is cancel, 1 is confirm. Only confirm gets an
    // action here; `closeAction` has already run and is not tied to the cancel button.
    dialog->m_arrBtnAction[1] = std::move(confirmAction);
    dialog->m_showOnceTag = dialog->m_showOnceText = texts.GetText(kDoNotAskAgain);
    dialog->m_defaultIsOn = false;
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(dialog);
}

bool PlayerData::CheckItemNumEnough(std::uint32_t itemId, std::uint32_t needNum, bool showTip) const {
    constexpr std::int32_t kTextNotEnough = 20550021;
    if (GetItemNum(itemId) >= needNum) return true;
    if (showTip) UISys::Mgr().ShowTipMsg(kTextNotEnough);
    return false;
}
