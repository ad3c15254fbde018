/*
 * Reads two JSON arrays of file names into sets when the single instance is made; later questions
 * only search these sets. A list that cannot be read or parsed is logged and leaves its set empty,
 * so the lookup then answers false for each file.
 */
#include "AssetBundleEncMgr.h"

#include "AssetBundleFileMgr.h"
#include "AssetBundleUtil.h"

AssetBundleEncMgr::AssetBundleEncMgr() : m_cabAbMap(LoadStringMapList("cab_list.bytes")), m_encAbMap(LoadStringMapList("enc_list.bytes")) {}

std::set<std::string> AssetBundleEncMgr::LoadStringMapList(const std::string& file) {
    std::set<std::string> names;
    std::string error;
    std::optional<std::string> content = AssetBundleFileMgr::Instance().ReadTextFile(file, error);
    if (!content || content->empty()) {
        BLogger::Error("read text file failed: {0}", file);
    } else if (std::optional<engine::Json::Items> list = AssetBundleUtil::ReadJsonList(file, *content, error)) {
        for (const engine::Json& name : *list)
            if (name.Is(engine::Json::Kind::Text) && !name.AsText().empty()) names.insert(name.AsText());
    } else {
        BLogger::Error("ParseAssetMd5List: {0} faield", file);
    }
    return names;
}
