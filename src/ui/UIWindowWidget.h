// A part of a window: an entry, a tab, a page.
#pragma once
#include "UIWindowBase.h"

class UIWindow;

class UIWindowWidget : public UIWindowBase {
public:
    // The window it stands in.
    Ref<UIWindow> OwnerWindow() const;

private:
    friend class UIWindowBase;
    // Its canvases keep their places above that of the parent, less than 50 higher.
    void RestChildCanvas();
};
