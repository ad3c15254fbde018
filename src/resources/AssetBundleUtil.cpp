/*
 * Turns resource paths into bundle names, deciphers bundle bytes and wraps file and JSON access so
 * that failures are logged or handed back as text. SetEncodeKeyText stores the one key that
 * DecodeAb later uses, so it has to run before the first bundle is deciphered. The remaining
 * functions work on their arguments and the naming switch, and can be called in any order.
 */
#include "AssetBundleUtil.h"

#include <algorithm>

#include "engine/Files.h"
#include "engine/Math.h"
#include "engine/Md5.h"
#include "engine/Text.h"
#include "net/FastXXTEA.h"

// A name without slashes comes back untouched, upper case included. With digests on, the path is
// hashed exactly as given, so "UI/A" and "ui/A" get different names; with them off, case and the
// kind of slash no longer matter.
std::string AssetBundleUtil::GetPathHash(std::string_view path) {
    if (path.find_first_of("/\\") == path.npos) return std::string(path);
    if (m_abHashMd5) return Md5Sum(path);
    std::string name = engine::LowerCase(path);
    std::replace_if(
        name.begin(), name.end(), [](char c) { return c == '/' || c == '\\'; }, '_');
    return name;
}

bool AssetBundleUtil::IsShaderFile(std::string_view path) {
    std::string lower = engine::LowerCase(path);
    return lower.ends_with(".shader") || lower.ends_with(".cginc");
}

std::string AssetBundleUtil::Md5Sum(std::string_view bytes) { return engine::Md5(bytes); }

void AssetBundleUtil::SetEncodeKeyText(std::string_view text) { s_encKey = FastXXTEA::ToUInt32Array(text, false); }

// The cipher gets just a pointer and a size, so the string keeps its length while its bytes
// change.
void AssetBundleUtil::DecodeAb(std::string& data) { FastXXTEA::DexxV2({reinterpret_cast<std::uint8_t*>(data.data()), data.size()}, s_encKey); }

std::vector<std::string> AssetBundleUtil::ReadTextStringList(std::string_view bytes) { return engine::Lines(bytes); }

// Accepts nothing but an array at the root. `error` is written on failure alone, and the parser's
// own reason goes to the log, not to the caller.
std::optional<engine::Json::Items> AssetBundleUtil::ReadJsonList(const std::string& url, const std::string& content, std::string& error) {
    std::string reason;
    std::optional<engine::Json> json = engine::Json::Parse(content, &reason);
    if (!json) {
        error = engine::Format("parse md5 root file failed[{0}] Content[{1}]", url, content);
        BLogger::Error("parse md5 root file failed[{0}] Content[{1}] Exception[{2}]", url, content, reason);
    } else if (!json->Is(engine::Json::Kind::Array)) {
        error = engine::Format("parse md5 file failed[{0}] Content[{1}]", url, content);
        BLogger::Error("parse md5 file failed !!!");
    } else {
        return json->AsArray();
    }
    return std::nullopt;
}

std::optional<std::string> AssetBundleUtil::ReadFile(const std::string& path) {
    std::string errInfo;
    std::optional<std::string> bytes = ReadFile(path, errInfo);
    if (!bytes) BLogger::Error("ReadFile failed: {0}", errInfo);
    return bytes;
}

// Unlike the one-argument ReadFile, this drops the reason and logs nothing itself, so it suits
// files that may be missing.
std::optional<std::string> AssetBundleUtil::ReadTextFile(const std::string& path) {
    std::string errInfo;
    return ReadFile(path, errInfo);
}

std::int32_t AssetBundleUtil::ReadFileLen(const std::string& path) { return engine::ToInteger<std::int32_t>(static_cast<double>(engine::FileSize(path))); }

bool AssetBundleUtil::DeleteDir(const std::string& dir) {
    if (engine::DeleteFolder(dir)) return true;
    BLogger::Error("DeleteDir dir[{0}] failed, error[{1}]", dir, "cannot be deleted");
    return false;
}
