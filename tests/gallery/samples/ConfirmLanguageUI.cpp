#include "gallery/Sample.h"
#include "progression/ConfirmLanguageUI.h"

static const gallery::Sample<ConfirmLanguageUI> sample({{"", [](ConfirmLanguageUI& window) { window.Init(1); }}});
