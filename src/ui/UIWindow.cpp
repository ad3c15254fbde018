/*
 * Builds a window on its node and handles its canvas order, its mask and its closing. Create takes
 * the node, needs a canvas on it, runs the hooks and only then adds the mask and fits the content.
 * Close plays the sound and leaves the ending to the window's UIManager.
 */
#include "UIWindow.h"

#include "AudioSys.h"
#include "UICommonCfg.h"
#include "UIManager.h"
#include "core/DLogger.h"
#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Image.h"

bool UIWindow::Create(Ref<Node> go) {
    if (!CreateBase(go)) return false;
    m_canvas = go->Get<Canvas>();
    if (!m_canvas) {
        DLogger::Error("{0} have not a canvas!!", ClassName());
        Destroy();
        return false;
    }
    m_canvas->SetOverrideSorting(true);
    CallCreateHooks();
    // Destroy has then set m_go to null, which both calls below would use.
    if (IsDestroyed()) return true;  // closed by its own hooks
    SetModalState(GetModalType());
    SetRectSize();
    return true;
}

std::int32_t UIWindow::SortingOrder() const { return m_canvas ? m_canvas->SortingOrder() : 0; }

void UIWindow::SetSortingOrder(std::int32_t order) {
    std::int32_t difference = order - SortingOrder();
    if (!m_canvas || difference == 0) return;
    // Moves by the difference, not to the order itself, so gaps stay: from 50 to 100, a canvas at
    // 53 goes to 103.
    for (const Ref<Canvas>& canvas : m_go->GetAllInChildren<Canvas>()) canvas->SetSortingOrder(canvas->SortingOrder() + difference);
    if (Visible()) SortingOrderChanged();
}

ModalType UIWindow::GetModalType() const {
    return IsFullScreen() || GetWindowType() == UIWindowType::WindowTop ? ModalType::TransparentType : ModalType::NormalType;
}

void UIWindow::SetModalState(ModalType type) {
    if (type == ModalType::NoneType) return;
    constexpr float kBeyond = 200;  // over the margins of notched screens too
    Ref<Node> mask = Node::Create("ModalSprite", m_go);
    mask->SetAsFirstSibling();
    // A root of 1000 by 600 gets a mask of 1200 by 800.
    mask->SetAnchors({.anchorMin = {0, 0}, .anchorMax = {1, 1}, .sizeDelta = {kBeyond, kBeyond}});
    if (type == ModalType::NormalHaveClose || type == ModalType::TransparentHaveClose) mask->Add<Button>()->OnClick().Add({this, &UIWindow::Close});
    m_imgModal = mask->Add<Image>();
    bool dark = type == ModalType::NormalType || type == ModalType::NormalHaveClose;
    // Has no effect while m_imgModal is empty, so it must follow the line that adds the image.
    ChangeModalAlpha(dark ? 0.5f : 0.01f, {0, 0, 0});
}

void UIWindow::ChangeModalAlpha(float alpha, engine::Color color) {
    if (m_imgModal) m_imgModal->SetColor({color.r, color.g, color.b, alpha});
}

void UIWindow::SetRectSize() { UICommonCfg::InitRectSize(*m_go); }

void UIWindow::Close() {
    PlayCloseAudio();
    if (Ref<UIManager> manager = UIMgr()) manager->CloseWindow(this);
}

void UIWindow::PlayCloseAudio() { AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundCommClose); }
