#pragma once
#include <cstdint>
#include <string>

struct NetClientConfig {
    std::int32_t m_sendBuffSize = 102400;
    std::int32_t m_recvBuffSize = 102400;
    std::int32_t connTimeout = 5;  // seconds a try
    std::int32_t connRetryMaxNum = 3;
    std::string encKey;  // of the XXTEA frames
};
