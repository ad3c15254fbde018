/*
 * Builds the lobby menu from one button template and keeps the buttons by function id. Each button
 * decides for itself whether it is open. The page only tells it when to look again: on creation,
 * when the server opens functions, and when the activities change.
 */
#include "login/GameMainMenuPage.h"

#include "events/ICommUI.h"
#include "events/IFuncOpenLogic.h"

void GameMainMenuPage::ScriptGenerator() {
    BindClick("m_btnClose", &GameMainMenuPage::OnClickClose);
    Bind(m_tfBtnNode, "m_tfBtnNode");
    Bind(m_itemBtn, "m_tfBtnNode/m_itemBtn");
    // The template itself stays hidden; only the buttons made from it are meant to be seen.
    m_itemBtn->SetActive(false);
}

template <class T> void GameMainMenuPage::Add() {
    const Ref<T> button = CreateWidgetByTemplate<T>(m_itemBtn, m_tfBtnNode);
    m_btnDict[button->FType()] = button;
}

void GameMainMenuPage::BindMemberProperty() {
    Add<GameMenuSettingBtn>();
    Add<GameMenuMailBtn>();
    Add<GameMenuRankBtn>();
    Add<GameMenuNoticeBtn>();
}

void GameMainMenuPage::RegisterEvent() {
    AddUIEvent(IFuncOpenLogic_Event::OnFuncOpenDataChange, {this, &GameMainMenuPage::OnFuncOpenDataChange});
    AddUIEvent(ICommUI_Event::OnActivityOpenChg, {this, &GameMainMenuPage::CheckAll});
}

void GameMainMenuPage::OnCreate() {
    CheckAll();
    for (const auto& [type, button] : m_btnDict) button->RefreshRedPoint();
}

void GameMainMenuPage::CheckAll() {
    for (const auto& [type, button] : m_btnDict) button->CheckFuncOpen();
}

void GameMainMenuPage::OnFuncOpenDataChange(std::shared_ptr<FuncOpenTypeList> changeList) {
    // The list covers the whole game, so ids without a button here are passed over.
    for (std::uint32_t type : changeList->Data)
        if (const auto button = m_btnDict.find(type); button != m_btnDict.end()) button->second->CheckFuncOpen();
}

void GameMainMenuPage::OnClickClose() { GameEvent::Get<ICommUI>()->CloseGameMenuPage(); }
