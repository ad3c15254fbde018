// The names of bundles, the folder of the downloaded ones, and helpers for their files.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "AssetIndex.h"
#include "XFileUtil.h"
#include "core/BLogger.h"
#include "core/GameCoreConfig.h"
#include "engine/Json.h"
#include "engine/Life.h"

class AssetBundleUtil {
public:
    // Names are digests of paths. The start-up switches it off.
    static inline bool m_abHashMd5 = true;
    static inline bool traceAssetBundleDebug = false;
    // Told of each path that is loaded.
    static inline std::function<void(const std::string& path)> RecordLoadFileFunc;

    // ---- names
    // "UI/Window/LoginUI" lies in "ui_window_loginui". A name without folder stays as it is.
    static std::string GetPathHash(std::string_view path);
    static std::string GetAssetBundleFileName(std::string_view name) { return std::string(name) + ".ab"; }
    static bool IsShaderFile(std::string_view path);
    static std::string GetShaderBundlePath() { return "pexa_shader"; }
    static std::string NormalScenePath(std::string_view sceneName) { return "Assets/Scenes/" + std::string(sceneName) + ".scene"; }
    static std::string Md5Sum(std::string_view bytes);

    static bool IsLoadResourceFromAssetBundle() { return GameCoreConfig::UseAssetBundle; }
    static bool IsLoadSceneFromAssetBundle() { return GameCoreConfig::UseAssetBundle; }
    static bool IsLoadShaderFromAssetBundle() { return GameCoreConfig::UseAssetBundle; }

    // ---- the folder of unpacked and downloaded bundles; ends in "/"
    static void SetExternAssetBundleDir(std::string dir) { m_externAssetBundleDir = std::move(dir); }
    static const std::string& GetExternAssetBundleDir() { return m_externAssetBundleDir; }
    static void SetFileProtocol(std::string protocol) { m_fileProtocol = std::move(protocol); }

    // ---- enciphered bundles
    // The text that bundles are enciphered with; a deployment has its own among the service keys.
    static void SetEncodeKeyText(std::string_view text);
    // Deciphers in place.
    static void DecodeAb(std::string& data);

    // ---- lists
    // The lines up to the first empty one.
    static std::vector<std::string> ReadTextStringList(std::string_view bytes);
    // 0 or empty when missing. A value of another type is logged and counts as missing.
    template <class T> static T ReadJsonKey(const engine::Json& object, std::string_view key) {
        const engine::Json& value = object[key];
        if (value.Is(engine::Json::Kind::None)) return T{};
        try {
            if constexpr (std::is_same_v<T, std::string>) return value.AsText();
            else if constexpr (std::is_same_v<T, bool>) return value.AsBool();
            else return static_cast<T>(value.AsInteger());
        } catch (const engine::JsonKindError& error) {
            BLogger::Error("key: {0} convert type {1} to {2} failed, exception:{3}", key, value.GetKind(), engine::ClassName<T>(), error.what());
            return T{};
        }
    }
    static std::optional<engine::Json::Items> ReadJsonList(const std::string& url, const std::string& content, std::string& error);

    // ---- index files
    // The head of the root file; empty when that cannot be read.
    static AssetRootMetaInfo ParseRootMeta(const std::string& content);
    // None, with the reason, when the text or one of its entries cannot be used. `url` only names the source.
    static std::optional<std::vector<AssetMd5FileInfo>> ParseAssetMd5List(const std::string& url, const std::string& content, std::string& error);

    // ---- files
    static std::optional<std::string> ReadFile(const std::string& path, std::string& errInfo) { return XFileUtil::ReadFile(path, errInfo); }
    static std::optional<std::string> ReadFile(const std::string& path);
    static std::optional<std::string> ReadTextFile(const std::string& path);
    static std::int32_t ReadFileLen(const std::string& path);
    static bool IsFileExist(const std::string& path) { return XFileUtil::IsFileExist(path); }
    static bool WriteToFile(const std::string& dir, const std::string& name, std::string_view data) { return XFileUtil::WriteToFile(dir, name, data); }
    static bool CreateDir(const std::string& dir) { return XFileUtil::CreateDir(dir); }
    static void DeleteFile(const std::string& path) { XFileUtil::DeleteFile(path); }
    static bool DeleteDir(const std::string& dir);

private:
    static inline std::string m_externAssetBundleDir, m_fileProtocol = "file://";
    static inline std::vector<std::uint32_t> s_encKey;
};
