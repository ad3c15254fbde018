// Asks once where the phone is.
#pragma once
#include "core/BBehaviourSingleton.h"
#include "engine/Loop.h"

using OnGetLocationCallback = engine::Handler<float, float>;  // longitude, latitude

class LBSBehaviour : public BBehaviourSingleton<LBSBehaviour> {
public:
    // A running question ends without an answer.
    void StartGetLocation(OnGetLocationCallback callback);

private:
    engine::Routine GetLocation();
    OnGetLocationCallback m_callback;
    engine::RoutineHandle m_corutine;
};

class LBSBehaviourHelper {
public:
    static void TryGetLocation(OnGetLocationCallback callback) { LBSBehaviour::Instance()->StartGetLocation(std::move(callback)); }
};
