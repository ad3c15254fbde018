/*
 * Drives a window in which a model number and a colour are typed in and a figure appears with
 * them. ScriptGenerator binds the nodes and ties the buttons to their handlers, and
 * BindMemberProperty then creates the widget that holds the figure. The commit button calls
 * UpdateModel alone; a movement button calls it first and then sets animator parameters on the
 * figure. Both inputs are therefore read anew at each of these clicks.
 */
#include "ShowModelUI.h"

#include "battle/ActorAnimator.h"
#include "battle/GameActor.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/Number.h"

// Nothing refers to this object by name; it exists for its constructor, which registers the window
// type at program start.
static const RegisterWindow<ShowModelUI> registered;

namespace {

using Param = AnimatorParamDefine;

void Show(ActorAnimator& figure, ActorUIShow what) { figure.SetInteger(Param::UIShow, static_cast<std::int32_t>(what)); }

// A plain function pointer lets the table below be constexpr. The lambdas in it can therefore
// capture nothing and get the figure as an argument.
struct Movement {
    const char* button;
    void (*start)(ActorAnimator& figure);
};
// Each name must match a node under "Content/BtnGrid/" in the layout. The idle button sets no
// parameter, because the fresh figure from UpdateModel is all it asks for.
constexpr Movement kMovements[] = {
    {"m_btnIdle", [](ActorAnimator&) {}},
    {"m_btnRun", [](ActorAnimator& figure) { figure.SetBool(Param::Run, true); }},
    {"m_btnDie", [](ActorAnimator& figure) { figure.SetBool(Param::DieAnim, true), figure.SetInteger(Param::Die, 1); }},
    {"m_btnAttack", [](ActorAnimator& figure) { figure.SetInteger(Param::Skill, 1); }},
    {"m_btnTiaoRu", [](ActorAnimator& figure) { figure.SetBool(Param::GoIntoPipeline, true); }},
    {"m_btnTiaoChu", [](ActorAnimator& figure) { figure.SetBool(Param::ComeOutPipeline, true); }},
    {"m_btnKaiChang", [](ActorAnimator& figure) { figure.SetBool(Param::Appear, true); }},
    {"m_btnTeXieAttack", [](ActorAnimator& figure) { Show(figure, ActorUIShow::Killer); }},
    {"m_btnTeXieDie", [](ActorAnimator& figure) { Show(figure, ActorUIShow::Victim); }},
    {"m_btnTiRen", [](ActorAnimator& figure) { Show(figure, ActorUIShow::Kick); }},
    {"m_btnBeiTiFei", [](ActorAnimator& figure) { Show(figure, ActorUIShow::FlyOff); }},
    {"m_btnShiTi", [](ActorAnimator& figure) { Show(figure, ActorUIShow::MeetingCalled); }},
    {"m_btnWin", [](ActorAnimator& figure) { Show(figure, ActorUIShow::Winner); }},
};

}  // namespace

void ShowModelUI::ScriptGenerator() {
    Bind(m_inputName, "Content/m_inputName");
    Bind(m_inputColor, "Content/m_inputColor");
    Bind(m_rectModelNode, "m_rectModelNode");
    BindClick("m_btnClose", &ShowModelUI::Close);
    FindChildComponent<Button>("Content/m_btnCommit")->SetClick({this, &ShowModelUI::UpdateModel});
    for (const Movement& movement : kMovements)
        FindChildComponent<Button>(std::string("Content/BtnGrid/") + movement.button)->SetClick({this, [this, start = movement.start] {
                                                                                                     UpdateModel();
                                                                                                     // The figure is looked up at the click and after
                                                                                                     // UpdateModel, which replaces it; an animator
                                                                                                     // fetched earlier would belong to the old one.
                                                                                                     start(*m_playerModelWidget->CurActorModel()->Animator());
                                                                                                 }});
}

// The widget is created in m_rectModelNode, so ScriptGenerator must have bound that node before.
void ShowModelUI::BindMemberProperty() { m_playerModelWidget = CreateWidget<UIActorWidget>(m_rectModelNode); }

void ShowModelUI::UpdateModel() {
    std::uint32_t model = 0;
    std::int32_t color = 0;
    // Both fields are read before anything is touched, so one bad input leaves the node and the
    // figure as they were.
    if (!engine::ReadNumber(m_inputName->Text(), model) || !engine::ReadNumber(m_inputColor->Text(), color)) return;
    m_rectModelNode->SetActive(false);
    m_rectModelNode->SetActive(true);
    m_playerModelWidget->CreateNewModel();  // a movement leaves traces
    m_playerModelWidget->UpdatePlayerModel(model, color);
}
