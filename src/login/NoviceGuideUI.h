// How the game is played, a page for each side. New players see it by themselves, once a day at most.
#pragma once
#include "ui/UIWindow.h"

class ActorSaveData;

class NoviceGuideUI : public UIWindow {
public:
    static void Open();
    // When the lobby shows.
    static void CheckAutoOpen();

protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    static bool WasPassedToday();
    void ShowPage(bool wolf);
    void OnClickHumanBtn() { ShowPage(false); }
    void OnClickWolfBtn() { ShowPage(true); }
    void OnToggleDontShow(bool isOn);

    Ref<Node> m_goHuman, m_goWolf;
    Ref<Toggle> m_toggleDontShow;
};
