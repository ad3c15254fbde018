#include "ReleaseUtil.h"

#include "VyxLibUtil.h"
#include "engine/Files.h"
#include "engine/Phone.h"

std::string ReleaseUtil::GetDataDir() { return VyxLibUtil::GetVyxLib()->GetDataDir(); }
std::int64_t ReleaseUtil::GetStorageFreeSpace() { return VyxLibUtil::GetVyxLib()->GetStorageFreeSpaceSize(); }

bool ReleaseUtil::StartManualDownLoadProg(const std::string& url) {
    if (url.starts_with("market:")) return engine::OpenInBrowser(url, true);
    return VyxLibUtil::GetVyxLib()->ManualDownload(url);
}

void ReleaseUtil::OnGameEnter() { engine::DeleteFilesIn(GetDataDir() + "/prog"); }
