// What is wrong with the content. Each is printed as compilers do, with its place; then no package is written.
#pragma once
#include <string>
#include <string_view>

namespace packer {

// Without a line when it is about the whole file.
void Complain(std::string_view file, int line, std::string_view text);
inline void Complain(std::string_view file, std::string_view text) { Complain(file, 0, text); }
// Text that names its places itself, one a line.
void ComplainLines(std::string_view text);
int Complaints();

}  // namespace packer
