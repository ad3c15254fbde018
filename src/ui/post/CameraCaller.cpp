/*
 * Passes the enabling and disabling of a camera's node on to its PostProcessCamera, if one is set.
 */
#include "CameraCaller.h"

#include "PostProcessCamera.h"

void CameraCaller::OnActiveChanged() {
    if (m_postCamera) m_postCamera->OnActiveChanged();
}
