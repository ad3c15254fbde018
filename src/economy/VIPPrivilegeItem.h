// Something that members have.
#pragma once
#include "ui/UIWindowWidget.h"

namespace ResDef {
struct VipPrivilegeConfig;
}

class VIPPrivilegeItem : public UIWindowWidget {
public:
    // Can be called again for another privilege: picture, text and both colours are set anew.
    void UpdateUI(const ResDef::VipPrivilegeConfig& privilege);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgPrivilege;
    Ref<Label> m_textPrivilege;
};
