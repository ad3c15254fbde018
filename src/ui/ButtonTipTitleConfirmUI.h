// The titled dialog with one to three buttons, and a tick with which the player asks not to see it again.
#pragma once
#include "ButtonTipTitleConfirmUIParam.h"
#include "UIWindow.h"

class RichTextItem;

class ButtonTipTitleConfirmUI : public UIWindow {
public:
    void Init(std::shared_ptr<ButtonTipTitleConfirmUIParam> param);

    // For callers that want a button to look otherwise, after the dialog was opened.
    void SetBtnState(std::int32_t index, bool hideImage, engine::Color fontColor, std::int32_t fontSize);
    void SetBtnState(std::int32_t index, engine::Color outLineColor);

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    ModalType GetModalType() const override { return ModalType::NormalType; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    struct ButtonParts {
        Ref<Button> button;
        Ref<Label> name, tip;
        Ref<Image> image, costIcon, extraIcon;
    };
    void ShowContent();
    void ShowSkip();
    void ShowButton(std::size_t index);
    void ClickButton(std::size_t index);
    void ChangeSkip(bool isOn);
    bool IsSkipChosen() const;

    std::vector<ButtonParts> m_btnList;
    Ref<Label> m_skipTipText, m_textTitle;
    Ref<Toggle> m_selectSkip;
    std::shared_ptr<ButtonTipTitleConfirmUIParam> m_uiParam;
    Ref<Node> m_rectBkg, m_rectExtra, m_goSkipNode;
    Ref<Button> m_btnClose;
    Ref<RichTextItem> m_richTextContent;
};
