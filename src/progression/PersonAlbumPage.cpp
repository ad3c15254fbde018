/*
 * Shows a player's uploaded photos as a row of small heads with the chosen one enlarged. OnCreate
 * asks for the head data, and both the UpdateHeadInfo event and a showing of the page rebuild the
 * row through InitList. InitList then raises SelectHeadItem for the first photo, which returns to
 * this page as an event and starts loading the large picture. Uploading and deleting are offered
 * for one's own photos and outside a battle.
 */
#include "PersonAlbumPage.h"

#include "HeadDataMgr.h"
#include "HeadNetMgr.h"
#include "HeadSettingItem.h"
#include "PhotoUpload.h"
#include "PlayerHeadItem.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "events/IHeadSettingUI.h"
#include "login/FuncOpenMgr.h"
#include "platform/DGallery.h"
#include "platform/DVyxLib.h"
#include "resources/ImageLoaderMgr.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/RTIParam.h"
#include "ui/UISys.h"

void PersonAlbumPage::ScriptGenerator() {
    Bind(m_tfIconNode, "m_tfIconNode");
    Bind(m_imgCurSelect, "m_tfIconNode/m_imgCurSelect");
    Bind(m_textNum, "m_tfIconNode/m_textNum");
    BindClick(m_btnDelete, "m_tfIconNode/m_btnDelete", &PersonAlbumPage::OnClickDeleteBtn);
    Bind(m_tfNoIconNode, "m_tfNoIconNode");
    Bind(m_textMyIcon, "m_textMyIcon");
    Bind(m_textTAIcon, "m_textTAIcon");
    Bind(m_tfContent, "m_tfContent");
    Bind(m_itemHead, "m_tfContent/m_itemHead");
    BindClick(m_btnUpload, "m_tfContent/m_btnUpload", &PersonAlbumPage::OnClickUploadBtn);
    Bind(m_rectImgTip, "m_rectImgTip");
    Bind(m_textMaxIconNum, "m_rectImgTip/m_textMaxIconNum");
    // The template for the row stays hidden; InitList passes it to AdjustIconNum.
    m_itemHead->SetActive(false);
}

void PersonAlbumPage::RegisterEvent() {
    AddUIEvent(IHeadSettingUI_Event::UpdateHeadInfo, {this, &PersonAlbumPage::InitList});
    AddUIEvent(IHeadSettingUI_Event::SelectHeadItem, {this, &PersonAlbumPage::SelectHeadItem});
}

void PersonAlbumPage::OnCreate() {
    constexpr std::int32_t kTextMost = 20490016;
    m_textMaxIconNum->SetText(TextConfigMgr::Instance().GetText(kTextMost, kMostPhotos));
    HeadNetMgr::Instance().SendHeadInfoReq();
}

// InitList chooses no photo while the page is hidden, so the row is built again when it is shown.
void PersonAlbumPage::OnPageShowed(std::int32_t, std::int32_t) { InitList(); }

void PersonAlbumPage::InitList() {
    const HeadDataMgr& data = HeadDataMgr::Instance();
    const auto other = OtherPlayer();
    // A copy, so sorting it leaves the stored list in its own order.
    std::vector<HeadDataMgr::HeadParam> photos = other ? other->GetPlayerCustomIconList() : data.GetPlayerCustomIconList();
    data.SortHeads(photos);
    m_tfIconNode->SetActive(!photos.empty());
    m_tfNoIconNode->SetActive(photos.empty());
    AdjustIconNum(m_headSettingItems, static_cast<int>(photos.size()), m_tfContent, m_itemHead);
    for (std::size_t i = 0; i < photos.size(); ++i) {
        m_headSettingItems[i]->SetValue(photos[i], static_cast<std::int32_t>(i));
        m_headSettingItems[i]->ActiveHeadFrameIcon(false);
    }
    // Raised as an event rather than called, so other listeners learn of the choice too; this page
    // hears it through RegisterEvent.
    if (!photos.empty() && Visible()) GameEvent::Get<IHeadSettingUI>()->SelectHeadItem(photos.front(), 0);
    SetUpload();
    SetBtnState();
}

// The limit is checked against one's own photos: with four the button is shown, with five it is
// gone.
void PersonAlbumPage::SetUpload() {
    m_btnUpload->Owner().SetActive(HeadDataMgr::Instance().GetPlayerCustomIconList().size() < kMostPhotos &&
                                   FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_CUSTOM_HEAD, false) && !OtherPlayer() &&
                                   !BattleContext::CurBattle());
    // The button shares its parent with the heads, so it is moved behind any that AdjustIconNum
    // has just added.
    m_btnUpload->Owner().SetAsLastSibling();
}

void PersonAlbumPage::SetBtnState() {
    const bool isSelf = !OtherPlayer();
    m_btnDelete->Owner().SetActive(isSelf && !BattleContext::CurBattle());
    m_rectImgTip->SetActive(isSelf);
    m_textMyIcon->Owner().SetActive(isSelf);
    m_textTAIcon->Owner().SetActive(!isSelf);
}

void PersonAlbumPage::SelectHeadItem(std::shared_ptr<PlayerHeadItemParam> param, std::int32_t index) {
    // A head without a photo entry can't be enlarged, so the earlier choice stays.
    if (!param || !param->m_photoEntry) return;
    m_curHeadIconParam = param;
    // The index counts from zero: the first of three photos reads "1/3".
    m_textNum->SetText(engine::Format("{0}/{1}", index + 1, m_headSettingItems.size()));
    // Lets go of the earlier load, so that a slow picture can't replace the one chosen after it.
    if (callbackShell) callbackShell->Dispose();
    callbackShell = ImageLoaderMgr::Instance().AddImagePath(
        {PlayerHeadItem::GetUrl(param->m_photoEntry->URL), HeadDataMgr::CustomIconLargeSize, param->m_photoEntry->UploadType},
        {this, &PersonAlbumPage::OnPicture});
}
void PersonAlbumPage::OnPicture(engine::SpriteRef picture) { m_imgCurSelect->SetSprite(std::move(picture)); }

// ---- changes

void PersonAlbumPage::OnClickUploadBtn() {
    constexpr std::int32_t kTextNoGallery = 20080019;
    // Checked again here, since the button's visibility dates from the last InitList.
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_CUSTOM_HEAD, true)) return;
    if (VyxPlatform::IsPcOrEditorPlatform()) return GameEvent::Get<IHeadSettingUI>()->ShowPlayerChooseLocalPhotoUI();
    if (!DVyxLib::HaveGallery()) return UISys::Mgr().ShowTipMsg(kTextNoGallery);
    DGallery::RequestPermission();
    // The gallery opens only if the permission is held at this moment; otherwise the click ends
    // here.
    if (DGallery::CheckPermission() == GalleryPermission::Granted)
        DGallery::GetImageFromGallery({this, &PersonAlbumPage::LoadImageCallBack}, "", "image/*", HeadDataMgr::CustomUploadMaxSize);
}
void PersonAlbumPage::LoadImageCallBack(std::string path) { PhotoUpload::Instance().Send(path); }

void PersonAlbumPage::OnClickDeleteBtn() {
    constexpr std::int32_t kTextAsk = 20080022;
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    param->m_content = TextConfigMgr::Instance().GetText(kTextAsk);
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Center);
    param->m_arrBtnIcon = {"sy_button_blue", "sy_button_orange", ""};
    // Slot 1 belongs to the second, orange button. The id is taken when the question opens, so
    // choosing another photo meanwhile doesn't change what is deleted.
    param->m_arrBtnAction[1] = {this, [id = m_curHeadIconParam->m_id] { HeadNetMgr::Instance().SendDeletePhotoReq(id); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}
