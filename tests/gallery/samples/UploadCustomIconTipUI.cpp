#include "progression/UploadCustomIconTipUI.h"
#include "gallery/Sample.h"
#include "Support.h"

static const gallery::Sample<UploadCustomIconTipUI> reminder({{"", [](UploadCustomIconTipUI&) { test::StepSeconds(0.6); }}});
