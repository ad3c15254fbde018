// What the player wants to tell the game's makers.
#pragma once
#include "progression/SettingSubUI.h"

class FeedBackUI : public SettingSubUI {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void OnClickConfirmBtn();
    void OnClickFpsBtn();

    Ref<InputField> m_inputContent;
    std::int32_t m_seqClickFpsCount = 0;
    float m_lastSeqClickFpsTime = 0;
};
