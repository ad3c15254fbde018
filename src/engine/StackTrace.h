#pragma once
#include <string>

namespace engine {

// The running calls, innermost first, one a line. May be empty.
std::string StackTrace();

}  // namespace engine
