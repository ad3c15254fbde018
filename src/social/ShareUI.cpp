/*
 * Builds a card from the player's data, captures the screen as a picture and saves or shares it.
 * Init chooses the parts of the card by share type and closes the window when the type has no
 * config. The target buttons meet in StartShare, which runs CaptureScreenshot as a routine: it
 * hides the buttons, waits for the end of the frame, reads the screen, shows the buttons again and
 * writes the file. A null target means saving among the device's pictures; another one goes to
 * ShareDataMgr. Both ways end by asking for the reward of the type in m_shareType.
 */
#include "social/ShareUI.h"

#include "battle/HeroConfigMgr.h"
#include "core/DEngineUtil.h"
#include "core/DFileUtil.h"
#include "core/DLogger.h"
#include "core/TimeUtil.h"
#include "core/VyxPlatform.h"
#include "economy/RewardMedalItem.h"
#include "economy/VipDataMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Paths.h"
#include "events/ICommUI.h"
#include "events/IVipUI.h"
#include "login/DataCenterSys.h"
#include "platform/DVyxLib.h"
#include "progression/DivisionDataMgr.h"
#include "progression/DivisionStarItem.h"
#include "progression/MedalConfigMgr.h"
#include "progression/MedalDataMgr.h"
#include "progression/PlayerHeadItem.h"
#include "protocol/Adverts.h"
#include "resources/ItemConfigMgr.h"
#include "social/ShareDataMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/LocalizationManager.h"
#include "ui/ReleaseSpriteLoader.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

static const RegisterWindow<ShareUI> registered;

void ShareUI::ScriptGenerator() {
    Bind(m_imgBg, "m_imgBg");
    Bind(m_imgLogo, "m_imgLogo");
    Bind(m_imgSlogen, "m_imgSlogen");
    Bind(m_goShareFashion, "m_goShareFashion");
    m_playerModelWidget = CreateWidget<UIActorWidget>("m_goShareFashion/m_rectModelNode");
    Bind(m_goDisvision, "m_goDisvision");
    Bind(m_imgDivision, "m_goDisvision/m_imgDivision");
    Bind(m_textDivisionName, "m_goDisvision/m_textDivisionName");
    Bind(m_textDivisionNum, "m_goDisvision/m_textDivisionNum");
    Bind(m_tfDvisionStarNode, "m_goDisvision/m_tfDvisionStarNode");
    Bind(m_itemStar, "m_goDisvision/m_tfDvisionStarNode/m_itemStar");
    Bind(m_textStarNum, "m_goDisvision/m_textStarNum");
    Bind(m_goMedal, "m_goMedal");
    Bind(m_tfMedal, "m_goMedal/m_tfMedal");
    Bind(m_itemMedal, "m_goMedal/m_tfMedal/m_itemMedal");
    Bind(m_goPlayerBaseIno, "m_goPlayerBaseIno");
    m_headItem = CreateWidgetByType<PlayerHeadItem>("m_goPlayerBaseIno/m_tfIcon");
    Bind(m_textLv, "m_goPlayerBaseIno/m_textLv");
    Bind(m_textName, "m_goPlayerBaseIno/m_textName");
    Bind(m_textId, "m_goPlayerBaseIno/m_textId");
    Bind(m_goErweima, "m_goErweima");
    Bind(m_imgErweima, "m_goErweima/m_imgErweima");
    Bind(m_goShare, "m_goShare");
    BindClick("m_goShare/m_btnClose", &ShareUI::Close);
    BindClick("m_goShare/Targets/m_btnSaveLocal", &ShareUI::OnClickSaveLocalBtn);
    BindClick(m_btnShareVX, "m_goShare/Targets/m_btnShareVX", &ShareUI::OnClickShareVXBtn);
    BindClick(m_btnShareQQ, "m_goShare/Targets/m_btnShareQQ", &ShareUI::OnClickShareQQBtn);
    BindClick(m_btnShareVXO, "m_goShare/Targets/m_btnShareVXO", &ShareUI::OnClickShareVXOBtn);
    BindClick(m_btnShareFb, "m_goShare/Targets/m_btnShareFb", &ShareUI::OnClickShareFbBtn);
    // Stars and medals are made from these two templates, which stay hidden themselves.
    m_itemStar->SetActive(false);
    m_itemMedal->SetActive(false);
}

// The name's colour depends on the VIP state, so a change there redraws the player's data while
// the window is open.
void ShareUI::RegisterEvent() { AddUIEvent(IVipUI_Event::OnVipDataChange, {this, &ShareUI::InitPlayerData}); }
void ShareUI::OnDestroy() {
    // The routine works on this window's members and must not go on after the window is gone.
    StopRoutine(m_cortScreenShot);
    GameEvent::Get<ICommUI>()->OnShareUIClose();
}

// ---- the card

void ShareUI::Init(std::int32_t shareType, std::int32_t shareParam) {
    using Helper = UIReleaseTextureHelper;
    const net::CSShareConfigDataEntry* config = ShareDataMgr::Instance().GetShareCfg(shareType);
    if (!config) return Close();
    // Kept for CaptureScreenshot, which asks for the reward long after Init has returned.
    m_shareType = shareType;
    const bool isAbroad = LocalizationManager::Instance().IsMulitLanguage();
    // Facebook is offered abroad and the other three targets at home, never both. Saving to the
    // device is offered in either case.
    m_btnShareFb->Owner().SetActive(isAbroad);
    for (const Ref<Button>& button : {m_btnShareVX, m_btnShareQQ, m_btnShareVXO}) button->Owner().SetActive(!isAbroad);

    InitPlayerData();
    const bool isMain = shareType == net::SHARE_TYPE_GAME_MAIN, isResult = shareType == net::SHARE_TYPE_BATTLE_RESULT;
    m_imgSlogen->SetActive(isMain);
    m_goPlayerBaseIno->SetActive(!isMain && !isResult);
    m_goDisvision->SetActive(shareType == net::SHARE_TYPE_DIVISION_UP);
    // A new division shows the player's model too, beside its badge.
    m_goShareFashion->SetActive(shareType == net::SHARE_TYPE_FASHION || shareType == net::SHARE_TYPE_DIVISION_UP);
    m_goMedal->SetActive(shareType == net::SHARE_TYPE_MEDAL);
    m_imgBg->Owner().SetActive(!isResult);  // what lies below is the picture then
    switch (shareType) {
        case net::SHARE_TYPE_DIVISION_UP: ShowDivision(shareParam); break;
        case net::SHARE_TYPE_FASHION: ShowFashion(shareParam); break;
        case net::SHARE_TYPE_MEDAL: ShowMedals(); break;
        default: SetBackground("fx_bk_beijing");
    }
    // SetReleaseLogo tells whether there was a logo to set; without one the node is hidden instead
    // of showing an empty image.
    m_imgLogo->Owner().SetActive(Helper::SetReleaseLogo(m_imgLogo, Helper::LOGO_SHARE_TEXTURE_NAME, true));
    // The config is asked first, so the code's texture is not even set when the type does not want
    // it.
    m_goErweima->SetActive(config->IsShowQRCode == 1 && Helper::SetReleaseLogo(m_imgErweima, Helper::QR_SHARE_TEXTURE_NAME));
}

void ShareUI::SetBackground(std::string_view sprite) {
    // An empty name leaves the present sprite in place, so callers can pass on a lookup that found
    // nothing.
    if (!sprite.empty()) DSpriteHelper::SetSprite(m_imgBg, sprite);
}

// Runs from Init and again on a VIP change, so it sets just what depends on the player and nothing
// of the share type.
void ShareUI::InitPlayerData() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    m_headItem->SetSelfValue();
    m_textName->SetText(player->roleName);
    UICommonCfg::SetVipNameColor(m_textName, false, VipDataMgr::Instance().HaveActiveVip(), true);
    m_textLv->SetText(std::to_string(player->Level()));
    m_textId->SetText("ID:" + std::to_string(player->roleid));
}

void ShareUI::ShowDivision(std::int32_t division) {
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    SetBackground(divisions.GetDivisionShareBg(division));
    if (const std::string badge = divisions.GetDivisionIconByID(division); !badge.empty()) DSpriteHelper::SetSprite(m_imgDivision, badge);
    m_textDivisionNum->SetText(divisions.GetDivisonSubStageByID(division));
    m_textDivisionName->SetText(divisions.GetDivisionName(division));
    const std::int32_t total = divisions.GetDivisionTotalStar(division);
    const bool isBest = divisions.CheckDivisionIsBest(division);
    m_textStarNum->Owner().SetActive(isBest);
    m_textStarNum->SetText("×" + std::to_string(total));
    // Below the best division there is one icon per star, so a total of 3 gives three. In the best
    // one a single icon stands beside the number, as in "×27", and the row does not grow with the
    // total.
    AdjustIconNum(m_divStarItems, isBest ? 1 : total, m_tfDvisionStarNode, m_itemStar);
    for (const Ref<DivisionStarItem>& star : m_divStarItems) star->SetStarImage(true);
    constexpr float kBesideTheBadge = 290;
    // Makes room for the badge. The shift is added to the present position, so it fits one call
    // per window; a second would move the model by another 290.
    m_goShareFashion->SetAnchoredPosition(m_goShareFashion->AnchoredPosition() + engine::Vec2{kBesideTheBadge, 0});
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // The model wears what the player wears now, since the parameter of this share type is a
    // division and names no fashion.
    ShowModel(static_cast<std::int32_t>(player->FashionData().GetCurWearFashionId()));
}

void ShareUI::ShowFashion(std::int32_t heroId) {
    SetBackground("fx_bg_shizhuang");
    ShowModel(heroId);
}

void ShareUI::ShowModel(std::int32_t heroId) {
    constexpr float kScale = 500, kPlainScale = 250;
    // A hero with a config is shown in its default colour and the player's sex; without a config
    // the player's own model stands in.
    if (const auto hero = HeroConfigMgr::Instance().GetHeroConfig(heroId))
        m_playerModelWidget->UpdatePlayerModel(heroId, DataCenterSys::Instance().CurPlayerData()->Sex, hero->DefaultColorID);
    else m_playerModelWidget->UpdateMainPlayerModel();
    const auto fashion = ItemConfigMgr::Instance().GetFashionConfig(heroId);
    // The table's scale is relative: a ModelScale of 1.2 gives 1.2 * 500 = 600. A hero without a
    // fashion entry gets 250.
    m_playerModelWidget->ChangeScale(fashion ? fashion->ModelScale * kScale : kPlainScale);
    m_playerModelWidget->ChangeLocalPos(0, 0, 0);
    m_playerModelWidget->ChangeLocalPetPos(-95, 0, -150);  // the lantern hangs on the other side
}

// Those that are new.
void ShareUI::ShowMedals() {
    const auto medals = MedalDataMgr::Instance().AddMedalDatas();
    // With no data, IsAll set or an empty list, no medals are laid out and the background stays as
    // it is. The later access to the first medal relies on this test.
    if (!medals || medals->IsAll == 1 || medals->UsedMedalList().empty()) return;
    MedalConfigMgr& configs = MedalConfigMgr::Instance();
    AdjustIconNum(m_rewardMedalItems, static_cast<int>(medals->UsedMedalList().size()), m_tfMedal, m_itemMedal);
    for (std::size_t i = 0; i < m_rewardMedalItems.size(); ++i) {
        const auto config = configs.GetMedalBaseCfgByID(medals->MedalList[i].MedalID);
        // A medal without a config is hidden but keeps its row, so rows and medals go on sharing
        // one index.
        m_rewardMedalItems[i]->Show(static_cast<bool>(config));
        m_rewardMedalItems[i]->SetMedalDisplay(config);
    }
    const auto first = configs.GetMedalBaseCfgByID(medals->MedalList[0].MedalID);
    // The first medal decides the background for the whole card; without a config for it, 0 is
    // looked up instead.
    SetBackground(configs.GetRomdomShareByMedal(first ? first->ShareBgId : 0));
}

// ---- the picture

void ShareUI::OnClickSaveLocalBtn() { StartShare(nullptr); }
// These names are passed unchanged to the share service through ShowShare. The save button passes
// null instead, which keeps the picture on the device.
void ShareUI::OnClickShareVXBtn() { StartShare("WechatTalk"); }
void ShareUI::OnClickShareQQBtn() { StartShare("QQ"); }
void ShareUI::OnClickShareVXOBtn() { StartShare("WechatFriends"); }
void ShareUI::OnClickShareFbBtn() { StartShare("FB"); }

void ShareUI::StartShare(const char* target) {
    // During a capture the buttons are hidden, and just the running routine brings them back.
    // Stopping it at that point would leave them hidden, so a new request is ignored.
    if (m_isShooting) return;
    // Once the picture is taken, an older routine may still be waiting to show its tip; the new
    // one replaces it.
    StopRoutine(m_cortScreenShot);
    // The target can be captured as a bare pointer, because the callers pass string literals or
    // null.
    m_cortScreenShot = StartRoutine("IECaptureScreenshot", [this, target] { return CaptureScreenshot(target); });
}

// The steps up to the reset of m_isShooting must stay together: flag set, buttons hidden, frame
// awaited, screen read, buttons shown.
engine::Routine ShareUI::CaptureScreenshot(const char* target) {
    constexpr std::int32_t kTextSaved = 20360003;
    const std::string folder = engine::Paths::Persistent(), file = "share.png";
    m_isShooting = true;
    m_goShare->SetActive(false);  // the buttons are no part of the picture
    // Hiding the buttons takes effect with the next drawing, so the screen is read after that
    // frame is complete.
    co_await engine::EndOfFrame();
    const int width = UISys::ScreenWidth, height = UISys::ScreenHeight;
    // Four bytes for each pixel: a screen of 1280 by 720 needs 3,686,400 bytes.
    engine::Texture screenShot({width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width * height * 4))});
    const std::string png = DEngineUtil::GetCaptureScreenBytes(screenShot, width, height);
    // Both are restored before anything is written, so a failure in saving cannot leave the window
    // without buttons.
    m_isShooting = false;
    m_goShare->SetActive(true);

    // The file share.png is written in both cases, and the copy among the pictures just when there
    // is no target. If either fails, nothing is shared and no reward is asked for.
    if (!DFileUtil::WriteToFile(folder, file, png) || (!target && !SaveTextureToPhoto(png))) {
        DLogger::Error("the shared picture could not be saved");
        co_return;
    }
    // The service gets the full path of the file written above, so this must follow the writing.
    if (target) ShareDataMgr::ShowShare(target, folder + "/" + file);
    // Asked for without waiting to hear from the share service. ReqShare itself drops the request
    // when today's reward was already given.
    ShareDataMgr::Instance().ReqShare(m_shareType);
    co_await engine::EndOfFrame();
    if (!target) UISys::Mgr().ShowTipMsg(kTextSaved);
}

bool ShareUI::SaveTextureToPhoto(const std::string& png) {
    std::string folder = engine::Paths::Persistent();
    // On Android the path is cut before its "Android" part to reach the shared storage:
    // "/storage/emulated/0/Android/data/x/files" becomes "/storage/emulated/0//DCIM/", where the
    // doubled slash does no harm. A path without that part is kept whole and gets "/DCIM/" added.
    // Other platforms use the persistent folder itself.
    folder = VyxPlatform::IsAndroidPlatform() ? folder.substr(0, folder.find("Android")) + "/DCIM/" : folder + "/";
    // The server's time in seconds sets the pictures apart, so an earlier one is not replaced; two
    // saved within the same second would share a name.
    const std::string name = DVyxLib::GetPackageName() + std::to_string(TimeUtil::GetServerSeconds()) + ".png";
    if (!DFileUtil::CreateDir(folder) || !DFileUtil::WriteToFile(folder, name, png)) return false;
    // Announces the picture to the device under the same path, and so comes after the writing has
    // succeeded.
    DVyxLib::AddMedia(folder + name, "image/png");
    return true;
}
