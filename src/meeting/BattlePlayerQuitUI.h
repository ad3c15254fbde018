// Tells who left the match: one line after the other, each fading in and out.
#pragma once
#include <deque>
#include <string>

#include "ui/UIWindowWidget.h"

class PlayerQuitItem : public UIWindowWidget {
public:
    void SetTipsTxt(const std::string& name);
    void SetColor(float r, float g, float b, float a);

protected:
    void ScriptGenerator() override;

private:
    Ref<Label> m_textQuitTips;
    Ref<Image> m_ground;  // below the words
    float m_groundAlpha = 0;
};

class BattlePlayerQuitUI : public UIWindowWidget {
public:
    bool IsShow = false;  // a line is playing
    void DisplayPopTips(std::string name);

protected:
    void ScriptGenerator() override { m_playerQuitItem = CreateWidget<PlayerQuitItem>("m_itemPlayerQuit"); }
    void OnUpdate() override;

private:
    void ShowNext();

    std::deque<std::string> m_nameQueue;  // the shown one first
    float m_countTime = 0;
    float m_alphaChangedTime = 0.5f, m_stayTime = 1;
    Ref<PlayerQuitItem> m_playerQuitItem;
};
