// Code that comes over the network: it is taken only when the publisher signed it. The signature of "x.dll.bytes" is the
// file "x.dll.bytes.sig" beside it; the key is the package's "code_key.pem". Without a key no code is taken.
#pragma once
#include <string>
#include <string_view>

class CodeFiles {
public:
    static bool IsCode(std::string_view path);
    static std::string SignatureOf(const std::string& path) { return path + ".sig"; }
    // Whether the file on the disk and its signature belong together.
    static bool IsSigned(const std::string& path);
    static bool IsSigned(std::string_view bytes, const std::string& path);
};
