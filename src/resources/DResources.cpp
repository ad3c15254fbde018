/*
 * Passes the expiry switches straight to XResource, past the registered service.
 */
#include "DResources.h"

#include "XResource.h"

void DResources::StopAutoResourceExpire() { XResource::StopAutoResourceExpire(); }
void DResources::StartAutoResourceExpire() { XResource::StartAutoResourceExpire(); }
