// The MD5 sum that names downloaded files. No protection against anybody.
#pragma once
#include <string>
#include <string_view>

namespace engine {

std::string Md5(std::string_view bytes);  // 32 hexadecimal digits in lower case

}  // namespace engine
