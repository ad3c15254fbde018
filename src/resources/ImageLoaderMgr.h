// The pictures that players upload: loaded one after the other, the last ones kept in memory, all of them on the disk.
//
//     m_shell = ImageLoaderMgr::Instance().AddImagePath({url, 50, 1}, {this, &PlayerHeadItem::OnPicture});
//     m_shell->condition = [self = Ref(this), uin](auto&) { return self && self->m_uin == uin; };
//     …                               // the item shows another player now:
//     m_shell->Dispose();
#pragma once
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "core/BBehaviourSingleton.h"
#include "core/Singleton.h"
#include "engine/Http.h"
#include "engine/Image.h"
#include "engine/Routine.h"

struct LoadImageParam {
    std::string Url;              // only its last part counts: the picture's name
    std::int32_t ImgScale = 100;  // percent, for pictures of the cloud storage
    std::int32_t UploadType = 0;  // a PhotoUploadType
};

class ImageLoaderCallbackShell {
public:
    engine::Handler<engine::SpriteRef> callback;
    std::function<bool(const ImageLoaderCallbackShell&)> condition;  // of the moment when the picture is there

    void OnCallback(engine::SpriteRef picture);  // once
    void Dispose() { callback = {}; }
};

class ImageLoaderMgr : public Singleton<ImageLoaderMgr> {
public:
    static std::string LocalImagePath();

    void Init() {}
    // With `fullPath` the address is used as given. Calls back for a picture only, never for a failure.
    std::shared_ptr<ImageLoaderCallbackShell> AddImagePath(const LoadImageParam& param, engine::Handler<engine::SpriteRef> callBack, bool fullPath = false);
    void ClearData();

    static std::string GetFileNameByPath(std::string_view path);
    static std::string ConvertFinalImagePath(const std::string& prePath, std::int32_t imgScale);
    static std::string GetImageMineByPath(std::string_view path);

    // After each login: the pictures on the disk go when they are too many, or too old.
    void CheckDirCache();
    bool CheckCacheFolderSize(std::int64_t maxSize) const;
    bool CheckLastClearTime();
    // False while a picture loads.
    bool ClearCache(bool showTip);

private:
    struct QueueWaitData {
        std::string m_path;
        std::shared_ptr<ImageLoaderCallbackShell> m_onLoaded;
    };
    void CheckWaitingQueue();
    engine::Routine Load(QueueWaitData wanted, unsigned round);
    void SaveFileData(std::int32_t key, engine::SpriteRef picture);

    std::map<std::int32_t, engine::SpriteRef> m_dicFileCache;  // by the hash of the address
    std::deque<std::int32_t> m_queHash;                        // the oldest first
    std::deque<QueueWaitData> m_queWating;
    bool m_isBusy = false;
    unsigned m_round = 0;  // a load of before `ClearData` does not go on with the queue
};

// Shows a picture by its address. The last five are remembered.
class AsyncImageDownloadBehaviour : public BBehaviourSingleton<AsyncImageDownloadBehaviour> {
public:
    void SetAsyncImage(const std::string& url, engine::Ref<engine::Image> image);

private:
    static constexpr std::size_t _maxCount = 5;
    engine::Routine Download(std::string url, engine::Ref<engine::Image> image);
    std::deque<std::pair<std::int32_t, engine::SpriteRef>> _pics;
};
