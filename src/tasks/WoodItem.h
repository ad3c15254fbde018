// A piece of wood beside the stove.
#pragma once
#include "engine/Math.h"
#include "ui/UIEventItem.h"

class WoodItem : public UIEventItem<WoodItem> {
public:
    void Init();
    bool ShowItem() const { return m_show; }
    void Burn();
    // Lifts it, and puts it back beside the stove.
    void Take(engine::Vec2 place);
    void PutBack();

protected:
    void ScriptGenerator() override { Bind(m_imgWoodShadow, "m_imgWoodShadow"); }

private:
    Ref<Node> m_imgWoodShadow;
    engine::Vec2 m_startPos;
    bool m_show = false;  // may be burnt
};
