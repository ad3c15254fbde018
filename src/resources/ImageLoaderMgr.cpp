/*
 * Fetches pictures by address, one at a time, from memory, then disk, then the network.
 * AddImagePath queues a request; CheckWaitingQueue serves those in memory at once and starts Load
 * for the first that is not, and Load calls it again when finished. m_isBusy marks a running
 * queue, and m_round lets ClearData disown a load still under way. The disk folder is emptied by
 * size or by age. AsyncImageDownloadBehaviour is a simpler path with its own short list and no
 * disk.
 */
#include "ImageLoaderMgr.h"

#include "ParamConfigMgr.h"
#include "core/BLogger.h"
#include "core/ClientSaveData.h"
#include "core/DFileUtil.h"
#include "core/DStringUtil.h"
#include "core/RoutineMgr.h"
#include "core/SystemSaveData.h"
#include "core/TimeUtil.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Paths.h"
#include "engine/Picture.h"
#include "engine/Text.h"
#include "platform/PlatformConfigMgr.h"
#include "ui/UISys.h"

using engine::SpriteRef;

namespace {

constexpr std::size_t kKeptInMemory = 50;

// They are other players': what is too large is refused like any failed download.
SpriteRef Decode(const std::string& bytes, engine::Vec2 pivot) {
    std::optional<engine::Pixels> pixels = engine::DecodePicture(bytes);
    return pixels ? engine::WholeSprite("", std::make_shared<engine::Texture>(std::move(*pixels)), pivot) : nullptr;
}

// A server that stays silent keeps nobody else's pictures waiting.
engine::Until Finished(engine::HttpHandle request) {
    constexpr double kLongest = 30;
    const double deadline = engine::Clock::RealtimeSinceStartup() + kLongest;
    // The wait ends when the request is done, when more bytes than the limit have come in, or
    // after 30 seconds. Callers must therefore still ask IsDone: the last two cases can leave the
    // request unfinished.
    return engine::Until(
        [=] { return request->IsDone() || request->Bytes().size() > engine::kLargestPicture || engine::Clock::RealtimeSinceStartup() >= deadline; });
}

}  // namespace

void ImageLoaderCallbackShell::OnCallback(SpriteRef picture) {
    // The callback is taken out before it runs, so it fires at most once, even if it leads back
    // here. A missing picture or a failed condition uses it up as well.
    engine::Handler<SpriteRef> call = std::exchange(callback, {});
    if (picture && (!condition || condition(*this))) call(picture);
}

std::string ImageLoaderMgr::LocalImagePath() { return engine::Paths::Persistent() + "/ImageCache"; }

// ---- names

std::string ImageLoaderMgr::GetFileNameByPath(std::string_view path) {
    // "a/b.jpg" gives "b.jpg"; a path without a slash gives an empty name, not the path itself.
    std::size_t at = path.find_last_of("/\\");
    return at == path.npos ? "" : std::string(path.substr(at + 1));
}

std::string ImageLoaderMgr::ConvertFinalImagePath(const std::string& prePath, std::int32_t imgScale) {
    // A scale of 50 appends "?imageMogr2/thumbnail/!50p", which asks the image server for half
    // size.
    return prePath + engine::Format("?imageMogr2/thumbnail/!{0}p", imgScale);
}

std::string ImageLoaderMgr::GetImageMineByPath(std::string_view path) {
    // "a/B.PNG" gives "image/png"; without a dot the answer is "image/jpg".
    std::size_t at = path.rfind('.');
    return "image/" + (at == path.npos ? "jpg" : engine::LowerCase(path.substr(at + 1)));
}

// ---- the queue

std::shared_ptr<ImageLoaderCallbackShell> ImageLoaderMgr::AddImagePath(const LoadImageParam& param, engine::Handler<SpriteRef> callBack, bool fullPath) {
    // With `fullPath` the address is used as it stands, otherwise it is built from the file name
    // and the upload type. If the picture is in memory and the queue is idle, the callback runs
    // before this returns.
    auto shell = std::make_shared<ImageLoaderCallbackShell>();
    std::string url = param.Url;
    if (!fullPath) {
        auto uploadType = static_cast<PhotoUploadType>(param.UploadType);
        url = DStringUtil::ConvertImagePath(GetFileNameByPath(param.Url), PlatformConfigMgr::Instance().GetDownloadImagePath(uploadType));
        if (!url.empty() && uploadType == PhotoUploadType::Cos) url = ConvertFinalImagePath(url, param.ImgScale);
    }
    // Nothing is queued for an empty address: the shell comes back without a callback and none
    // will be called.
    if (url.empty()) return shell;
    shell->callback = std::move(callBack);
    m_queWating.push_back({url, shell});
    // While busy, the running loop or the end of the current Load picks the new entry up.
    if (!m_isBusy) CheckWaitingQueue();
    return shell;
}

void ImageLoaderMgr::CheckWaitingQueue() {
    m_isBusy = true;  // callbacks may ask for more
    while (!m_queWating.empty()) {
        // Moved out and removed before the callback, which may add to the queue or clear it.
        QueueWaitData wanted = std::move(m_queWating.front());
        m_queWating.pop_front();
        auto known = m_dicFileCache.find(engine::TextHash(wanted.m_path));
        if (known == m_dicFileCache.end()) {
            RoutineMgr::Instance().StartGlobalRoutine(
                "LoadImage", [this](QueueWaitData next, unsigned round) { return Load(next, round); }, wanted, m_round);
            // Leaves m_isBusy set on purpose: Load now owns the queue and comes back here when it
            // is done.
            return;
        }
        engine::Guard("picture", [&] { wanted.m_onLoaded->OnCallback(known->second); });
    }
    m_isBusy = false;
}

engine::Routine ImageLoaderMgr::Load(QueueWaitData wanted, unsigned round) {
    constexpr engine::Vec2 centre{0.5f, 0.5f};
    // The hash covers the whole address, scale suffix included, so each scale is kept separately.
    // It names both the memory entry and the file.
    std::int32_t key = engine::TextHash(wanted.m_path);
    std::string file = LocalImagePath() + "/" + std::to_string(key);
    SpriteRef picture;
    if (DFileUtil::Exists(file)) {
        std::optional<std::string> bytes = DFileUtil::ReadFile(file);
        picture = bytes ? Decode(*bytes, centre) : nullptr;
        if (!picture) DFileUtil::DeleteFile(file);  // the next request downloads it again
    } else {
        engine::HttpHandle request = engine::HttpRequest::Get(wanted.m_path);
        co_await Finished(request);
        // A request that ran out of time is not done and counts as failed.
        if (request->IsDone() && request->Error().empty()) picture = Decode(request->Bytes(), centre);
        // The bytes are stored as received, and just when they could be decoded, so an error page
        // does not end up on disk.
        if (picture) DFileUtil::WriteToFile(LocalImagePath(), std::to_string(key), request->Bytes());
    }
    if (!picture) BLogger::Warning("no picture: {0}", wanted.m_path);
    // ClearData has run during the wait. A newer load may own the queue by now, so this one must
    // touch neither the cache nor m_isBusy.
    if (round != m_round) co_return;
    if (picture) {
        SaveFileData(key, picture);
        engine::Guard("picture", [&] { wanted.m_onLoaded->OnCallback(picture); });
    }
    // Needed after a failure too; otherwise m_isBusy would stay set and the queue would stand
    // still.
    CheckWaitingQueue();
}

void ImageLoaderMgr::SaveFileData(std::int32_t key, SpriteRef picture) {
    // A known key is not queued again, so m_queHash holds each key once and matches the map. The
    // oldest entry leaves first, however often it was used: the 51st picture pushes out the first.
    if (!m_dicFileCache.emplace(key, std::move(picture)).second) return;
    m_queHash.push_back(key);
    if (m_queHash.size() <= kKeptInMemory) return;
    m_dicFileCache.erase(m_queHash.front());
    m_queHash.pop_front();
}

void ImageLoaderMgr::ClearData() {
    m_dicFileCache.clear();
    m_queHash.clear();
    m_queWating.clear();
    m_isBusy = false;
    // Raising the round makes a load in progress stop at its check, since the queue may already be
    // running anew.
    ++m_round;
}

// ---- the disk

void ImageLoaderMgr::CheckDirCache() {
    constexpr std::int64_t MiB = 1 << 20;
    std::int32_t maxMiB = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::ImageDirCacheMaxSize);
    // A limit of 0 switches to the age rule. Otherwise the size decides: 64 means 64 * 1048576 =
    // 67108864 bytes.
    if (maxMiB == 0 ? CheckLastClearTime() : CheckCacheFolderSize(maxMiB * MiB)) ClearCache(false);
}

bool ImageLoaderMgr::CheckCacheFolderSize(std::int64_t maxSize) const {
    std::int64_t sum = 0;
    // A folder that cannot be listed counts as empty. The sum stops at the first file that takes
    // it over the limit; exactly `maxSize` is still allowed.
    for (const std::string& file : DFileUtil::GetDirectoryFiles(LocalImagePath() + "/").value_or(std::vector<std::string>{})) {
        sum += DFileUtil::GetFileSize(file);
        if (sum <= maxSize) continue;
        BLogger::Info("[ImageLoader]CacheFolderSize is bigger than maxSize({0})", maxSize);
        return true;
    }
    BLogger::Info("[ImageLoader]CacheFolderSize:{0}. maxSize:{1}", sum, maxSize);
    return false;
}

bool ImageLoaderMgr::CheckLastClearTime() {
    constexpr std::int64_t day = 86400;
    auto& saved = ClientSaveData::Instance().GetSaveData<SystemSaveData>();
    BLogger::Info("[ImageLoader]systemSD.m_imageCacheLastClearTime:{0}", saved.m_imageCacheLastClearTime);
    std::int64_t now = TimeUtil::GetClientSec();
    // No time stored yet: the interval starts now, so the first check never clears.
    if (saved.m_imageCacheLastClearTime == 0) {
        saved.m_imageCacheLastClearTime = now;
        saved.Save();
        return false;
    }
    BLogger::Info("[ImageLoader]nowTime:{0}", now);
    std::int64_t days = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::ImageDirCacheIntervalTime);
    // An interval of 0 days or less turns clearing off. With 7 days, more than 604800 seconds must
    // have passed.
    return days > 0 && days * day < now - saved.m_imageCacheLastClearTime;
}

bool ImageLoaderMgr::ClearCache(bool showTip) {
    constexpr std::int32_t cleared = 20200044, busy = 20200045;
    if (showTip) UISys::Mgr().ShowTipMsg(m_isBusy ? busy : cleared);
    // A running load may be reading or writing the folder, so clearing is refused until the queue
    // is idle. Pictures in memory stay either way.
    if (m_isBusy) return false;
    DFileUtil::DeleteDir(LocalImagePath());
    auto& saved = ClientSaveData::Instance().GetSaveData<SystemSaveData>();
    // Clearing by hand or by size also restarts the interval of the age rule.
    saved.m_imageCacheLastClearTime = TimeUtil::GetClientSec();
    saved.Save();
    BLogger::Info("[ImageLoader]ClearCache");
    return true;
}

// ---- pictures by address

void AsyncImageDownloadBehaviour::SetAsyncImage(const std::string& url, engine::Ref<engine::Image> image) {
    if (url.empty()) return;
    for (const auto& [key, picture] : _pics)
        if (key == engine::TextHash(url) && image) {
            image->SetSprite(picture);
            return image->Owner().SetActive(true);
        }
    engine::StartRoutine(
        this, "SetAsyncImage", [this](std::string from, engine::Ref<engine::Image> to) { return Download(from, to); }, url, image);
}

engine::Routine AsyncImageDownloadBehaviour::Download(std::string url, engine::Ref<engine::Image> image) {
    engine::HttpHandle request = engine::HttpRequest::Get(url);
    co_await Finished(request);
    SpriteRef picture = request->IsDone() && request->Error().empty() ? Decode(request->Bytes(), {0, 0}) : nullptr;
    // The image may have gone during the download, so it is tested again. On failure it keeps what
    // it showed before.
    if (!picture || !image) co_return;
    image->SetSprite(picture);
    image->Owner().SetActive(true);
    _pics.emplace_back(engine::TextHash(url), picture);
    // The oldest picture is dropped from the list; an image that shows it holds its own sprite.
    if (_pics.size() > _maxCount) _pics.pop_front();
}
