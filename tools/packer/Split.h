// Makes a package small to install: its bundles go into a pack, which the client fetches at its first start.
#pragma once
#include <string>

namespace packer {

// Writes the small package and the pack into the folder. The pack has to be served under `address`.
bool SplitPackage(const std::string& package, const std::string& folder, const std::string& address);

}  // namespace packer
