/*
 * Shows the tip for a finished task, with its words from the text table, half a second into its
 * run.
 */
#include "tasks/TaskTip.h"

#include "Support.h"
#include "core/TextConfigMgr.h"
#include "gallery/Sample.h"

static const gallery::Sample<TaskTip> sample({
    {"",
     [](TaskTip& tip) {
         constexpr std::int32_t kTaskDone = 20100015;
         tip.Init(TextConfigMgr::Instance().GetText(kTaskDone));
         test::StepSeconds(0.5);
     }},
});
