// The lobby's menu: settings, mail, rankings, notices.
#pragma once
#include <map>

#include "login/FuncOpenMgr.h"
#include "login/GameMenuBtns.h"

class GameMainMenuPage : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    template <class T> void Add();
    void OnFuncOpenDataChange(std::shared_ptr<FuncOpenTypeList> changeList);
    void CheckAll();
    void OnClickClose();

    // The parent of the buttons, and the hidden template from which they are made.
    Ref<Node> m_tfBtnNode, m_itemBtn;
    // By the button's FType, which has to be the server's function id for OnFuncOpenDataChange to
    // find it.
    std::map<std::uint32_t, Ref<GameMainMenuBtnBase>> m_btnDict;
};
