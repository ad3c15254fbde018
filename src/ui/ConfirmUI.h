// The plain confirm dialog: one question, one button, sometimes with a price on it.
#pragma once
#include "ConfirmParam.h"
#include "UIWindow.h"

class ConfirmUI : public UIWindow {
public:
    void Init(std::shared_ptr<const ConfirmParam> param);
    // Texts by id; 0 is an empty one.
    void SetTitle(std::int32_t textId);
    void SetTitle(std::string_view text);
    void SetContent(std::int32_t textId);
    void SetContent(std::string_view text);

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    ModalType GetModalType() const override { return ModalType::NormalType; }
    bool OnBackKey() override;  // as the cross

protected:
    void ScriptGenerator() override;

private:
    void ShowButton();
    void OnClickClose();
    void OnClickConfirm();

    Ref<Button> m_btnMask, m_btnClose, m_btnComfirm;
    Ref<Node> m_rectBg, m_tfExtra;
    Ref<Label> m_textContent, m_textTitle, m_textCost, m_textConfirm;
    Ref<Image> m_imgCost;
    Handler<> m_cancelCallback, m_confirmCallback;
    std::shared_ptr<const ConfirmParam> m_param;
};
