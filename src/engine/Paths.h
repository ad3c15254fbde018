// Where the program's files stand: the installed package, and the folders it may write to.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Paths {
public:
    // The archive with the program's content. Stays the same from run to run: stored keys are made of it.
    static const std::string& Package();
    // The folder "assets" inside it, as an address: "jar:file://<package>!/assets".
    static std::string Streaming() { return "jar:file://" + Package() + "!/assets"; }

    static std::string Persistent() { return Home() + "/files"; }
    static std::string Data() { return Home() + "/data"; }  // what the phone names for large downloads
    static std::string Cache() { return Home() + "/cache"; }

    static void SetPackage(std::string path);
    static void SetHome(std::string folder);

private:
    static const std::string& Home();
};

// A file of the package's folder "assets", by its name there or its address. None when missing.
std::optional<std::string> ReadPackaged(std::string_view name);

// Addresses, with "://" in them, are read from the package, other paths from the disk.
std::optional<std::string> ReadAnywhere(const std::string& path);

}  // namespace engine
