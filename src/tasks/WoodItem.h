// A piece of wood beside the stove.
#pragma once
#include "Finger.h"
#include "ui/UIEventItem.h"

class WoodItem : public UIEventItem<WoodItem> {
public:
    void Init() { m_startPos = m_go->AnchoredPosition(); }
    void Burn() { m_go->SetActive(false); }
    // Lifts it, and puts it back beside the stove.
    void Take(engine::Vec2 place);
    void PutBack();
    Grip grip;

protected:
    void ScriptGenerator() override { Bind(m_imgWoodShadow, "m_imgWoodShadow"); }

private:
    Ref<Node> m_imgWoodShadow;
    engine::Vec2 m_startPos;
};
