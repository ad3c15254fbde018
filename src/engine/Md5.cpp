/*
 * Hashes the bytes with OpenSSL and spells each byte as two digits, high half first; a failed
 * digest gives an empty text.
 */
#include "Md5.h"

#include <openssl/evp.h>

namespace engine {

std::string Md5(std::string_view bytes) {
    unsigned char sum[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), sum, &size, EVP_md5(), nullptr)) return "";
    std::string digits;
    for (unsigned i = 0; i < size; ++i) {
        digits += "0123456789abcdef"[sum[i] >> 4];
        digits += "0123456789abcdef"[sum[i] & 15];
    }
    return digits;
}

}  // namespace engine
