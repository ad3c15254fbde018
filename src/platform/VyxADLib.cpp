/*
 * Starts the native advert helper, forwards show and load requests to it, and hands its OnMessage
 * text to Decode. Requests do nothing while there is no helper.
 */
#include "VyxADLib.h"

void VyxADLib::Init(ADCallbackInterface& callback) {
    m_callback = &callback;
    InitHelper("com.bramix.ad.VyxADHelper", Owner().Name());
}

void VyxADLib::ShowVideoAD(const std::string& param) {
    // Unlike in LoadAdReadyEvent, a NativeError from this call reaches the caller.
    if (Helper()) Helper()->Tell("ShowVideoAD", param);
}

void VyxADLib::LoadAdReadyEvent(const std::string& param) {
    try {
        if (Helper()) Helper()->Tell("LoadAdReadyEvent", param);
    } catch (const engine::NativeError&) {  // the video is then loaded when it is shown
    }
}

bool VyxADLib::OnMessage(std::string_view method, const std::string& text) {
    if (method != "OnMessage") return false;
    Decode(text, "Parse Ad Call back failed");
    return true;
}
