#include "tasks/TouchHint.h"

#include "tasks/Finger.h"

static const engine::RegisterComponent<TouchHint> registered;

void TouchHint::Update() {
    for (const engine::Touch& touch : engine::Input::Instance().Touches())
        if (touch.phase == engine::TouchPhase::Began && Finger::IsIn(Owner(), touch.position)) return Owner().SetActive(false);
}
