// Gold for watching adverts, and how many are left today.
#pragma once
#include "ui/UIWindow.h"

class AdAddGoldUI : public UIWindow {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { Refresh(); }

private:
    void Refresh();
    void OnWatched(std::int32_t adType);
    void OnClickWatchAd();

    bool m_canWatchAd = false;
    Ref<Label> m_textRemainNum;
    Ref<Node> m_tfVipFreeAd;
    Ref<Button> m_btnWatchAd;
};
