/*
 * Builds a function button from its configuration and decides when it shows and when it carries a
 * red point. OnCreate sets up the click, icon and name; after that CheckFuncOpen sets the
 * visibility and, for a visible button, goes on to RefreshRedPoint. Subclasses take part through
 * CanShow, HasNew and Onclick.
 */
#include "login/GameMainUIBtnBase.h"

#include "engine/Image.h"
#include "engine/Label.h"
#include "login/FuncOpenMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIEffectHelper.h"

void GameMainUIBtnBase::ScriptGenerator() {
    Bind(m_imgBg, "BG");
    Bind(m_imgIconBg, "m_imgIconBg");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_textName, "m_textName");
    Bind(m_tfEffect, "m_tfEffect");
    Bind(m_goRedPoint, "m_goRedPoint");
    Bind(m_tfRedPoint, "m_goRedPoint/m_tfRedPoint");
}

void GameMainUIBtnBase::OnCreate() { Init(); }

void GameMainUIBtnBase::Init() {
    constexpr std::uint32_t kEffectRedPoint = 1;
    BindClickEvent({this, [this](GameMainUIBtnBase&) { Onclick(); }});
    // Without a configuration the button keeps the icon and name of its layout, but still gets its
    // click and its red point.
    if (const auto config = FuncOpenCfgMgr::Instance().GetFuncOpenCfg(m_fType)) {
        DSpriteHelper::SetSprite(m_imgIcon, config->FuncIcon);
        m_imgIcon->SetNativeSize();
        m_imgIconBg->Owner().SetActive(m_showIconBg);
        m_textName->SetText(config->FuncName);
    }
    // The effect hangs below m_goRedPoint, so switching that node switches the effect with it.
    UIEffectHelper::CreateUIEffectGoById(kEffectRedPoint, m_tfRedPoint);
    m_goRedPoint->SetActive(false);
}

void GameMainUIBtnBase::CheckFuncOpen() {
    // CanShow is not asked while the function is closed, because && stops at the first false.
    Show(FuncOpenMgr::Instance().CheckFuncOpenUint(m_fType, false) && CanShow());
    if (Visible()) RefreshRedPoint();
}

void GameMainUIBtnBase::RefreshRedPoint() { m_goRedPoint->SetActive(HasNew()); }
