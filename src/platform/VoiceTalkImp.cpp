/*
 * Starts and stops the native voice service and wraps its calls with a logged result. Init creates
 * the node that receives messages, names it to the service and then starts the service. m_inited
 * follows the result and gates the calls made through Do.
 */
#include "VoiceTalkImp.h"

#include "engine/Node.h"

bool VoiceTalkImp::Succeeded(std::string_view what, std::int32_t result) {
    if (result != 0) engine::LogError(engine::Format("voice room: {0} failed with {1}", what, result));
    else engine::LogPlain(engine::Format("voice room: {0}", what));
    return result == 0;
}

void VoiceTalkImp::Init(const std::string& key, const std::string& secret, ServerZone serverZone) {
    if (m_inited) return;
    if (!engine::NativeClass("engine.VoiceRooms")) return engine::LogPlain("this phone has no voice rooms");
    // Ends a session the native side may still hold. A failure here is only logged and does not
    // stop Init.
    UnInit();
    engine::Ref<engine::Node> node = engine::Node::Create("VoiceTalkBehaviour");
    node->KeepAcrossScenes();
    m_behaviour = node->Add<VoiceTalkBehaviour>();
    // The receiver is named before the Init call, so messages sent during that call can already
    // have a target.
    CallSdk("SetReceiver", node->Name());
    m_inited = Succeeded("Init", CallSdk("Init", key, secret, static_cast<std::int32_t>(serverZone), ""));
}

void VoiceTalkImp::UnInit() {
    // A failed UnInit keeps m_inited as it was, and after a successful start Init then still
    // returns early.
    if (Succeeded("UnInit", CallSdk("UnInit"))) m_inited = false;
}

bool VoiceTalkImp::JoinChannel(const std::string& userID, const std::string& roomID, EVoiceUserRole userRole, bool checkRoomExist) {
    return Do("JoinChannel", userID, roomID, static_cast<std::int32_t>(userRole), checkRoomExist);
}

bool VoiceTalkImp::SetVolume(std::uint32_t volume) {
    Do("SetVolume", static_cast<std::int32_t>(volume));
    return m_inited;
}
