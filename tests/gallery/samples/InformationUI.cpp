/*
 * Displays the news window with no address set and with one set in ActivityDataMgr.
 */
#include "economy/InformationUI.h"
#include "economy/ActivityDataMgr.h"
#include "gallery/Sample.h"

static const gallery::Sample<InformationUI> sample({
    {"empty", [](InformationUI&) {}},
    {"", [](InformationUI&) {}, [] { ActivityDataMgr::Instance().SetInformationUrl("https://news.example.com/duskwick"); }},
});
