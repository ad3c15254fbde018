// The head of a player, wherever players appear: the picture, its frame, and whether a man or a woman.
//
//     m_head = CreateWidgetByType<PlayerHeadItem>(m_tfHead);
//     m_head->SetValue(card);
#pragma once
#include <cstdint>
#include <memory>

#include "ui/UIWindowWidget.h"

class ImageLoaderCallbackShell;
class OtherPlayerData;
class PlayerData;
struct ChatBaseData;
struct ContactsData;
struct PlayerDecorationData;
struct PlayerHeadItemParam;
namespace engine {
struct Sprite;
}
namespace net {
struct CSRoleBaseShowData;
}

class PlayerHeadItem : public UIWindowWidget {
public:
    // `imgScale`: in which size photos are loaded, in percent; 0: as for small heads.
    void SetValue(const PlayerData& data, std::int32_t imgScale = 0);
    void SetValue(const OtherPlayerData& data, std::int32_t imgScale = 0);
    void SetValue(const net::CSRoleBaseShowData& data, std::int32_t imgScale = 0);
    void SetValue(const ChatBaseData& data, std::int32_t imgScale = 0);
    void SetValue(const ContactsData& data, bool showLevel = false, std::int32_t imgScale = 0);
    void SetValue(const std::string& path, std::int32_t uploadType, std::int32_t imgScale);  // a photo
    void SetSelfValue();
    // The picture only.
    void SetHeadImg(std::shared_ptr<const PlayerHeadItemParam> param, std::int32_t imgScale = 0);
    void SetFrame(std::int32_t id);
    void SetSex(std::int32_t type);

    void BinkAction(Handler<> action) { m_clickAction = std::move(action); }
    void SetIconBtnCanClick(bool canClick) { m_isCanClick = canClick; }
    void SetIconActive(bool active);
    void ActiveSex(bool active);
    void ActiveFrame(bool active);
    void SetIconNative();
    void SetIconSize(float size);
    void SetRedPoint(bool /*show*/) {}
    // A photo that is still on its way is not shown any more.
    void Clear();
    static std::string GetUrl(const std::string& imgUrl);

protected:
    void ScriptGenerator() override;

private:
    struct Head {
        std::uint64_t key = 0;  // of the head table; 0: a photo
        std::string url;
        std::int32_t uploadType = 0, frame = 0, sex = 0;
    };
    static Head HeadOf(const PlayerDecorationData& decoration, std::int32_t sex);
    void Show(const Head& head, std::int32_t imgScale);
    void ShowPlaceholder(std::int32_t sex);
    void OnPicture(std::shared_ptr<const engine::Sprite> picture);
    void OnClickClickIconBtn();

    Handler<> m_clickAction;
    bool m_isCanClick = true;
    std::shared_ptr<ImageLoaderCallbackShell> callbackShell;
    Ref<Image> m_imgbiankuang, m_imgIcon, m_imgSex;
};
