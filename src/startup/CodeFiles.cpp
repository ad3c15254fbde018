/*
 * Recognizes code files by their path and checks their bytes against the signature beside them and
 * the packaged key.
 */
#include "CodeFiles.h"

#include "engine/Files.h"
#include "engine/Paths.h"
#include "engine/Signature.h"

// ".dll.bytes" counts anywhere in the path, so "x.dll.bytes.sig" is code too.
bool CodeFiles::IsCode(std::string_view path) { return path.find(".dll.bytes") != path.npos || path.ends_with("libgamecore.so"); }

bool CodeFiles::IsSigned(const std::string& path) {
    const std::optional<std::string> bytes = engine::ReadFile(path);
    return bytes && IsSigned(*bytes, path);
}

bool CodeFiles::IsSigned(std::string_view bytes, const std::string& path) {
    const std::optional<std::string> signature = engine::ReadFile(SignatureOf(path)), key = engine::ReadPackaged("code_key.pem");
    // A missing signature or key gives false.
    return signature && key && engine::IsSignedBy(*key, bytes, *signature);
}
