// Makes the folder of downloaded content ready, on the first start and whenever the installed package is another one. The
// marker "asset_time.bytes" is written last: without it the next start begins again.
#pragma once
#include <algorithm>
#include <optional>

#include "StartupUI.h"
#include "core/BBehaviourSingleton.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Routine.h"

class AssetBundlePrepare : public BBehaviourSingleton<AssetBundlePrepare> {
public:
    engine::Routine CheckNeedPrepare();
    engine::Routine StartPrepareAb(engine::Ref<StartupUI> screen);

    // What lies there is of no use: the next start prepares anew.
    void Forget();

    // For content that comes in many pieces.
    struct PendingRead {
        std::string path;
        engine::HttpHandle request;
    };
    // Writes what has arrived and takes it off the list. The progress counts 1 for each file under way. False, with an
    // error, when one fails.
    bool CheckReadList(const std::string& destDir, std::vector<PendingRead>& pending, std::int32_t& finished, float& progress);
    // Appends; the first call replaces an old file.
    static bool WriteFile(const std::string& dir, const std::string& name, std::optional<engine::FileAppender>& stream, std::string_view bytes);
    std::int32_t GetDecompressedCnt() const { return static_cast<std::int32_t>(std::ranges::count(m_decompressedArray, 1)); }
    std::vector<std::int32_t> m_decompressedArray;  // 1 for each part that is done
    std::string TempDecompressDir;

    const std::vector<std::string>& AbFileList() const { return m_abFileList; }
    bool NeedPrepare() const { return m_isNeedPrepare; }
    const std::string& error() const { return m_error; }
    bool IsHaveErr() const { return !m_error.empty(); }

private:
    // Removes the old content. False when some of it stays.
    bool Clear();
    engine::Routine PrepareIndexFile();
    engine::Routine CopyFile(std::string fileName);
    // The files that an installed index names. None, with an error, when it cannot be read.
    std::optional<std::vector<std::string>> ReadIndex(const std::string& name, const std::string& failure);

    std::vector<std::string> m_abFileList;  // of all indexes
    std::string m_error;
    bool m_isNeedPrepare = false;
};
