// A bread on its board.
#pragma once
#include "Finger.h"
#include "engine/Image.h"
#include "ui/UIEventItem.h"

class FoodItem : public UIEventItem<FoodItem> {
public:
    std::size_t Index() const { return m_index; }          // its kind
    std::size_t MoveIndex() const { return m_moveIndex; }  // its line on the slate
    void InitFoodParam(std::size_t index, std::size_t moveIndex);
    void SetImage();
    Grip grip;

protected:
    void ScriptGenerator() override { Bind(m_imgBoard, "m_imgBoard"); }

private:
    Ref<Image> m_imgBoard;
    std::size_t m_index = 0, m_moveIndex = 0;
};
