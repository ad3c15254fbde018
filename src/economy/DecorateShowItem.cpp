/*
 * Shows one decoration or picture at a time in a widget that can be reused for another. The public
 * methods first decide whether the animator runs, then go to ShowLarge or ShowSmall, which choose
 * the part by DecorationType. ShowOnly switches between head frame, bubble and microphone but does
 * not know m_imgHero, so each path has to switch that image itself.
 */
#include "economy/DecorateShowItem.h"

#include "engine/Animator.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "match/MicFrames.h"
#include "meeting/MicItem.h"
#include "progression/HeadConfigMgr.h"
#include "protocol/Heads.h"
#include "ui/UICommonCfg.h"

using namespace ResDef;

void DecorateShowItem::ScriptGenerator() {
    Bind(m_imgHeadFrame, "m_imgHeadFrame");
    Bind(m_imgChatFrame, "m_imgChatFrame");
    Bind(m_textShow, "m_imgChatFrame/m_textShow");
    Bind(m_tfMac, "m_tfMac");
    Bind(m_imgHero, "m_imgHero");
}

void DecorateShowItem::BindMemberProperty() {
    m_animator = m_go->Get<engine::Animator>();
    // Off until one of the setters turns it on.
    m_animator->SetEnabled(false);
    m_micItem = CreateWidget<MicItem>("m_tfMac/mic");
    m_micItem->m_isUseImgSize = false;
    m_imgHero->Owner().SetActive(false);
}

DecorateShowItem::Config DecorateShowItem::ConfigOf(const Entry& entry) {
    // A null entry gives a null config, which ShowLarge and ShowSmall ignore.
    return entry ? HeadConfigMgr::Instance().GetDecorationConfigById(static_cast<std::int32_t>(entry->DecorationID)) : nullptr;
}

void DecorateShowItem::SetValue(const Entry& entry) {
    m_animator->SetEnabled(true);
    ShowLarge(ConfigOf(entry));
}
void DecorateShowItem::SetShowShopValue(const Config& config) {
    m_animator->SetEnabled(false);
    ShowLarge(config);
}
void DecorateShowItem::SetBagValue(const Entry& entry) {
    m_animator->SetEnabled(false);
    ShowSmall(ConfigOf(entry));
}

void DecorateShowItem::SetItemIconValue(std::string_view sprite) {
    m_animator->SetEnabled(true);
    m_imgHero->Owner().SetActive(false);
    ShowHeadFrame(sprite, 200);
}
void DecorateShowItem::ShowHeroImg(std::string_view sprite) {
    m_animator->SetEnabled(false);
    // Null matches none of the three parts, so all of them are hidden before the hero image comes
    // on.
    ShowOnly(nullptr);
    m_imgHero->Owner().SetActive(true);
    UICommonCfg::SetSprite(m_imgHero, sprite);
}

void DecorateShowItem::ShowLarge(const Config& config) {
    // Without a config the previous picture stays, although the caller has already set the
    // animator. A type not handled below hides only the hero image.
    if (!config) return;
    m_imgHero->Owner().SetActive(false);
    if (config->DecorationType == DECORATION_TYPE_HEADFRAME) {
        ShowHeadFrame(config->Icon, 135);
    } else if (config->DecorationType == DECORATION_TYPE_CHATFRAM) {
        ShowOnly(&m_imgChatFrame->Owner());
        UICommonCfg::SetSprite(m_imgChatFrame, config->Icon);
        // For bubbles the table must fill two parameters: the sample words first, then their
        // colour.
        m_textShow->SetText(config->FuncParam[0]);
        m_textShow->SetColor(UICommonCfg::ParseColor(config->FuncParam[1]));
    } else if (config->DecorationType == DECORATION_TYPE_MICICON) {
        const MicFrames frames = MicFrames::Of(config->DecorationID);
        ShowMic(frames.sprites, frames.frameTime, 1);
    }
}

void DecorateShowItem::ShowSmall(const Config& config) {
    if (!config) return;
    m_imgHero->Owner().SetActive(false);
    if (config->DecorationType == DECORATION_TYPE_HEADFRAME) {
        ShowHeadFrame(config->Icon, 100);
    } else if (config->DecorationType == DECORATION_TYPE_CHATFRAM) {
        ShowOnly(&m_imgChatFrame->Owner());
        UICommonCfg::SetSprite(m_imgChatFrame, config->Icon);
        // Blanks replace the words that an earlier ShowLarge may have left in the same widget.
        m_textShow->SetText("       ");
    } else if (config->DecorationType == DECORATION_TYPE_MICICON) {
        // One still picture at half size, where ShowLarge passes the whole frame sequence with its
        // timing at full size.
        ShowMic({config->Icon}, 0, 0.5f);
    }
}

void DecorateShowItem::ShowOnly(const Ref<Node>& part) {
    // Compares nodes, so the part passed in must be one of these three; the same pass hides the
    // others and shows it.
    for (const Ref<Node>& each : {Ref<Node>(&m_imgHeadFrame->Owner()), Ref<Node>(&m_imgChatFrame->Owner()), m_tfMac}) each->SetActive(each == part);
}
void DecorateShowItem::ShowHeadFrame(std::string_view sprite, float size) {
    ShowOnly(&m_imgHeadFrame->Owner());
    // Sets the size on every call, because the callers differ: 200 for plain icons, 135 large and
    // 100 small.
    m_imgHeadFrame->Owner().SetSizeDelta({size, size});
    UICommonCfg::SetSprite(m_imgHeadFrame, sprite);
}
void DecorateShowItem::ShowMic(const std::vector<std::string>& sprites, float frameTime, float scale) {
    ShowOnly(m_tfMac);
    m_micItem->Init(sprites, frameTime, true);
    m_micItem->state = true;
    m_micItem->SetScale(scale);
}
