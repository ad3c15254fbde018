// The fuzzer's side of tests/Fuzz.h. FUZZ names the target.
#include <cstdlib>

#include "Fuzz.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const auto read = test::FuzzTarget::All().at(std::getenv("FUZZ"));
    read({data, size});
    return 0;
}
