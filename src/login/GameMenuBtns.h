// The entries of the lobby's menu, each there while its function is open.
#pragma once
#include "resources/Progress.h"
#include "ui/UIEventItem.h"

// Common part of the entries. A subclass names its function and its click, and overrides the two
// refresh methods where it needs more.
class GameMainMenuBtnBase : public UIEventItem<GameMainMenuBtnBase> {
public:
    std::uint32_t FType() const { return m_fType; }
    // Virtual so that an entry can act on becoming visible, as the notice does.
    virtual void CheckFuncOpen();
    // Does nothing by default, so the red point stays off as OnCreate left it unless a subclass
    // sets it.
    virtual void RefreshRedPoint() {}

protected:
    explicit GameMainMenuBtnBase(ResDef::FuncType funcType) : m_fType(funcType) {}
    virtual void OnClick() = 0;
    void SetRedPoint(bool show);

    void ScriptGenerator() override;
    void OnCreate() override;

private:
    const std::uint32_t m_fType;
    Ref<Node> m_goRedPoint, m_tfRedPoint;
    Ref<Label> m_textName;
    Ref<Image> m_imgIcon;
};

class GameMenuSettingBtn : public GameMainMenuBtnBase {
public:
    GameMenuSettingBtn() : GameMainMenuBtnBase(ResDef::FUNC_TYPE_MENU_SETTING) {}

private:
    void OnClick() override;
};

// RefreshRedPoint is public as in the base, so it can be called from outside as well as by the
// mail event.
class GameMenuMailBtn : public GameMainMenuBtnBase {
public:
    GameMenuMailBtn() : GameMainMenuBtnBase(ResDef::FUNC_TYPE_MENU_MAIL) {}
    void RefreshRedPoint() override;

private:
    void RegisterEvent() override;
    void OnClick() override;
};

class GameMenuRankBtn : public GameMainMenuBtnBase {
public:
    GameMenuRankBtn() : GameMainMenuBtnBase(ResDef::FUNC_TYPE_MENU_RANK) {}

private:
    // Opens the ranks and closes the menu; there is no red point to keep.
    void OnClick() override;
};

// Opens the notice by itself at the first login of a day, once a run.
class GameMenuNoticeBtn : public GameMainMenuBtnBase {
public:
    GameMenuNoticeBtn() : GameMainMenuBtnBase(ResDef::FUNC_TYPE_MENU_NOTICE) {}
    void CheckFuncOpen() override;
    static bool IsFirstLoginToday();

private:
    static void CheckIsAutoOpen();
    void OnClick() override;
};
