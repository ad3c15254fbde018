// Offers to share the picture that the player has just taken of the screen.
#pragma once
#include "ui/UIWindow.h"

class ScreenShotShareUI : public UIWindow {
public:
    // A file that is no picture leaves the window empty.
    void Init(const std::string& imagePath);

protected:
    void ScriptGenerator() override;

private:
    void OnClickShareVXBtn();
    void OnClickShareQQBtn();
    void OnClickShareVXOBtn();

    std::string m_fileName;
    Ref<Image> m_imgBg;
};
