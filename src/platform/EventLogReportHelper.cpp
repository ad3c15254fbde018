/*
 * Translates the name of a start or login event into the number sent with it as `numid`. The table
 * is constant and the lookup keeps no state, so a new event needs just a new row.
 * EventLogReport::ReportEvent asks for the number each time it builds a record.
 */
#include "EventLogReportHelper.h"

#include <map>

namespace {

// The keys are views of string literals, which live as long as the program; a key made from a
// temporary string would dangle. Names must be unique, as a map keeps just the first of two equal
// keys, but numbers may repeat: both `event_fail_update_ab` and `event_fail_update_ab_index` give
// 210.
const std::map<std::string_view, const char*> kNumbers{
    {"event_startup", "10"},
    {"event_fail_startup", "20"},
    {"event_start_unpack", "30"},
    {"event_fail_unpack", "40"},
    {"event_start_prepare_unpack", "50"},
    {"event_end_prepare_unpack", "60"},
    {"event_fail_prepare_unpack", "70"},
    {"event_start_uncompress", "80"},
    {"event_end_uncompress", "90"},
    {"event_fail_uncompress", "100"},
    {"event_end_unpack", "110"},
    {"event_start_enter_game", "120"},
    {"event_fail_enter_game", "130"},
    {"event_preload_config", "140"},
    {"event_load_scene0", "150"},
    {"event_end_enter_game", "160"},
    {"event_start_check_ver", "170"},
    {"event_end_check_ver", "180"},
    {"event_fail_check_ver", "190"},
    {"event_start_update_ab", "200"},
    {"event_fail_update_ab", "210"},
    {"event_fail_update_ab_index", "210"},
    {"event_end_update_ab", "220"},
    {"event_restart_app", "230"},
    {"event_start_get_server_list", "380"},
    {"event_fail_get_server_list", "390"},
    {"event_end_get_server_list", "400"},
    {"event_start_select_server", "410"},
    {"event_fail_select_server", "420"},
    {"event_end_select_server", "430"},
    {"event_start_enter_sever", "440"},
    {"event_fail_enter_server", "450"},
    {"event_end_enter_server", "460"},
    {"event_start_enter_game_scene", "470"},
    {"event_fail_enter_game_scene", "480"},
    {"event_end_enter_game_scene", "490"},
    {"event_start_create_role", "500"},
    {"event_start_random_role_name", "510"},
    {"event_fail_random_role_name", "520"},
    {"event_end_random_role_name", "530"},
    {"event_start_check_role_name_legal", "540"},
    {"event_fail_check_role_name_legal", "550"},
    {"event_end_check_role_name_legal", "560"},
    {"event_fail_create_role", "570"},
    {"event_end_create_role", "580"},
    {"event_start_loading_ui", "590"},
    {"event_fail_loading_ui", "600"},
    {"event_end_loading_ui", "610"},
};

}  // namespace

// The name must match exactly, including case: `event_end_unpack` gives 110.
std::string EventLogReportHelper::GetNumIdStr(std::string_view eventName) const {
    auto found = kNumbers.find(eventName);
    // An unlisted name gets 10, the number of `event_startup`, so the number alone doesn't
    // identify an event; the record carries the name as well.
    return found == kNumbers.end() ? "10" : found->second;
}
