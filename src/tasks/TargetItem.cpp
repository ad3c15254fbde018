/*
 * Fills one line with a bread picture and a red 0/1, and turns it to a green 1/1 with a pop once
 * the target is met.
 */
#include "TargetItem.h"

#include "Feedback.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "ui/DSpriteHelper.h"

void TargetItem::ScriptGenerator() {
    Bind(m_imgBoard, "m_imgBoard");
    Bind(m_textBoard, "m_textBoard");
}
void TargetItem::Init(std::size_t index) {
    // Picture names count from 1, so index 0 gives "icon_bread01_s".
    DSpriteHelper::SetSprite(m_imgBoard, "icon_bread0" + std::to_string(index + 1) + "_s");
    m_imgBoard->SetNativeSize();
    m_textBoard->SetText("<color=#ff0000>0</color><color=#ffffff>/1</color>");
}
void TargetItem::SetTarget() {
    m_textBoard->SetText("<color=#00ff00>1/1</color>");
    Feedback::Pop(m_go);
}
