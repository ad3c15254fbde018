// Downloads the pack of content, then goes back to the first scene.
#pragma once
#include "DownloadUIBase.h"

class CdnDownBehaviour : public DownloadUIBase {
public:
    static void Fields(auto field) { DownloadUIBase::Fields(field); }

protected:
    void Start() override;
    void OnDestroy() override;
    engine::Routine CortShowDownloadStatus() override;

private:
    void StartDownload();
};
