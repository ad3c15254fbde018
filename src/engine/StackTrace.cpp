/*
 * Collects up to 48 return addresses and writes each as a symbol's name or, without one, as an
 * offset into its module.
 */
#include "StackTrace.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdio>
#include <cstdlib>
#include <memory>

namespace engine {

std::string StackTrace() {
    void* calls[48];
    int count = backtrace(calls, 48);
    std::string text;
    // Entry 0 is this function itself.
    for (int i = 1; i < count; ++i) {
        Dl_info place{};
        if (!dladdr(calls[i], &place)) continue;
        if (place.dli_sname) {
            int failed = 0;
            // The demangler allocates with malloc, hence free. It fails on plain C names, which
            // are then written as they are.
            std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(place.dli_sname, nullptr, nullptr, &failed), &std::free);
            text += failed ? place.dli_sname : name.get();
        } else {  // for addr2line
            // Counted from the module's load address, so it is the same wherever the module was
            // loaded.
            std::ptrdiff_t distance = static_cast<char*>(calls[i]) - static_cast<char*>(place.dli_fbase);
            char offset[24];
            std::snprintf(offset, sizeof offset, "+0x%tx", distance);
            text += offset;
        }
        text += '\n';
    }
    return text;
}

}  // namespace engine
