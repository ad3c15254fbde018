// The steps from the server list into the lobby, for the analytics.
#pragma once
#include "EventLogReport.h"

// Sends named progress events through three layers. Game code calls a static method of
// DEventLogReport, which passes a fixed event name to the registered IEventLogReport;
// EventLogReportImp hands it on to the EventLogReport singleton. Extra parameters take the same
// path and are kept there, not in these classes. The implementation has to be registered first,
// since calls made before that are dropped without a message.
class IEventLogReport {
public:
    virtual ~IEventLogReport() = default;
    virtual void SetExtraParam(const EventLogReport::Pairs& extraParam) = 0;
    virtual void Report(const char* eventName) = 0;
};

class DEventLogReport : public BaseClsTemplate<IEventLogReport> {
public:
    // Goes with every later event.
    static void SetExtraParam(const EventLogReport::Pairs& extraParam) {
        // Parameters set while nothing is registered are not kept for later; the caller has to set
        // them again.
        if (m_imp) m_imp->SetExtraParam(extraParam);
    }

    // Each step has a start, a fail and an end event. No state is kept between them, so the caller
    // alone sees to it that a start is followed by one of the other two.
    static void StartGetServerList() { Report("event_start_get_server_list"); }
    static void FailGetServerList() { Report("event_fail_get_server_list"); }
    static void EndGetServerList() { Report("event_end_get_server_list"); }
    static void StartSelectServer() { Report("event_start_select_server"); }
    static void FailSelectServer() { Report("event_fail_select_server"); }
    static void EndSelectServer() { Report("event_end_select_server"); }
    static void StartEnterServer() { Report("event_start_enter_sever"); }
    static void FailEnterServer() { Report("event_fail_enter_server"); }
    static void EndEnterServer() { Report("event_end_enter_server"); }
    static void StartEnterGameScene() { Report("event_start_enter_game_scene"); }
    static void FailEnterGameScene() { Report("event_fail_enter_game_scene"); }
    static void EndEnterGameScene() { Report("event_end_enter_game_scene"); }
    static void StartCreateRole() { Report("event_start_create_role"); }
    static void FailCreateRole() { Report("event_fail_create_role"); }
    static void EndCreateRole() { Report("event_end_create_role"); }
    static void StartRandomRoleName() { Report("event_start_random_role_name"); }
    static void FailRandomRoleName() { Report("event_fail_random_role_name"); }
    static void EndRandomRoleName() { Report("event_end_random_role_name"); }
    static void StartCheckRoleNameLegal() { Report("event_start_check_role_name_legal"); }
    static void FailCheckRoleNameLegal() { Report("event_fail_check_role_name_legal"); }
    static void EndCheckRoleNameLegal() { Report("event_end_check_role_name_legal"); }
    static void StartLoadingUI() { Report("event_start_loading_ui"); }
    static void FailLoadingUI() { Report("event_fail_loading_ui"); }
    static void EndLoadingUI() { Report("event_end_loading_ui"); }

private:
    // The names passed in are string literals, which last as long as the program, so the bare
    // pointer stays valid even if an implementation holds on to it.
    static void Report(const char* eventName) {
        if (m_imp) m_imp->Report(eventName);
    }
};

// Holds no state of its own, so parameters set here and those set directly on the singleton end up
// in the same place.
class EventLogReportImp : public IEventLogReport {
public:
    void SetExtraParam(const EventLogReport::Pairs& extraParam) override { EventLogReport::Instance().SetCommonExtraParam(extraParam); }
    void Report(const char* eventName) override { EventLogReport::Instance().ReportEvent(eventName); }
};
