/*
 * Passes share requests to the helper and hands its OnMessage replies to Decode. A request made
 * while there is no helper is dropped.
 */
#include "VyxShareLib.h"

void VyxShareLib::Init(ShareCallbackInterface& callback) {
    m_callback = &callback;
    InitHelper("com.bramix.share.VyxShareHelper", Owner().Name());
}

void VyxShareLib::ShowShare(const std::string& param) {
    if (Helper()) Helper()->Tell("ShowShare", param);
}

bool VyxShareLib::OnMessage(std::string_view method, const std::string& text) {
    if (method != "OnMessage") return false;
    Decode(text, "Parse Share Call back failed");
    return true;
}
