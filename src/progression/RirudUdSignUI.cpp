#include "RirudUdSignUI.h"

#include "SettingNetMgr.h"
#include "core/DStringUtil.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "login/DataCenterSys.h"
#include "resources/ParamConfigMgr.h"

static const RegisterWindow<RirudUdSignUI> registered;

void RirudUdSignUI::ScriptGenerator() {
    BindClick("m_rectBg/m_btnClose", &RirudUdSignUI::Close);
    BindClick("m_rectBg/m_btnOk", &RirudUdSignUI::OnClickOkBtn);
    Bind(m_inputSign, "m_rectBg/m_inputSign");
}

// With the present one, to change a word of it or to type over it.
void RirudUdSignUI::OnCreate() {
    if (const auto player = DataCenterSys::Instance().CurPlayerData()) m_inputSign->SetText(player->Sign);
    m_inputSign->Activate();
    m_inputSign->Select();
}

void RirudUdSignUI::OnClickOkBtn() {
    constexpr std::int32_t kTextTooLong = 20200016;
    const std::string sign(engine::Trim(m_inputSign->Text()));  // an empty one takes it away
    const std::int32_t most = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::MaxSignCharNum);
    constexpr std::size_t kMostBytes = 127;  // a message carries no more
    if (DStringUtil::GetStringRoom(sign) > most) return UISys::Mgr().ShowTipMsg(kTextTooLong, most);
    if (sign.size() > kMostBytes) return UISys::Mgr().ShowTipMsg(ID_TIPS_TOO_MANY_MARKS);
    SettingNetMgr::Instance().SetPersonalSignReq(sign);
    Close();
}
