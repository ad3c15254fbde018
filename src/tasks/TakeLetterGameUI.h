// Pull the letter out of its holder, then close the holder.
#pragma once
#include "Finger.h"
#include "MiniGameBaseUI.h"

class TakeLetterGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnInitDataAction() override;
    void OnDestroy() override;

private:
    using PointerData = engine::PointerData;
    void ChangeLetterState(bool isOpen);
    void OnPointerDown(PointerData& pointer);
    void OnDrag(PointerData& pointer);
    void OnPointerUp(PointerData& pointer);
    void OnPointerUpCloseLetter(PointerData& pointer);
    void CloseLetterOver();
    void GameComplete() { TaskComplete(true, 1, true); }

    Ref<Node> m_goUnlockLetter, m_tfLetter, m_goCloseBox, m_goOpenLetter;
    Ref<Label> m_textTip;
    Grip m_grip;           // on the letter
    float m_oldPlace = 0;  // of that finger, beside the letter
};
