// What a ranked match did to the player's division.
#pragma once
#include <memory>

#include "ui/UISys.h"

// Forward declarations are enough here, as the members hold these types only through Ref handles.
class DivisionCard;
class ShareTip;
struct DivisionChangeParam;

class DivisionChangeUI : public UIWindowTpl<DivisionChangeUI> {
public:
    bool IsFullScreen() const override { return true; }
    // DivisionUIController calls this straight after showing the window.
    void RefreshDivision(std::shared_ptr<const DivisionChangeParam> param);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void RefreshShareBtn();
    void OnClickShareBtn();

    Ref<Label> m_textWin, m_textFail, m_textDivisionChange;
    Ref<Button> m_btnShare;
    Ref<DivisionCard> m_division;
    Ref<ShareTip> m_shareTip;
    // Shared ownership keeps the parameter alive after the event that brought it.
    std::shared_ptr<const DivisionChangeParam> m_curChangeParam;
};
