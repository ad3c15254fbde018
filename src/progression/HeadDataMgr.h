// The heads, photos and decorations of the player, as the server last told them.
#pragma once
#include <map>
#include <memory>
#include <vector>

#include "core/ILogicSys.h"
#include "progression/PlayerHeadItemParam.h"
#include "resources/VyxDictionary.h"

namespace net {
struct CSDecorationEntry;
struct CSDecorationTypeEntry;
struct CSGetHeadInfoRes;
struct CSNotifyDecorationData;
}  // namespace net

class HeadDataMgr : public BaseLogicSys<HeadDataMgr> {
public:
    using HeadParam = std::shared_ptr<PlayerHeadItemParam>;
    using Decoration = std::shared_ptr<const net::CSDecorationEntry>;

    // Photos in percent of their size: in albums, and in lists and small heads.
    static constexpr std::int32_t CustomIconLargeSize = 100, CustomIconSmallSize = 30;
    // Sides in pixels: what a photo of the own storage starts with; what an uploaded one may have.
    static constexpr std::int32_t CustomUploadMinSize = 128, CustomUploadMaxSize = 512;

    void OnLoginData() { LoadHeadCfg(); }
    void OnRoleLogout() override;
    void LoadHeadCfg();  // the heads drawn for the player's sex
    void UpdatePlayerHeadInfo(std::shared_ptr<const net::CSGetHeadInfoRes> info);
    void NotifyDecorationData(std::shared_ptr<const net::CSNotifyDecorationData> data);

    // ---- heads and photos
    const std::vector<HeadParam>& GetPlayerIconList() const { return m_headIconList; }
    const std::vector<HeadParam>& GetPlayerCustomIconList() const { return m_headCustomIconList; }
    HeadParam GetCurUseHeadParam() const;
    bool IsCurUseHeadIcon(const PlayerHeadItemParam& param) const;
    bool HaveCanActiveIcon() const;
    // In the order of display: the one in use, photos, owned heads, the others.
    void SortHeads(std::vector<HeadParam>& heads) const;
    // Reminds the player that photos can be heads, when it is time.
    void CheckUploadCustomIcon();

    // ---- decorations, their kinds as in `ResDef::DecorationGroupType`
    // To be shown: the owned ones first, the best of them first, the worn one before all.
    std::vector<Decoration> GetDecorationData(std::int32_t type) const;
    Decoration GetDecorationDataByIdAndType(std::int32_t type, std::uint32_t decorationId) const;
    Decoration GetDecorationDataById(std::uint32_t decorationId) const;
    bool IsCurUseDecoration(std::int32_t type, std::uint32_t decorationId) const;
    bool CheckDecoratePageRed() const;

private:
    template <class Message> void HandDecorationData(const std::shared_ptr<const Message>& data);

    VyxDictionary<std::uint64_t, HeadParam> m_DicPlayerHeadIcons, m_DicPlayerCustomHeadIcons;  // by key, and by photo
    std::vector<HeadParam> m_headIconList, m_headCustomIconList;
    std::int32_t m_headSex = 0;  // for which the heads were loaded
    std::shared_ptr<const net::CSGetHeadInfoRes> m_headInfoRes;
    std::int32_t m_customSetImgCount = 0;
    bool m_hasUpdateCustomIconCount = false;
    std::map<std::int32_t, std::vector<Decoration>> m_decorationDictionary;
    std::map<std::int32_t, std::uint32_t> m_curUseDictionary;
};
