/*
 * Forwards questions about storage to the platform library, hands a program's address to the phone
 * or the browser, and empties the package folder when the game is entered.
 */
#include "ReleaseUtil.h"

#include "VyxLibUtil.h"
#include "engine/Files.h"
#include "engine/Phone.h"

std::string ReleaseUtil::GetDataDir() { return VyxLibUtil::GetVyxLib()->GetDataDir(); }
std::int64_t ReleaseUtil::GetStorageFreeSpace() { return VyxLibUtil::GetVyxLib()->GetStorageFreeSpaceSize(); }

bool ReleaseUtil::StartManualDownLoadProg(const std::string& url) {
    // An address that begins with "market:" skips the phone's downloader. For others the browser
    // is tried only when the downloader refuses.
    return (!url.starts_with("market:") && VyxLibUtil::GetVyxLib()->ManualDownload(url)) || engine::OpenInBrowser(url, true);
}

void ReleaseUtil::OnGameEnter() { engine::DeleteFilesIn(GetDataDir() + "/prog"); }
