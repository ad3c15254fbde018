/*
 * Starts the native screenshot helper, passing it this node's name, and takes in the
 * ScreenShotSuccess message; other method names return false.
 */
#include "VyxScreenShotLib.h"

void VyxScreenShotLib::Init(ScreenShotCallbackInterface& callback) {
    m_callback = &callback;
    InitHelper("com.bramix.screenshot.ScreenShotHelper", Owner().Name());
}

bool VyxScreenShotLib::OnMessage(std::string_view method, const std::string& text) {
    if (method != "ScreenShotSuccess") return false;
    Decode(text, "Parse Share Call back failed");
    return true;
}
