// A medal in a list of rewards.
#pragma once
#include "resources/Progress.h"
#include "ui/UIWindowWidget.h"

class RewardMedalItem : public UIWindowWidget {
public:
    // None changes nothing.
    void SetMedalDisplay(Ref<const ResDef::MedalBaseConfig> cfg);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgMedal;
    Ref<Label> m_textMedal;
};
