/*
 * A dialog with a title, rich text, up to three buttons and a box for not showing it again.
 * ScriptGenerator and BindMemberProperty find the parts and connect the clicks, which has to
 * happen before Init fills them from the parameter object. That object stays in use afterwards:
 * clicks take their actions from it, and ButtonConfirmUIMgr takes from it what to skip.
 */
#include "ButtonTipTitleConfirmUI.h"

#include "ButtonConfirmUIMgr.h"
#include "DSpriteHelper.h"
#include "RichTextItem.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/TextEffects.h"
#include "engine/Toggle.h"

static const RegisterWindow<ButtonTipTitleConfirmUI> registered;

namespace {

// The second argument is the number of a text in the text table, used when the caller gave none.
std::string TextOr(const std::string& text, std::int32_t otherwise) { return text.empty() ? TextConfigMgr::Instance().GetText(otherwise) : text; }

// An empty one is hidden.
void ShowText(const engine::Ref<engine::Label>& label, const std::string& text) {
    if (!text.empty()) label->SetText(text);
    label->Owner().SetActive(!text.empty());
}
void ShowIcon(const engine::Ref<engine::Image>& icon, const std::string& sprite) {
    if (!sprite.empty()) DSpriteHelper::SetSprite(icon, sprite);
    icon->Owner().SetActive(!sprite.empty());
}

}  // namespace

void ButtonTipTitleConfirmUI::ScriptGenerator() {
    Bind(m_skipTipText, "bkg/Image/m_goSkipNode/Text_SkipTip");
    Bind(m_selectSkip, "bkg/Image/m_goSkipNode/Text_SkipTip/SelectSkip");
    Bind(m_rectBkg, "bkg");
    Bind(m_textTitle, "bkg/titleBkg/m_textTitle");
    BindClick(m_btnClose, "bkg/m_btnClose", &ButtonTipTitleConfirmUI::Close);
    Bind(m_richTextContent, "bkg/Image/m_richTextContent");
    Bind(m_rectExtra, "bkg/Image/m_rectExtra");
    Bind(m_goSkipNode, "bkg/Image/m_goSkipNode");
}

void ButtonTipTitleConfirmUI::BindMemberProperty() {
    // The order of the buttons in the grid decides their index, and with it which name, icon and
    // action of the parameter each one gets.
    for (const Ref<Button>& button : FindChild("bkg/BtnGrid")->GetAllInChildren<Button>()) {
        const Node& node = button->Owner();
        // Taken before the button is added, so the first gets 0. The click handler copies it and
        // so keeps its own.
        const std::size_t index = m_btnList.size();
        m_btnList.push_back({button, node.Get<Label>("hlay/Text_ValName"), node.Get<Label>("ContainerCost/Text_ValTip"), node.Get<Image>(),
                             node.Get<Image>("ContainerCost/Image_ValCostIcon"), node.Get<Image>("hlay/ImageExtra")});
        button->OnClick().Add({this, [this, index] { ClickButton(index); }});
    }
    m_selectSkip->OnChanged().Add({this, &ButtonTipTitleConfirmUI::ChangeSkip});
}

void ButtonTipTitleConfirmUI::Init(std::shared_ptr<ButtonTipTitleConfirmUIParam> param) {
    m_uiParam = std::move(param);
    constexpr std::int32_t kNames[] = {ID_LABEL_COMM_CANCEL, ID_LABEL_COMM_CONFIRM, ID_LABEL_COMM_CANCEL};
    // The defaults are written into the caller's own object, as it is shared and not copied. A
    // single button without a name gets the cancel text, because it has index 0.
    for (std::size_t i = 0; i < std::size(kNames); ++i) m_uiParam->m_arrBtnName[i] = TextOr(m_uiParam->m_arrBtnName[i], kNames[i]);
    m_textTitle->SetText(TextOr(m_uiParam->m_title, ID_LABEL_COMM_TIP));
    ShowContent();
    ShowSkip();
    // Bounded twice, as the grid may hold fewer or more buttons than the three that have default
    // names.
    for (std::size_t i = 0; i < m_btnList.size() && i < std::size(kNames); ++i) ShowButton(i);
    m_btnClose->Owner().SetActive(m_uiParam->m_showCloseButton);
    // The heights read below depend on the texts and on which buttons are shown, so the layout is
    // brought up to date first.
    engine::Layout::Rebuild(m_rectBkg);
    constexpr float kMargins = 100;  // above, between and below
    // A content of 300 and a button grid of 80 make a window of 480.
    m_rectBkg->SetHeight(kMargins + FindChild("bkg/Image")->Height() + FindChild("bkg/BtnGrid")->Height());
}

void ButtonTipTitleConfirmUI::ShowContent() {
    constexpr std::int32_t kFontSize = 26;
    m_richTextContent->Owner().SetActive(!m_uiParam->m_content.empty());
    if (m_uiParam->m_content.empty()) return;
    const RichTextItem& own = *m_richTextContent;
    // A pivot type of 0 counts as not given and means centred.
    const auto pivot = m_uiParam->m_pivotType ? static_cast<TextPivotType>(m_uiParam->m_pivotType) : TextPivotType::Center;
    // Sizes above 0 in the parameter win, otherwise the item's own are used. Colours, spacing and
    // effects are copied from the item, so the text keeps the look it was given there.
    auto text = std::make_shared<RTIParam>(m_uiParam->m_content, pivot, kFontSize, m_uiParam->m_iconSize > 0 ? m_uiParam->m_iconSize : own.m_iconSize);
    text->OneLineWidth = m_uiParam->m_oneLineWidth > 0 ? m_uiParam->m_oneLineWidth : own.m_oneLineWidth;
    text->TextColor = own.m_fontColor;
    text->TextSpaceY = own.m_textSpaceY;
    text->m_shadowEffect = own.m_shadowEffect;
    text->m_outlineEffect = own.m_outlineEffect;
    text->EffColor = own.m_effColor;
    m_richTextContent->UpdateLabel(text);
}

void ButtonTipTitleConfirmUI::ShowSkip() {
    constexpr std::int32_t kTextNotAgain = 20010063;
    // The box is offered only with a tag, even when the skip is for the day.
    const bool offered = !m_uiParam->m_showOnceTag.empty();
    m_goSkipNode->SetActive(offered);
    m_skipTipText->Owner().SetActive(offered);
    m_skipTipText->SetText(TextOr(m_uiParam->m_showOnceText, kTextNotAgain));
    // A box that is on from the start still counts, as ClickButton reads its state and not its
    // changes.
    m_selectSkip->SetIsOnSilently(m_uiParam->m_defaultIsOn);  // nobody has chosen yet
}

void ButtonTipTitleConfirmUI::ShowButton(std::size_t index) {
    const ButtonParts& parts = m_btnList[index];
    // The first button is shown whatever the count says. The third, with index 2, needs a count of
    // at least 3.
    parts.button->Owner().SetActive(index == 0 || m_uiParam->m_btnNum > static_cast<std::int32_t>(index));
    ShowText(parts.name, m_uiParam->m_arrBtnName[index]);
    ShowText(parts.tip, m_uiParam->m_arrBtnTip[index]);
    // Without a name the button keeps the picture it has, unlike the two icons below, which are
    // hidden.
    if (const std::string& ground = m_uiParam->m_arrBtnIcon[index]; !ground.empty()) DSpriteHelper::SetSprite(parts.image, ground);
    ShowIcon(parts.costIcon, m_uiParam->m_arrBtnCostIcon[index]);
    ShowIcon(parts.extraIcon, m_uiParam->m_arrExtraIcon[index]);
}

// With two buttons only the second records the skip, while a lone button does so although its
// index is 0. The box is read before the window closes and the action runs.
void ButtonTipTitleConfirmUI::ClickButton(std::size_t index) {
    // The first of several is the one that cancels.
    const bool skips = (index != 0 || m_uiParam->m_btnNum == 1) && IsSkipChosen();
    // Closing comes before the action. The parameter is still needed for the action and the skip,
    // so Close must not release it.
    if (!m_uiParam->m_clickNoClose.at(index)) Close();
    m_uiParam->m_arrBtnAction[index]();
    if (skips) ButtonConfirmUIMgr::Instance().AddSkip(*m_uiParam);
}

// Ticking the box records the skip at once, without waiting for a button.
void ButtonTipTitleConfirmUI::ChangeSkip(bool isOn) {
    if (isOn) ButtonConfirmUIMgr::Instance().AddSkip(*m_uiParam);
    else ButtonConfirmUIMgr::Instance().TakeBack(m_uiParam->m_showOnceTag);
}

bool ButtonTipTitleConfirmUI::IsSkipChosen() const { return !m_uiParam->m_showOnceTag.empty() && m_selectSkip->IsOn(); }

void ButtonTipTitleConfirmUI::SetBtnState(std::int32_t index, bool hideImage, engine::Color fontColor, std::int32_t fontSize) {
    // Without hideImage nothing changes at all, and the colour and size are ignored.
    if (!hideImage) return;
    const ButtonParts& parts = m_btnList.at(static_cast<std::size_t>(index));
    // Alpha 0 makes the picture invisible while its node stays active, so the name on the button
    // is still shown.
    parts.image->SetColor({1, 1, 1, 0});
    parts.name->SetColor(fontColor);
    parts.name->SetFontSize(static_cast<float>(fontSize));
    if (auto outline = parts.name->Owner().Get<engine::Outline>()) outline->SetEnabled(false);
}

void ButtonTipTitleConfirmUI::SetBtnState(std::int32_t index, engine::Color outLineColor) {
    // Adds an outline when the name has none. An index outside the list throws, and so does a
    // negative one, which becomes a huge number in the cast.
    m_btnList.at(static_cast<std::size_t>(index)).name->Owner().GetOrAdd<engine::Outline>()->SetColor(outLineColor);
}
