/*
 * Turns a step of the start into a JSON record and posts it as a form. ReportEvent first checks
 * whether reporting applies, then takes the time once and collects the properties of phone, build
 * and install. The common pairs, the event's number and the caller's own pairs follow in that
 * order. The install's id and first start are kept in the preferences, so they stay the same from
 * run to run. The reply is only logged.
 */
#include "EventLogReport.h"

#include <cmath>
#include <ctime>

#include "DPlatform.h"
#include "DVyxLib.h"
#include "EventLogReportHelper.h"
#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "engine/Clock.h"
#include "engine/Json.h"
#include "engine/Phone.h"
#include "engine/Preferences.h"
#include "engine/Random.h"
#include "net/HttpConnection.h"

namespace {

using engine::Json;
using engine::Phone;
using engine::Preferences;

// Made on first use and stored at once, so later events and runs carry the same id until the
// preferences are cleared.
std::string InstallID() {
    std::string guid = Preferences::Text("event_guid");
    if (guid.empty()) Preferences::SetText("event_guid", guid = engine::NewGuid());
    return guid;
}

std::int32_t FirstStartUp() {
    std::int32_t seconds = Preferences::Integer("event_first_start_up");
    // Zero stands for not yet stored. The time is that of the first report, not of the install,
    // since nothing else writes it here.
    if (seconds == 0) Preferences::SetInteger("event_first_start_up", seconds = static_cast<std::int32_t>(engine::Clock::WallMilliseconds() / 1000));
    return seconds;
}

// The publisher's id comes first, the phone's own second. An exception leaves `id` empty, so
// failure and an empty answer end in the same fallback.
std::string DeviceID() {
    std::string id;
    try {
        id = DVyxLib::GetVyxSdkDeviceID();
    } catch (const std::exception&) {  // then the phone's own
    }
    return id.empty() ? DVyxLib::GetDeviceID() : id;
}

// Carrier is reported as 4G whatever the actual generation. None shares `unknown` with values not
// listed.
const char* NetworkType() {
    switch (Phone::Instance().network) {
        case engine::NetworkKind::Carrier: return "4G";
        case engine::NetworkKind::Local: return "wifi";
        case engine::NetworkKind::None: break;
    }
    return "unknown";
}

struct LocalTime {
    std::string text;      // 2026-01-31 23:59:59.999
    std::int64_t seconds;  // as if the local time were that of Greenwich
};
LocalTime Now() {
    std::int64_t now = engine::Clock::WallMilliseconds();
    std::time_t whole = now / 1000;
    std::tm parts{};
    localtime_r(&whole, &parts);
    char text[32], milliseconds[8];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &parts);
    // Padded to three digits, so that 7 milliseconds read `.007` and not `.7`.
    std::snprintf(milliseconds, sizeof milliseconds, ".%03d", static_cast<int>(now % 1000));
    // timegm reads the local parts as if they were UTC: at UTC+8 the result is 28800 more than the
    // real time. Half a second or more rounds up, so `.499` keeps the second and `.500` adds one;
    // the text isn't rounded.
    return {std::string(text) + milliseconds, timegm(&parts) + (now % 1000 >= 500)};
}

void SetAll(Json& object, const EventLogReport::Pairs& pairs) {
    for (const auto& [key, value] : pairs) object.Set(key, value);
}

// Takes the time as a parameter so that `eventtime` here and `#time` in the record come from one
// reading of the clock.
Json Properties(const LocalTime& now) {
    const Phone& phone = Phone::Instance();
    std::string channel = DVyxLib::GetChannelName();
    Json json;
    json.Set("Channel", DVyxLib::IsSDKVersion() ? channel : "Editor");
    json.Set("OS", phone.system);
    json.Set("DeviceName", phone.name);
    json.Set("DeviceModel", phone.model);
    json.Set("AbVersion", BaseConfigInfo::AbVersion);
    json.Set("Guid", InstallID());
    json.Set("channel_name", channel);
    json.Set("reginid", BaseConfigInfo::PlatformName);
    json.Set("FirstStartUpTime", std::to_string(FirstStartUp()));
    json.Set("device_id", DeviceID());
    json.Set("aid", DVyxLib::GetStatisticsName());
    json.Set("eventtime", now.text);
    json.Set("eventtime1", std::to_string(now.seconds));
    return json;
}

}  // namespace

void EventLogReport::ReportEvent(const std::string& eventName, bool hasDurTime, float duration, const std::string& error, const Pairs& extraParam) {
    // Leaves before anything is read or stored, so a build that doesn't report creates no install
    // id either. iOS is left out even in a store build.
    if (!DVyxLib::IsSDKVersion() || DPlatform::IsIosPlatform() || m_reportUrl.empty() || m_appId.empty()) return;
    LocalTime now = Now();
    Json properties = Properties(now);
    SetAll(properties, m_extraParam);
    properties.Set("numid", EventLogReportHelper::Instance().GetNumIdStr(eventName));
    SetAll(properties, extraParam);
    if (!error.empty()) properties.Set("error", error);

    Json record;
    // Both ids are the device's, not an account's, so two players on one phone share them.
    record.Set("#distinct_id", DeviceID());
    record.Set("#type", "track");
    record.Set("#device_id", DeviceID());
    record.Set("#app_version", BaseConfigInfo::AbVersion);
    record.Set("#network_type", NetworkType());
    record.Set("#time", now.text);
    record.Set("properties", std::move(properties));
    record.Set("#event_name", eventName);
    // Left out rather than sent as 0 when the caller measured nothing, so that a measured duration
    // of 0 can be told apart.
    if (hasDurTime) record.Set("#duration", static_cast<double>(duration));

    engine::HttpForm form;
    form.fields = {{"appid", m_appId}, {"data", record.Write()}};
    // Index 1 is the record, by the order of the list above. It has to be read before the form is
    // moved into the request.
    BLogger::Error("report data: {0}", form.fields[1].second);
    BLogger::Error("Start eventLog report, eventName[{0}] Dur[{1}]", eventName, duration);
    // The name and duration are captured by value, since the caller's string may be gone when the
    // reply comes.
    HttpConnection::Instance()->Request(m_reportUrl, std::move(form),
                                        {this,
                                         [this, eventName, duration](CSMsgResult result, std::string response) {
                                             // A failed report is lost: it is neither stored nor
                                             // sent again here.
                                             if (result != CSMsgResult::NoError)
                                                 BLogger::Warning("Event log report  failed, url:{0}, err: {1}", m_reportUrl, result);
                                             else
                                                 BLogger::EditorWarning("EventLog report ok, eventName[{0}] Dur[{1}] Response:{2}", eventName, duration,
                                                                        response);
                                         }},
                                        10, false);
}
