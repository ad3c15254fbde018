// A function button of the lobby. It is there while the server has opened its function, and has a red point while there
// is something new behind it.
#pragma once
#include "resources/Progress.h"
#include "ui/UIEventItem.h"

class GameMainUIBtnBase : public UIEventItem<GameMainUIBtnBase> {
public:
    std::uint32_t FType() const { return m_fType; }
    void CheckFuncOpen();
    void RefreshRedPoint();

protected:
    GameMainUIBtnBase(ResDef::FuncType funcType, bool showIconBg) : m_fType(funcType), m_showIconBg(showIconBg) {}
    virtual bool CanShow() const { return true; }  // besides
    virtual bool HasNew() const { return false; }
    virtual void Onclick() = 0;

    void ScriptGenerator() override;
    void OnCreate() override;
    Ref<Image> m_imgBg;

private:
    void Init();
    const std::uint32_t m_fType;
    const bool m_showIconBg;
    Ref<Image> m_imgIconBg, m_imgIcon;
    Ref<Label> m_textName;
    Ref<Node> m_tfEffect, m_tfRedPoint, m_goRedPoint;
};
