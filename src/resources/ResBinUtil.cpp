/*
 * Finds a table's file, takes it whole into a string and turns the bytes into rows. Load chooses
 * the source; Read then asks in turn for bytes, a readable head and as many rows as the head
 * tells. The first step that fails is logged and gives none, not a part of the table.
 */
#include "resources/ResBinUtil.h"

#include "platform/DPlatform.h"
#include "resources/DResources.h"
#include "ui/LocalizationHelper.h"

namespace {

// The same file in the translated folder, where there is one, and in the default folder.
template <class F> auto FromFolders(const std::string& fileName, F load) {
    // Without translation the first try is an empty optional, so just the default folder is asked.
    auto found = LocalizationHelper::NeedTranslate ? load(LocalizationHelper::CurLangResPath + "/" + fileName) : decltype(load(fileName)){};
    return found ? found : load(LocalizationHelper::DefaultResPath + "/" + fileName);
}

std::optional<std::string> Load(const std::string& fileName) {
    if (DPlatform::IsPcPlatform() && !DPlatform::IsEditorPlatform()) {
        // A loose file from either folder wins over the packaged ones, even over a packaged
        // translation.
        auto loose = FromFolders(fileName, [](const std::string& path) { return DResources::LoadStreamAsset(path + ".bytes"); });
        if (loose) return loose;
    }
    return FromFolders(fileName, [](const std::string& path) -> std::optional<std::string> {
        auto text = DResources::LoadResourceAsset<engine::TextAsset>("Config/" + path);
        if (!text) return std::nullopt;
        DResources::UnloadBinResource("Config/" + path);
        return std::string(text->Bytes());
    });
}

}  // namespace

OptionalTableRows ResBinUtil::Read(const ProtoBase::Record& type, const std::string& fileName) {
    std::optional<std::string> bytes = Load(fileName);
    if (!bytes) {
        DLogger::Warning("加载配置失败: {0}", fileName);
        return std::nullopt;
    }
    // A file that is there but empty is an error, while a missing one is just a warning.
    if (bytes->empty()) {
        DLogger::Error("加载资源失败: {0}", fileName);
        return std::nullopt;
    }
    ProtoBase::PbReadBuf reader({reinterpret_cast<const std::uint8_t*>(bytes->data()), bytes->size()});
    auto head = ParseTableHead(reader);
    if (!head) {
        DLogger::Error("读取文件头失败");
        return std::nullopt;
    }
    // The head has to be parsed first: it gives the row count and leaves the reader at the first
    // row.
    TableRows table = ReadTableRows(type, head->resnum, reader);
    if (!table.error.empty()) {
        DLogger::Fatal("解析资源容器失败: {0}, 类型:{1}, Ret:{2}", fileName, type.name, table.error);
        return std::nullopt;
    }
    DLogger::Assert(reader.getLeftSize() == 0, "config: ResDef.{0}", type.name);
    return table.rows;
}
