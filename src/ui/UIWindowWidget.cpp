/*
 * Finds a widget's window by walking up its parents, and fits its canvases in above the canvas of
 * the parent.
 */
#include "UIWindowWidget.h"

#include "UIWindow.h"
#include "engine/Canvas.h"

engine::Ref<UIWindow> UIWindowWidget::OwnerWindow() const {
    for (Ref<UIWindowBase> element = Parent(); element; element = element->Parent())
        if (auto* window = dynamic_cast<UIWindow*>(element.Get())) return window;
    return nullptr;
}

void UIWindowWidget::RestChildCanvas() {
    Ref<Canvas> above = Parent()->node()->GetInParent<Canvas>();
    if (!above) return;
    // With the one above at 100, a canvas at 53 ends at 103, since 53 % 50 is 3.
    for (const Ref<Canvas>& canvas : m_go->GetAllInChildren<Canvas>())
        canvas->SetSortingOrder(above->SortingOrder() + canvas->SortingOrder() % UIWindow::kOrdersPerWindow);
}
