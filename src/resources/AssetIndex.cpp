/*
 * Turns the text of the index files into plain records. ParseRootMeta is lenient and hands back
 * default values when the text is of no use, while ParseAssetMd5List is strict and gives either
 * the full list or none. ReadEntry builds one record and reports an unusable one by throwing,
 * which the list parser turns into an error text.
 */
#include "AssetIndex.h"

#include "AssetBundleUtil.h"
#include "engine/Unpack.h"

using engine::Json;

namespace {

// Throws for what makes the whole list unusable.
AssetMd5FileInfo ReadEntry(const Json& entry) {
    if (!entry.Is(Json::Kind::Object)) throw engine::JsonKindError("no object");
    AssetMd5FileInfo info;
    info.m_md5FilePath = AssetBundleUtil::ReadJsonKey<std::string>(entry, "path");
    info.m_md5Content = AssetBundleUtil::ReadJsonKey<std::string>(entry, "md5");
    info.m_md5ExContent = AssetBundleUtil::ReadJsonKey<std::string>(entry, "md5_ex");
    // Read without ReadJsonKey, which would catch a kind error and put 0 in its place. Here the
    // error travels on to ParseAssetMd5List and ends the list.
    info.m_contentSize = static_cast<std::int32_t>(entry["size"].AsInteger());
    info.m_crc = static_cast<std::uint32_t>(AssetBundleUtil::ReadJsonKey<std::int64_t>(entry, "crc"));
    // Any number but 0 means compressed, whereas "down" below counts for exactly 1 and stays false
    // when absent.
    info.m_compress = AssetBundleUtil::ReadJsonKey<std::int64_t>(entry, "com") != 0;
    if (info.m_contentSize < 0) throw engine::JsonKindError("a size below 0");
    if (entry.Has("down")) info.m_downLoad = entry["down"].AsInteger() == 1;
    // The update writes a file of this name.
    if (!info.m_md5FilePath.empty() && !engine::IsSafeEntryName(info.m_md5FilePath)) throw engine::JsonKindError("path leaves the folder");
    return info;
}

}  // namespace

AssetRootMetaInfo AssetBundleUtil::ParseRootMeta(const std::string& content) {
    AssetRootMetaInfo info;
    std::optional<Json> root = Json::Parse(content);
    if (root && root->Is(Json::Kind::Object)) {
        info.m_version = ReadJsonKey<std::string>(*root, "ver");
        info.m_platform = ReadJsonKey<std::string>(*root, "plat");
        // Exactly 1 sets the flag; a missing key reads as 0 and so gives false.
        info.m_isLua = ReadJsonKey<std::int64_t>(*root, "lua") == 1;
    } else {
        BLogger::Error("parse md5 file failed[{0}] Content[{1}]", "root.byte", content);
    }
    return info;
}

std::optional<std::vector<AssetMd5FileInfo>> AssetBundleUtil::ParseAssetMd5List(const std::string& url, const std::string& content, std::string& error) {
    std::string reason;
    std::optional<Json> root = Json::Parse(content, &reason);
    if (!root) {
        error = engine::Format("parse md5 root file failed[{0}] Content[{1}]", url, content);
        BLogger::Error("parse md5 root file failed[{0}] Content[{1}] Exception[{2}]", url, content, reason);
        return std::nullopt;
    }
    // The root must hold the array under "list"; a bare array at the root is not the expected
    // form.
    if (!(*root)["list"].Is(Json::Kind::Array)) {
        error = engine::Format("parse md5 file failed[{0}] Content[{1}]", url, content);
        BLogger::Error("parse md5 file failed !!!");
        return std::nullopt;
    }
    std::vector<AssetMd5FileInfo> files;
    for (const Json& entry : (*root)["list"].AsArray()) {
        try {
            files.push_back(ReadEntry(entry));
        } catch (const engine::JsonKindError& problem) {
            // One bad entry discards those already read, so an update never works from half a
            // list. The text quotes that entry, not the whole content.
            error = engine::Format("parse list error, url[{0}] content[{1}] err[{2}]", url, entry.Write(), problem.what());
            return std::nullopt;
        }
    }
    return files;
}
