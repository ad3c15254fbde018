/*
 * Both mistakes end in an editor fatal; the missing one names the event by turning its hash back
 * into text.
 */
#include "DEventDelegateData.h"

#include "DLogger.h"
#include "StringId.h"

void DEventDelegateBase::ReportRepeated() { DLogger::EditorFatal("repeate add handler"); }

void DEventDelegateBase::ReportMissing() const { DLogger::EditorFatal("delete handle failed, not exist, EvntId: {0}", StringId::HashToString(m_eventType)); }
