#include "gallery/Sample.h"
#include "ui/CommonExplainUI.h"

static const gallery::Sample<CommonExplainUI> sample({
    {"", [](CommonExplainUI& window) { window.InitUI({20580022, 20510037}); }},
});
