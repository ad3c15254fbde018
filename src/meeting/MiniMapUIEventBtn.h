// Sets off an event of the map. A veil lies over it while that can't be done, and shrinks with the seconds to wait.
#pragma once
#include "resources/MapObjects.h"
#include "ui/UIWindowWidget.h"

class MiniMapUIEventBtn : public UIWindowWidget {
public:
    void Init(engine::Ref<const ResDef::EventConfig> config);
    // In every frame, by whom it stands on.
    void OnTimer() { RefreshState(); }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void RefreshState();
    void RefreshCD();
    void CheckAgain();
    void OnClickEventBtn();

    std::int32_t m_eventID = 0;
    std::int32_t m_totalCD = 0, m_cdEndTime = 0;  // seconds, and a second of the server's clock
    bool m_needReCheck = true, m_canotOperateState = false;
    Ref<Image> m_imgBtn, m_imgCD;
    Ref<Label> m_textCountDown;
};
