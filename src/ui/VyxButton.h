// A button that can also be held: for one long press, or for clicks that repeat until it is let go.
#pragma once
#include "engine/Look.h"
#include "engine/PointerEvents.h"

using ButtonLongPressEvent = engine::Event<>;
using ButtonStartLongPressEvent = engine::Event<>;
using ButtonCancleLongPressEvent = engine::Event<>;

class VyxButton : public engine::Component,
                  public engine::PointerDownHandler,
                  public engine::PointerUpHandler,
                  public engine::PointerExitHandler,
                  public engine::PointerClickHandler,
                  public engine::Look {
public:
    engine::Event<>& OnClick() { return m_onClick; }
    // Once, when it was held for longer than the threshold; then its release is no click.
    ButtonLongPressEvent& OnLongPress() { return m_onLongPress; }
    ButtonStartLongPressEvent& OnLongPressStart() { return m_onLongPressStart; }
    ButtonCancleLongPressEvent& OnLongPressCancel() { return m_onLongPressCancel; }

    // No more repeated clicks until the next press.
    void BreakClick() { m_isDown = false; }

    void OnPointerDown(engine::PointerData&) override;
    void OnPointerUp(engine::PointerData&) override;
    void OnPointerExit(engine::PointerData&) override;
    void OnPointerClick(engine::PointerData&) override;
    void Change(engine::LookState& state) const override;

    static void Fields(auto field) {
        field("durationThreshold", &VyxButton::durationThreshold);
        field("m_enableCombo", &VyxButton::m_enableCombo);
        field("startPoint", &VyxButton::startPoint);
        field("m_interval", &VyxButton::m_interval);
    }

protected:
    void Update() override;
    void OnDisable() override { isPointerDown = m_isDown = false; }  // nobody tells a hidden node of the release

private:
    float durationThreshold = 0;  // seconds; 0: there is no long press
    ButtonLongPressEvent m_onLongPress;
    ButtonStartLongPressEvent m_onLongPressStart;
    ButtonCancleLongPressEvent m_onLongPressCancel;
    engine::Event<> m_onClick;
    bool isPointerDown = false, longPressTriggered = false;
    float timePressStarted = 0;
    bool m_enableCombo = false;                  // whether clicks repeat
    float startPoint = 0.5f, m_interval = 0.1f;  // seconds to the first repeated click, and between them
    bool m_isDown = false;                       // they do now
    float m_cd = 0;
};
