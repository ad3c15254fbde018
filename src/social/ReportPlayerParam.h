// Who is reported.
#pragma once
#include <cstdint>
#include <string>

struct ReportPlayerParam {
    std::int32_t Uin = 0;
    std::string RoleName;
};
