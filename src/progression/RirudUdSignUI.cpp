#include "RirudUdSignUI.h"

#include "SettingNetMgr.h"
#include "core/DStringUtil.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "resources/ParamConfigMgr.h"

static const RegisterWindow<RirudUdSignUI> registered;

void RirudUdSignUI::ScriptGenerator() {
    BindClick(m_btnClose, "m_rectBg/m_btnClose", &RirudUdSignUI::Close);
    BindClick(m_btnOk, "m_rectBg/m_btnOk", &RirudUdSignUI::OnClickOkBtn);
    Bind(m_inputSign, "m_rectBg/m_inputSign");
}

void RirudUdSignUI::OnCreate() { m_inputSign->Activate(); }

void RirudUdSignUI::OnClickOkBtn() {
    constexpr std::int32_t kTextEmpty = 20200015, kTextTooLong = 20200016;
    const std::string& sign = m_inputSign->Text();
    if (sign.empty()) return UISys::Mgr().ShowTipMsg(kTextEmpty);
    const std::int32_t most = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::MaxSignCharNum);
    if (DStringUtil::GetStringLength(sign) > most) return UISys::Mgr().ShowTipMsg(kTextTooLong, most);
    SettingNetMgr::Instance().SetPersonalSignReq(sign);
    Close();
}
