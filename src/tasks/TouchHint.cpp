#include "tasks/TouchHint.h"

#include "tasks/Finger.h"

static const engine::RegisterComponent<TouchHint> registered;

void TouchHint::Update() {
    if (engine::Input::Instance().MouseButtonDown() && Finger::IsIn(Owner())) Owner().SetActive(false);
}
