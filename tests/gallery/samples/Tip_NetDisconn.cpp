/*
 * Shows the lost-connection window with the same second number twice, once with 0 as the first and
 * once with 20020061.
 */
#include "ui/Tip_NetDisconn.h"
#include "gallery/Sample.h"

static const gallery::Sample<Tip_NetDisconn> sample({
    {"", [](Tip_NetDisconn& window) { window.InitDisconnInfo(0, 10060, {}, {}); }},
    {"battle", [](Tip_NetDisconn& window) { window.InitDisconnInfo(20020061, 10060, {}, {}); }},
});
