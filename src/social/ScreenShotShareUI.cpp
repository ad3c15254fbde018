/*
 * Shows a screenshot from a file and offers three targets to share it with. Init keeps the path
 * and loads the picture for display; the buttons then pass that path, not the loaded picture, to
 * ShareDataMgr.
 */
#include "social/ScreenShotShareUI.h"

#include "core/DFileUtil.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Picture.h"
#include "social/ShareDataMgr.h"

static const RegisterWindow<ScreenShotShareUI> registered;

void ScreenShotShareUI::ScriptGenerator() {
    Bind(m_imgBg, "m_imgBg");
    BindClick("m_btnClose", &ScreenShotShareUI::Close);
    BindClick("m_goShare/m_btnShareVX", &ScreenShotShareUI::OnClickShareVXBtn);
    BindClick("m_goShare/m_btnShareQQ", &ScreenShotShareUI::OnClickShareQQBtn);
    BindClick("m_goShare/m_btnShareVXO", &ScreenShotShareUI::OnClickShareVXOBtn);
}

void ScreenShotShareUI::Init(const std::string& imagePath) {
    m_fileName = imagePath;
    auto bytes = DFileUtil::ReadFile(imagePath);
    // A file that cannot be read and bytes that give no texture both end as null here, so one test
    // below covers them.
    const auto picture = bytes ? engine::PictureTexture(std::move(*bytes)) : nullptr;
    // The whole image node is switched off without a picture, and on again should a later Init
    // succeed.
    m_imgBg->Owner().SetActive(picture != nullptr);
    if (picture) m_imgBg->SetSprite(engine::WholeSprite("screenshot", picture));
}

void ScreenShotShareUI::OnClickShareVXBtn() { ShareDataMgr::ShowShare("WechatTalk", m_fileName); }
void ScreenShotShareUI::OnClickShareQQBtn() { ShareDataMgr::ShowShare("QQ", m_fileName); }
void ScreenShotShareUI::OnClickShareVXOBtn() { ShareDataMgr::ShowShare("WechatFriends", m_fileName); }
