/*
 * Shows a list of rewards, the best quality first, with an effect and a sound. OnCreate starts the
 * presentation; one of the Init methods supplies the content. Awards from the server are converted
 * into display data and then take the same path as a ready list. Up to five go into a plain row,
 * more into the scrolling list.
 */
#include "economy/GetRewardUI.h"

#include <algorithm>

#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "engine/Tween.h"
#include "protocol/Shared.h"
#include "ui/AudioSys.h"
#include "ui/UICommonCfg.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

static const RegisterWindow<GetRewardUI> registered;

void GetRewardUI::ScriptGenerator() {
    Bind(m_rectBg, "m_rectBg");
    Bind(m_imgTitle, "m_rectBg/m_imgTitle");
    Bind(m_textTitle, "m_rectBg/m_imgTitle/m_textTitle");
    Bind(m_itemReward, "m_rectBg/m_itemReward");
    Bind(m_rectRoot1, "m_rectBg/m_rectRoot1");
    Bind(m_rectRoot2, "m_rectBg/Scroll View/Viewport/m_rectRoot2");
    Bind(m_tfEffectParent, "m_tfEffectParent");
}

void GetRewardUI::BindMemberProperty() {
    constexpr float kLineThatStays = 0.75f;  // the title keeps its distance from it
    // With the pivot at three quarters of the height, a change of height in Init moves the upper
    // edge by a quarter of it and the lower edge by the rest.
    m_rectBg->SetPivot({0.5f, kLineThatStays});
    m_effectSortingLayer = m_tfEffectParent->Get<UIEffectSortingLayer>();
}

void GetRewardUI::OnCreate() {
    constexpr std::uint32_t kEffectCommonReward = 32;
    UIEffectHelper::CreateUIEffectGoById(kEffectCommonReward, m_tfEffectParent);
    // Comes after the effect is created, so that its parts are there when the layers are set.
    // OnSortingOrderChg repeats it when the window's order changes.
    m_effectSortingLayer->ResetLayer();
    m_tfEffectParent->SetActive(false);
    // The effect stays hidden for the first 0.2 seconds. The timer is kept so that OnDestroy can
    // cancel it if the window closes sooner.
    m_waitTimer = GameTimerMgr::Instance().CreateOnceTimer("EffectWait", 0.2f, {this, [this] { m_tfEffectParent->SetActive(true); }});
    engine::Tween::Scale(m_imgTitle, {1, 1, 1}, 0.3f);
    m_loopSoundId = AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::GongXiHuoDe);
}

void GetRewardUI::OnDestroy() {
    // The exchange clears the stored ID while handing it over, so the same sound is not stopped
    // twice.
    AudioSys::GameMgr().StopAudioClip(std::exchange(m_loopSoundId, 0));
    GameTimerMgr::Instance().DestroyTimer(m_waitTimer);
}
void GetRewardUI::OnSortingOrderChg() { m_effectSortingLayer->ResetLayer(); }

void GetRewardUI::Init(std::shared_ptr<const net::CSBootyAwardList> awardList, bool bShowExp) {
    BootyBaseShowDataList dataList;
    // AwardItemCnt, not the size of the array, says how many entries count. The list itself must
    // not be null.
    for (std::int32_t i = 0; i < awardList->AwardItemCnt; ++i) {
        const net::CSBootyAwardItem& award = awardList->AwardItem[static_cast<std::size_t>(i)];
        if (bShowExp || award.AwardItemType != net::BOOTY_ITEM_TYPE_EXP) dataList.List.push_back(BootyHelper::GetBaseShowData(award));
    }
    Init(std::move(dataList));
}

void GetRewardUI::Init(BootyBaseShowDataList dataList) {
    constexpr std::size_t kMostInARow = 5;
    constexpr float kHeightOfMany = 450;
    constexpr std::int32_t kTextReward = 20901309;
    SetTitle(kTextReward);
    // Stable, so rewards of equal quality keep the order in which they came: qualities 2, 4, 2
    // become 4, 2, 2 with the first 2 still ahead.
    std::ranges::stable_sort(dataList.List, std::greater<>(), &BootyBaseShowData::Quality);
    const bool areFew = dataList.List.size() <= kMostInARow;
    // Five rewards set both values to 0; six keep the present width and set the height to 450.
    m_rectBg->SetSizeDelta({areFew ? 0 : m_rectBg->SizeDelta().x, areFew ? 0 : kHeightOfMany});
    m_rectRoot1->SetActive(areFew);
    m_rectRoot2->Parent()->Parent()->SetActive(!areFew);  // the list would take the touches that close the window
    // Each root has its own set of items, so those made for the row are not moved into the list.
    areFew ? Fill(m_rewardItem1, m_rectRoot1, dataList) : Fill(m_rewardItem2, m_rectRoot2, dataList);
}

void GetRewardUI::SetTitle(std::int32_t textId) { m_textTitle->SetText(TextConfigMgr::Instance().GetText(textId)); }

void GetRewardUI::Fill(Items& items, const Ref<Node>& root, const BootyBaseShowDataList& dataList) {
    // Has to run first: the loop goes over the items but indexes the data with the same number, so
    // there must not be more items than rewards.
    AdjustIconNum(items, static_cast<int>(dataList.List.size()), root, m_itemReward);
    for (std::size_t i = 0; i < items.size(); ++i) {
        const BootyBaseShowData& data = dataList.List[i];
        items[i]->InitItem(data, false);
        items[i]->EnableDefaultAni(false);
        items[i]->SetName(UICommonCfg::GetColorDesc(UICommonCfg::GetHeroBoxHeroNameColorByQuality(data.Quality), data.ItemName));
        items[i]->SetNameOutLine(UICommonCfg::ParseColor(UICommonCfg::GetHeroNameOutlineColorByQuality(data.Quality)));
        // Captures a copy of the data, because the list belongs to Init and is gone by the time
        // someone clicks.
        items[i]->SetCallBack({this, [data](RewardItemEx&) { BootyHelper::CommonClickFunc(data); }});
    }
}
