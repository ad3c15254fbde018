/*
 * Shows the icon upload reminder 0.6 seconds after it opens.
 */
#include "progression/UploadCustomIconTipUI.h"
#include "Support.h"
#include "gallery/Sample.h"

static const gallery::Sample<UploadCustomIconTipUI> reminder({{"", [](UploadCustomIconTipUI&) { test::StepSeconds(0.6); }}});
