#include "economy/ActivityDataMgr.h"
#include "gallery/Sample.h"
#include "economy/InformationUI.h"

static const gallery::Sample<InformationUI> sample({
    {"empty", [](InformationUI&) {}},
    {"", [](InformationUI&) {}, [] { ActivityDataMgr::Instance().SetInformationUrl("https://news.example.com/duskwick"); }},
});
