/*
 * Turns each failure into one JSON line at the end of a local file. Failures arrive by two ways,
 * calls to ReportException and exceptions in the engine's log, which OnLogged passes to the same
 * method. Init supplies the app, channel and version that go into every report, and SetUserID the
 * user, which is empty until then.
 */
#include "CrashReportImp.h"

#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Format.h"
#include "engine/Json.h"
#include "engine/Paths.h"
#include "engine/Phone.h"

namespace {

constexpr std::int64_t kLargestFile = 1 << 20;

// Read anew for each report. Numbers such as the memory sizes are stored as text, so a reader of
// the file has to parse them.
engine::Json Extras() {
    const engine::Phone& phone = engine::Phone::Instance();
    engine::Json extras;
    extras.Set("ScreenSolution", engine::Format("{0}x{1}", phone.screenWidth, phone.screenHeight));
    extras.Set("deviceModel", phone.model);
    extras.Set("deviceName", phone.name);
    extras.Set("deviceType", phone.type);
    extras.Set("deviceUId", engine::Phone::Instance().DeviceId());
    extras.Set("gDId", std::to_string(phone.graphicsId));
    extras.Set("gDName", phone.graphicsName);
    extras.Set("gDVdr", phone.graphicsVendor);
    extras.Set("gDVer", phone.graphicsVersion);
    extras.Set("gDVdrID", std::to_string(phone.graphicsVendorId));
    extras.Set("graphicsMemorySize", std::to_string(phone.graphicsMemory));
    extras.Set("systemMemorySize", std::to_string(phone.memory));
    extras.Set("engineVersion", phone.engineVersion);
    return extras;
}

}  // namespace

std::string CrashReportImp::FilePath() { return engine::Paths::Persistent() + "/crash-reports.jsonl"; }

void CrashReportImp::Init(const std::string& appID, bool enableDebug, const std::string& channelName, const std::string& assetVersion) {
    m_debug = enableDebug;
    m_channel = channelName;
    m_version = assetVersion;
    m_appID = appID;
    // Subscribes last, so that a report started by the log finds the fields above filled.
    engine::OnLog().Add({this, &CrashReportImp::OnLogged});
}

void CrashReportImp::ReportException(const std::string& exception, const std::string& message, const std::string& stackTrace) {
    engine::Json report;
    report.Set("time", engine::Clock::WallMilliseconds());
    report.Set("app", m_appID);
    report.Set("channel", m_channel);
    report.Set("version", m_version);
    report.Set("user", m_user);
    report.Set("exception", exception);
    report.Set("message", message);
    report.Set("stackTrace", stackTrace);
    report.Set("extras", Extras());
    // Checked before writing, so the file can pass 1048576 bytes by its last report. The next
    // report then deletes the whole file, older reports included, and begins a new one.
    if (engine::FileSize(FilePath()) > kLargestFile) engine::DeleteFile(FilePath());
    engine::FileAppender(FilePath()).Write(report.Write() + "\n");
    if (m_debug) engine::LogPlain("crash report written: " + exception);
}

void CrashReportImp::OnLogged(std::string message, std::string stackTrace, engine::LogKind kind) {
    // Other kinds must be passed over: ReportException itself logs a line in debug mode, and
    // reporting that would lead to a further report.
    if (kind == engine::LogKind::Exception) ReportException("exception", message, stackTrace);
}
