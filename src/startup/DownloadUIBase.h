// What the scenes share that download a part of the content: a title, a bar, a line of text and one button.
#pragma once
#include "ReleaseConfirmBehaviour.h"
#include "engine/Routine.h"
#include "engine/Slider.h"

class DownloadUIBase : public engine::Component {
public:
    static std::string GetDataSizeDisp(std::int64_t bytes);

    static void Fields(auto field) {
        field("m_title", &DownloadUIBase::m_title);
        field("m_process", &DownloadUIBase::m_process);
        field("m_confirmUI", &DownloadUIBase::m_confirmUI);
        field("m_btn", &DownloadUIBase::m_btn);
        field("m_btnText", &DownloadUIBase::m_btnText);
    }

protected:
    void Wake() override;
    void Start() override;
    virtual engine::Routine CortShowDownloadStatus() = 0;
    // Shows how the download stands, from now on. What the last look showed is over.
    void StartShowStatus();

    void ShowCtrlBtn(std::int32_t textId, engine::Handler<> action);
    // An empty text hides the line.
    void ShowText(const std::string& text, engine::Handler<> confirmAction = {});
    // The part that is done, 0 without a total.
    float ShowProgress(std::int64_t done, std::int64_t total);

    engine::Ref<engine::Label> m_title;

private:
    engine::Ref<engine::Slider> m_process;
    engine::Ref<ReleaseConfirmBehaviour> m_confirmUI;
    engine::Ref<engine::Button> m_btn;
    engine::Ref<engine::Label> m_btnText;
    engine::RoutineHandle m_status;
};
