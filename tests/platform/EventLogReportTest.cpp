/*
 * Lets the event reporter post to a web server inside the test and checks the JSON that arrives.
 * The server's handler decodes the form body and appends its data to records, while Wait
 * alternates polling the server with engine frames. Both ends share one thread, so a request
 * completes only while something pumps them.
 */
#include "Support.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Paths.h"
#include "engine/Pattern.h"
#include "engine/Phone.h"
#include "engine/Preferences.h"
#include "engine/Text.h"
#include "platform/BaseLibMgr.h"
#include "platform/DEventLogReport.h"
#include "platform/VyxNativeMgr.h"
#include "server/HttpServer.h"

namespace {

// Reads one value of a form body; the field must be present. Plus signs become spaces before the
// escapes are decoded, because an escaped plus would otherwise be lost: "a%2Bb+c" turns into
// "a%2Bb c" and then "a+b c".
std::string Field(const std::string& form, const std::string& name) {
    static const engine::Pattern escaped("%([0-9A-F]{2})");
    std::string value((*engine::Pattern("(?:^|&)" + name + "=([^&]*)").Find(form))[1]);
    return escaped.Replace(engine::ReplaceAll(value, "+", " "), [](const engine::Pattern::Groups& groups) {
        return std::string(1, static_cast<char>(std::stoi(std::string(groups[1]), nullptr, 16)));
    });
}

struct EventLogReportTest : testing::Test {
    std::vector<engine::Json> records;
    std::string appid;
    // The handler writes to records and appid, so the server is declared after them and is
    // destroyed first.
    server::HttpServer web{0, [this](const server::HttpQuestion& question) {
                               appid = Field(question.body, "appid");
                               records.push_back(engine::Json::Parse(Field(question.body, "data")).value());
                               return server::HttpAnswer{"ok"};
                           }};
    EventLogReport& report = EventLogReport::Instance();

    EventLogReportTest() {
        VyxNativeMgr::Init();
        BaseLibMgr::InitLib();
        report.m_reportUrl = web.Url() + "/sync_data";
        report.m_appId = "app";
        engine::Phone::Instance().SetDeviceId("device");
    }
    void Wait(std::size_t count) {
        // The limit of 300 rounds makes a lost report fail the assertion below instead of hanging.
        for (int i = 0; i < 300 && records.size() < count; ++i) {
            web.Poll();
            test::Frames(1);
        }
        ASSERT_EQ(records.size(), count);
    }
};

}  // namespace

TEST_F(EventLogReportTest, SendsStepsFromStoreBuildsOnly) {
    DEventLogReport::StartEnterServer();
    test::Frames(10);
    // A build that is not from the store must leave no trace on disk either, not even the stored
    // event_guid.
    EXPECT_FALSE(engine::FileExists(engine::Paths::Persistent() + "/preferences.json"));

    engine::Phone::Instance().storeBuild = true;
    engine::Phone::Instance().network = engine::NetworkKind::Carrier;
    test::ExpectLog("report data: ");
    test::ExpectLog("Start eventLog report, eventName[event_start_enter_sever] Dur[0]");
    test::ExpectLog("http request: ");
    test::ExpectLog("EventLog report ok");
    DEventLogReport::StartEnterServer();
    Wait(1);
    EXPECT_EQ(appid, "app");
    // This is a copy because the second report may make the vector reallocate, which would
    // invalidate a reference.
    const engine::Json first = records[0];
    EXPECT_EQ(first.Text("#distinct_id") + first.Text("#event_name") + first.Text("#network_type"), "deviceevent_start_enter_sever4G");
    EXPECT_EQ(first.Text("#time").size(), 23u);
    EXPECT_FALSE(first.Has("#duration"));
    EXPECT_EQ(first["properties"].Text("numid"), "440");
    EXPECT_FALSE(first["properties"].Has("error"));
    EXPECT_EQ(first["properties"].Text("Guid"), engine::Preferences::Text("event_guid"));

    test::ExpectLog("Start eventLog report, eventName[event_new] Dur[0]");
    DEventLogReport::SetExtraParam({{"Channel", "mine"}, {"uin", "7"}});
    // The uin given here wins over the 7 from SetExtraParam, while Channel still comes from there.
    // The explicit duration of zero is sent, unlike in the step report above.
    report.ReportEvent("event_new", 0.0f, "broken", {{"uin", "8"}});
    Wait(2);
    const engine::Json& properties = records[1]["properties"];
    EXPECT_TRUE(records[1].Has("#duration"));
    EXPECT_EQ(properties.Text("numid") + properties.Text("Channel") + properties.Text("uin") + properties.Text("error"), "10mine8broken");
    EXPECT_EQ(properties.Text("Guid"), first["properties"].Text("Guid"));
    test::Frames(5);
}
