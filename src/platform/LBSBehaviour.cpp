/*
 * Asks the native location service for one position, in a routine that polls its status once a
 * second. The callback hears only of success; a failure is logged and ends the routine.
 */
#include "LBSBehaviour.h"

#include "engine/Log.h"
#include "engine/Native.h"

namespace {

enum class Status : std::int32_t { Stopped, Initializing, Running, Failed };
Status StatusOf(const engine::NativeRef& service) { return static_cast<Status>(service->Ask<std::int32_t>("Status")); }

}  // namespace

void LBSBehaviour::StartGetLocation(OnGetLocationCallback callback) {
    m_callback = std::move(callback);
    if (m_corutine) m_corutine->Stop();
    m_corutine = engine::StartRoutine(this, "GetLocation", [this] { return GetLocation(); });
}

engine::Routine LBSBehaviour::GetLocation() {
    engine::NativeRef service = engine::NativeClass("engine.Location");
    if (!service || !service->Ask<bool>("IsEnabledByUser")) {
        engine::LogError("Location is not enabled");
        co_return;
    }
    service->Tell("Start");
    int maxWait = 30;
    // Each wait of one second takes one from maxWait, so 30 of them bring it to 0, which counts as
    // a time out. The loop ends earlier when the status leaves Initializing.
    for (; StatusOf(service) == Status::Initializing && maxWait > 0; --maxWait) co_await engine::Seconds(1);
    if (maxWait <= 0) {
        engine::LogError("Location time out");
        co_return;
    }
    if (StatusOf(service) == Status::Failed) {
        engine::LogError("Unable to determine device location");
        co_return;
    }
    m_callback(service->Ask<float>("Longitude"), service->Ask<float>("Latitude"));
    service->Tell("Stop");
    m_callback = {};
}
