#include <cstdio>

#include "Problems.h"
#include "Sprites.h"

int main(int count, char** arguments) {
    if (count != 4) return std::fputs("packer SOURCES CACHE PACKAGE\n", stderr), 2;
    packer::Sources sources(arguments[1]);
    packer::Cache cache(arguments[2]);
    packer::Sprites sprites = packer::PackSprites(sources, cache);
    for (auto& set : sprites.sets) {
        std::printf("%s %zu sprites", set.name.c_str(), set.m_entries.size());
        for (auto& p : set.m_pictures) std::printf(" %dx%d %zuK", p.width, p.height, p.png.bytes.size() / 1024);
        std::puts("");
    }
    return packer::Complaints() ? 1 : 0;
}
