// What a decoration looks like: a frame for heads, a chat bubble, or an icon that moves while its owner talks. It also
// shows the picture of an outfit, or any other.
//
//     m_decorateShowItem = CreateWidgetByType<DecorateShowItem>(&m_imgIcon->Owner());
//     m_decorateShowItem->SetValue(entry);
#pragma once
#include <memory>

#include "resources/Items.h"
#include "ui/UIWindowWidget.h"

class MicItem;
namespace engine {
class Animator;
}
namespace net {
struct CSDecorationEntry;
}

class DecorateShowItem : public UIWindowWidget {
public:
    using Entry = std::shared_ptr<const net::CSDecorationEntry>;
    using Config = Ref<const ResDef::DecorationConfig>;

    // Large, with its words and its movement. The shop's stands still.
    void SetValue(const Entry& entry);
    void SetShowShopValue(const Config& config);
    // Small, as in lists.
    void SetBagValue(const Entry& entry);
    void SetShopItemValue(const Config& config) { ShowSmall(config); }

    void SetItemIconValue(std::string_view sprite);
    void ShowHeroImg(std::string_view sprite);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    static Config ConfigOf(const Entry& entry);
    void ShowLarge(const Config& config);
    void ShowSmall(const Config& config);
    void ShowOnly(const Ref<Node>& part);  // none: neither frame nor bubble nor microphone
    void ShowHeadFrame(std::string_view sprite, float size);
    void ShowMic(const std::vector<std::string>& sprites, float frameTime, float scale);

    Ref<Image> m_imgHeadFrame, m_imgChatFrame, m_imgHero;
    Ref<Label> m_textShow;
    Ref<Node> m_tfMac;
    Ref<engine::Animator> m_animator;
    Ref<MicItem> m_micItem;
};
