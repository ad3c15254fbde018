// Tells about a thing that was touched. `BootyHelper` opens it.
#pragma once
#include "ui/UISys.h"

class GoodsTipWidget;
struct BootyBaseShowData;

class GoodsTipUI : public UIWindowTpl<GoodsTipUI> {
public:
    void Init(const BootyBaseShowData& data);
    // The card's upper edge, from that of the screen.
    void SetPosY(float y);
    void SetPosOnCenter() { SetPosY(-200); }
    void SetIconNumActive(bool show);
    void SetIconNameActive(bool show);

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    ModalType GetModalType() const override { return ModalType::NoneType; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    Ref<Node> m_itemProperty;
    Ref<GoodsTipWidget> m_curTipsWidget;
};
