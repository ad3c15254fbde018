/*
 * Draws a player's head from several kinds of player data. The SetValue overloads reduce their
 * source to a Head, and Show decides between an icon of the head table, a photo to be loaded and a
 * placeholder, then sets frame and sex. Photos may arrive later through OnPicture, so
 * callbackShell holds the one request still wanted. Whatever puts a new picture in place calls
 * Clear first, or an older photo could arrive afterwards and cover it.
 */
#include "progression/PlayerHeadItem.h"

#include "core/DLogger.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "login/DataCenterSys.h"
#include "login/OtherPlayerData.h"
#include "progression/HeadConfigMgr.h"
#include "progression/HeadDataMgr.h"
#include "progression/PlayerHeadItemParam.h"
#include "protocol/Account.h"
#include "resources/ImageLoaderMgr.h"
#include "social/ChatData.h"
#include "social/ContactsData.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

namespace {

// The head used as placeholder, and the frame for players who have chosen none.
constexpr std::int32_t kFirstHead = 1001, kPlainFrame = 2000;
// Head in the upper 32 bits, sex in the lower: head 1001 with sex 1 gives 1001 * 4294967296 + 1 =
// 4299262263297. The inner casts to 32 bits keep a negative sex from spreading its sign over the
// head's half.
constexpr std::uint64_t HeadKey(std::int32_t head, std::int32_t sex) {
    return static_cast<std::uint64_t>(static_cast<std::uint32_t>(head)) << 32 | static_cast<std::uint32_t>(sex);
}

}  // namespace

void PlayerHeadItem::ScriptGenerator() {
    Bind(m_imgbiankuang, "m_imgbiankuang");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_imgSex, "m_imgSex");
    BindClick("m_btnClickIcon", &PlayerHeadItem::OnClickClickIconBtn);
}

PlayerHeadItem::Head PlayerHeadItem::HeadOf(const PlayerDecorationData& decoration, std::int32_t sex) {
    const PlayerHeadInfo& head = decoration.PlayerHead;
    // Key 0 sends Show to the photo; otherwise HeadID already is the full key and is not put
    // through HeadKey.
    return {head.IsCustom ? 0 : head.HeadID, head.IconUrl, head.UploadType, decoration.HeadFrame, sex};
}

void PlayerHeadItem::SetValue(const PlayerData& data, std::int32_t imgScale) { Show(HeadOf(data.DecorationData(), data.Sex), imgScale); }
void PlayerHeadItem::SetValue(const OtherPlayerData& data, std::int32_t imgScale) { Show(HeadOf(data.DecorationData(), data.SexType), imgScale); }
// The flag for the level has no effect here.
void PlayerHeadItem::SetValue(const ContactsData& data, bool, std::int32_t imgScale) { SetValue(data.baseData, imgScale); }
void PlayerHeadItem::SetValue(const ChatBaseData& data, std::int32_t imgScale) {
    Show({data.IsCustom ? 0 : data.HeadID, data.IconUrl, data.UploadType, data.HeadFrameiD, data.sexType}, imgScale);
}
void PlayerHeadItem::SetValue(const net::CSRoleBaseShowData& data, std::int32_t imgScale) {
    // Only logs that the table has no placeholder for this player; Show still runs and sets frame
    // and sex.
    if (data.Head == 0 && data.HeadURL.empty() && !HeadConfigMgr::Instance().GetHeadCfg(HeadKey(kFirstHead, data.Sex)))
        DLogger::Error("GetHeadCfg failed, HeadId:{0}, sex:{1}", kFirstHead, data.Sex);
    // The key is built with HeadSex, the sex that belongs to the picture, while the sex icon and
    // the placeholder go by the player's own Sex.
    Show({data.Head ? HeadKey(data.Head, data.HeadSex) : 0, data.HeadURL, data.PhotoUploadType, data.HeadFrame, data.Sex}, imgScale);
}
void PlayerHeadItem::SetSelfValue() {
    // Without a current player the item stays as it is.
    if (const auto player = DataCenterSys::Instance().CurPlayerData()) SetValue(*player);
}

void PlayerHeadItem::Show(const Head& head, std::int32_t imgScale) {
    Clear();
    // A key of 0 skips the table, so no config can mean either a photo or a head the table does
    // not know; the branches below tell them apart by the key.
    const auto config = head.key ? HeadConfigMgr::Instance().GetHeadCfg(head.key) : nullptr;
    // A known head takes its icon. An unknown one, or no head and no address, gets the
    // placeholder. Key 0 with an address loads the photo, in the size for small heads if
    // `imgScale` is 0.
    if (config) DSpriteHelper::SetSprite(m_imgIcon, config->Icon);
    else if (head.key || head.url.empty()) ShowPlaceholder(head.sex);
    else SetValue(GetUrl(head.url), head.uploadType, imgScale ? imgScale : HeadDataMgr::CustomIconSmallSize);
    SetFrame(head.frame);
    SetSex(head.sex);
}

void PlayerHeadItem::ShowPlaceholder(std::int32_t sex) {
    // If the table lacks this head too, the former picture remains.
    if (const auto first = HeadConfigMgr::Instance().GetHeadCfg(HeadKey(kFirstHead, sex))) DSpriteHelper::SetSprite(m_imgIcon, first->Icon);
}

void PlayerHeadItem::SetValue(const std::string& path, std::int32_t uploadType, std::int32_t imgScale) {
    // Ends the request before this one. Coming from Show there is none left, and the call does
    // nothing.
    Clear();
    callbackShell = ImageLoaderMgr::Instance().AddImagePath({path, imgScale, uploadType}, {this, &PlayerHeadItem::OnPicture});
    // A picture from the memory has arrived by now.
    if (callbackShell)
        callbackShell->condition = [self = Ref<PlayerHeadItem>(this)](const ImageLoaderCallbackShell& shell) {
            // Lets the picture through only if the item still exists and this request is still its
            // latest. A row that showed one player and now shows another thereby refuses the first
            // one's late photo.
            return self && self->callbackShell.get() == &shell;
        };
}

void PlayerHeadItem::OnPicture(engine::SpriteRef picture) { m_imgIcon->SetSprite(std::move(picture)); }

// Leaves frame and sex alone. With no param, no photo entry or an unknown key, the present picture
// stays.
void PlayerHeadItem::SetHeadImg(std::shared_ptr<const PlayerHeadItemParam> param, std::int32_t imgScale) {
    if (!param) return;
    if (param->m_isCustom) {
        if (param->m_photoEntry) SetValue(param->m_photoEntry->URL, param->m_photoEntry->UploadType, imgScale ? imgScale : HeadDataMgr::CustomIconSmallSize);
    } else if (const auto config = HeadConfigMgr::Instance().GetHeadCfg(param->m_id)) {
        // Inside the branch, so that a photo on its way is given up only when a table icon
        // replaces it.
        Clear();
        DSpriteHelper::SetSprite(m_imgIcon, config->Icon);
    }
}

void PlayerHeadItem::SetFrame(std::int32_t id) {
    // Id 0 means no frame chosen and becomes 2000, the plain one.
    const auto frame = HeadConfigMgr::Instance().GetDecorationConfigById(id ? id : kPlainFrame);
    DSpriteHelper::SetSprite(m_imgbiankuang, frame ? frame->Icon : "");
}
void PlayerHeadItem::SetSex(std::int32_t type) { DSpriteHelper::SetSprite(m_imgSex, UICommonCfg::GetSexIcon(type)); }

void PlayerHeadItem::SetIconActive(bool active) { m_imgIcon->Owner().SetActive(active); }
void PlayerHeadItem::ActiveSex(bool active) {
    // Does nothing where the item has no such image; ActiveFrame does likewise.
    if (m_imgSex) m_imgSex->Owner().SetActive(active);
}
void PlayerHeadItem::ActiveFrame(bool active) {
    if (m_imgbiankuang) m_imgbiankuang->Owner().SetActive(active);
}
void PlayerHeadItem::SetIconNative() {
    m_imgIcon->SetNativeSize();
    m_imgbiankuang->SetNativeSize();
}
void PlayerHeadItem::SetIconSize(float size) {
    // Width and height get the same value, so the picture becomes square whatever its own
    // proportions.
    m_imgIcon->Owner().SetWidth(size);
    m_imgIcon->Owner().SetHeight(size);
}

void PlayerHeadItem::Clear() {
    // The member is emptied before Dispose, so the request is no longer the current one by then,
    // and a second Clear finds nothing to do.
    if (const auto shell = std::exchange(callbackShell, nullptr)) shell->Dispose();
}
std::string PlayerHeadItem::GetUrl(const std::string& imgUrl) {
    // Keeps the last slash: "photos/12/ab.png" becomes "/ab.png". An address without a slash is
    // returned whole.
    const std::size_t slash = imgUrl.rfind('/');
    return slash == std::string::npos ? imgUrl : imgUrl.substr(slash);
}

void PlayerHeadItem::OnClickClickIconBtn() {
    // Blocking clicks leaves the action in place, so allowing them again needs no new BinkAction.
    if (m_isCanClick) m_clickAction();
}
