/*
 * Prints complaints to stderr and counts them in one counter for the whole program, which
 * Complaints returns.
 */
#include "Problems.h"

#include <algorithm>
#include <cstdio>

namespace packer {
namespace {
int complaints = 0;
}

void Complain(std::string_view file, int line, std::string_view text) {
    std::string place(file);
    if (line > 0) place += ":" + std::to_string(line);
    std::fprintf(stderr, "%s: error: %.*s\n", place.c_str(), static_cast<int>(text.size()), text.data());
    ++complaints;
}

void ComplainLines(std::string_view text) {
    std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
    // Two lines with one break between them count as 2, so the text should not end in a break.
    complaints += 1 + static_cast<int>(std::ranges::count(text, '\n'));
}

int Complaints() { return complaints; }

}  // namespace packer
