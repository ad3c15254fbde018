/*
 * Opens the window and tells it the choice through Init.
 */
#include "progression/ConfirmLanguageUI.h"
#include "gallery/Sample.h"

static const gallery::Sample<ConfirmLanguageUI> sample({{"", [](ConfirmLanguageUI& window) { window.Init(1); }}});
