/*
 * Lets a new player choose a body and a name and sends both off. A choice of body redraws the
 * pictures and the model; the name is typed or proposed by the server, whose answer comes back
 * later as an event. m_nameBefore and m_lastRandomName tell a proposal from the player's own
 * words, so that neither a late answer nor a change of body wipes out what was typed.
 * CheckRoleName stands before the commit.
 */
#include "InputRoleNameUI.h"

#include "LoginShareData.h"
#include "battle/HeroConfigMgr.h"
#include "core/BaseConfigInfo.h"
#include "core/DStringUtil.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/Text.h"
#include "engine/Toggle.h"
#include "events/ILoginUI.h"
#include "platform/DEventLogReport.h"
#include "progression/HeadConfigMgr.h"
#include "resources/ParamConfigMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/LocalizationManager.h"
#include "ui/UIImageGray.h"
#include "ui/UISys.h"

static const RegisterWindow<InputRoleNameUI> registered;

void InputRoleNameUI::ScriptGenerator() {
    Bind(m_inputName, "content/m_inputName");
    BindClick(m_btnRandomName, "content/m_btnRandomName", &InputRoleNameUI::OnClickRandomName);
    BindClick(m_btnCommit, "content/m_btnCommit", &InputRoleNameUI::OnClickCommit);
    Bind(m_toggleMale, "content/m_groupBodyType/m_toggleMale");
    Bind(m_toggleFemale, "content/m_groupBodyType/m_toggleFemale");
    Bind(m_imgMale, "content/m_groupBodyType/m_toggleMale/m_imgMale");
    Bind(m_imgFemale, "content/m_groupBodyType/m_toggleFemale/m_imgFemale");
    Bind(m_rectModelNode, "m_rectModelNode");
}

void InputRoleNameUI::BindMemberProperty() {
    m_toggleMale->OnChanged().Add({this, &InputRoleNameUI::OnToggleMale});
    m_toggleFemale->OnChanged().Add({this, &InputRoleNameUI::OnToggleFemale});
    // Choose draws on this widget, so it has to exist before OnCreate makes the first choice.
    m_playerModelWidget = CreateWidget<UIActorWidget>(m_rectModelNode);
}

void InputRoleNameUI::RegisterEvent() { AddUIEvent(ILoginUI_Event::UpdateRandomName, {this, &InputRoleNameUI::OnUpdateRandomName}); }

void InputRoleNameUI::OnCreate() {
    using namespace ResDef;
    const ResLanguageType language = LocalizationManager::Instance().CurrentLanguageType();
    // This goes by language, while OnClickRandomName goes by area: even with the button hidden a
    // first name may be proposed.
    if (language == RES_LANGUAGE_TYPE_KR || language == RES_LANGUAGE_TYPE_VN || language == RES_LANGUAGE_TYPE_JP) {
        m_btnRandomName->Owner().SetActive(false);
        // The field takes its place, and is as wide as the button below.
        engine::Node &field = m_inputName->Owner(), &below = m_btnCommit->Owner();
        field.SetWidth(below.Width());
        field.SetAnchoredPosition({below.AnchoredPosition().x, field.AnchoredPosition().y});
    }
    OnToggleMale(true);
    // Choose has not asked yet: m_lastRandomName is still none and equals no text, not even an
    // empty one.
    OnClickRandomName();
    m_inputName->Activate();

    constexpr std::int32_t kFirstHead = 1001;
    for (auto [sex, image] : {std::pair(kMan, m_imgMale), std::pair(kWoman, m_imgFemale)})
        if (const auto head = HeadConfigMgr::Instance().GetHeadCfg(ResBinUtil::Make64Key(kFirstHead, sex))) DSpriteHelper::SetSprite(image, head->Icon);
}

void InputRoleNameUI::Choose(std::int32_t sexType, bool isOn) {
    if (!isOn) return;  // the other one tells, too
    // Set first, because OnClickRandomName sends this value with its request.
    m_selectSexType = sexType;
    // A name of one's own stays.
    if (m_lastRandomName == m_inputName->Text()) OnClickRandomName();
    for (auto [sex, image] : {std::pair(kMan, m_imgMale), std::pair(kWoman, m_imgFemale)}) {
        image->Owner().GetOrAdd<UIImageGray>()->SetGray(sex != sexType);
        image->Owner().Parent()->Find("Chosen")->SetActive(sex == sexType);
    }
    m_playerModelWidget->UpdatePlayerModel(HeroConfigMgr::Instance().GetDefaultHeroID(sexType), sexType, 0);
}

void InputRoleNameUI::OnClickRandomName() {
    const LocalAreaType area = BaseConfigInfo::LocalAreaType;
    if (area == LocalAreaType::JP || area == LocalAreaType::VN) return;
    DEventLogReport::StartRandomRoleName();
    m_nameBefore = m_inputName->Text();
    LoginShareData::Instance().ReqRandomName(static_cast<std::uint32_t>(m_selectSexType));
}

// What is typed now takes its place; what was typed while it was on its way stays.
void InputRoleNameUI::OnUpdateRandomName(std::string name) {
    // Two quick clicks on an empty field show why both are compared. The first answer, Ann,
    // replaces the empty text; when the second, Eve, arrives, the field is no longer empty but
    // holds the last proposal, so Eve takes its place. Had the player typed Bo meanwhile, Bo would
    // stay.
    if (m_inputName->Text() != m_nameBefore && m_inputName->Text() != m_lastRandomName) return;
    m_inputName->SetText(name);
    m_inputName->Activate();
    m_inputName->Select();
    // From now on Choose knows this text as a proposal and asks for another when the body changes.
    // Moved last, as SetText still needs the name.
    m_lastRandomName = std::move(name);
}

void InputRoleNameUI::OnClickCommit() {
    if (!CheckRoleName(m_inputName->Text(), true)) return;
    DEventLogReport::StartCreateRole();
    LoginShareData::Instance().RequestCreate(static_cast<std::uint32_t>(m_selectSexType), m_inputName->Text());
}

bool InputRoleNameUI::CheckRoleName(const std::string& name, bool showTips) {
    DEventLogReport::StartCheckRoleNameLegal();
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    const std::int32_t limit = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::RoleNameMaxLen);
    // Compared with size(), which counts bytes and not characters: 63 pass, 64 do not.
    constexpr std::size_t kMostBytes = 63;  // a message carries no more
    std::string tip;
    // The first failure decides the tip. Trimming serves this test alone: a name of nothing but
    // spaces counts as empty, but OnClickCommit sends the text as typed.
    if (engine::Trim(engine::FoldCase(name)).empty()) tip = texts.GetText(ID_TIPS_PLS_ENTER_NAME);
    else if (LocalizationManager::Instance().CurrentLanguageType() == ResDef::RES_LANGUAGE_TYPE_VN && name.find(' ') != name.npos)
        tip = texts.GetText(ID_TIPS_DO_NOT_SPACE);
    else if (DStringUtil::GetStringRoom(name) > limit) tip = texts.GetText(ID_TIPS_EXCEED_MAX_ROLE_NAME_LEN, limit);
    else if (name.size() > kMostBytes) tip = texts.GetText(ID_TIPS_TOO_MANY_MARKS);
    if (tip.empty()) return DEventLogReport::EndCheckRoleNameLegal(), true;
    if (showTips) UISys::Mgr().ShowTipMsg(tip);
    return DEventLogReport::FailCheckRoleNameLegal(), false;
}
