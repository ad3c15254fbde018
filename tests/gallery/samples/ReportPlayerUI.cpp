/*
 * Shows the report window for one made-up player, whose number and name travel in a shared
 * ReportPlayerParam.
 */
#include "social/ReportPlayerUI.h"

#include "gallery/Sample.h"
#include "social/ReportPlayerParam.h"

static const gallery::Sample<ReportPlayerUI> report({{"", [](ReportPlayerUI& window) {
                                                          window.Init(std::make_shared<ReportPlayerParam>(20001, "Wilhelmina"), true);
                                                      }}});
