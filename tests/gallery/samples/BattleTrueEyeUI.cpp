/*
 * Opens the window within a sample match, which is started before it.
 */
#include "meeting/BattleTrueEyeUI.h"

#include "gallery/Sample.h"
#include "meeting/SampleMatch.h"

static const gallery::Sample<BattleTrueEyeUI> mirrors({{"", [](BattleTrueEyeUI&) {}, [] { sample::Match::Start(); }}});
