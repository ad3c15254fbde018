/*
 * Connects to a native helper and sorts its JSON answers into success and error. InitHelper
 * fetches the helper and registers the node; Decode reads "ret" and calls one of the two hooks of
 * the subclass, if that has a callback.
 */
#include "HelperBridge.h"

#include "DCrashReport.h"
#include "VyxLib.h"
#include "core/DJson.h"
#include "engine/Format.h"
#include "engine/Number.h"
#include "engine/StackTrace.h"

void HelperBridge::InitHelper(std::string_view className, const std::string& nodeName) {
    try {
        engine::NativeRef helperClass = VyxLib::hostActivity() ? engine::NativeClass(className) : nullptr;
        if (!helperClass) return;
        m_helper = helperClass->Ask<engine::NativeRef>("getInstance");
        if (!m_helper) return;
        m_helper->Tell("Init", VyxLib::hostActivity(), nodeName);
        // Set last, so an exception from a call above leaves Have() false even when m_helper is
        // already filled.
        m_have = true;
    } catch (const engine::NativeError&) {  // then there is none
    }
}

void HelperBridge::Decode(const std::string& answer, const char* failure) {
    std::int32_t code = 0;
    DJsonData json = DJson::Deserialize(answer);
    const engine::Json* ret = json ? &json.GetJsonDataObject()["ret"] : nullptr;
    // The code has to be a JSON text such as "0"; a bare number 0 is reported as unreadable.
    if (!ret || !ret->Is(engine::Json::Kind::Text) || !engine::ReadNumber(ret->AsText(), code)) {
        DCrashReport::ReportException(failure, engine::Format("msg:{0}, err:{1}", answer, "no readable \"ret\""), engine::StackTrace());
        return;
    }
    if (!HasCallback()) return;
    if (code != 0) OnHelperError(code, json.GetStringDataByKey("msg"));
    else OnHelperSuccess(answer, json);
}
