// A place on a shelf of the medicine cabinet, with or without its bottle.
#pragma once
#include "engine/Image.h"
#include "ui/UIWindowWidget.h"

class DrugItem : public UIWindowWidget {
public:
    static std::string SpriteOf(std::int32_t kind) { return "icon_yaoping_" + std::to_string(kind + 1); }

    void InitDrug(std::int32_t groupIndex);
    void Active(bool active);
    bool IsActive() const { return m_isActive; }

protected:
    void ScriptGenerator() override { Bind(m_imgDrug, "m_imgDrug"); }

private:
    Ref<Image> m_imgDrug;
    bool m_isActive = true;
};
