/*
 * Checks a signature over a block of bytes with OpenSSL, whose objects are held by unique_ptr so
 * that each way out frees them.
 */
#include "Signature.h"

#include <openssl/evp.h>
#include <openssl/pem.h>

#include <memory>

bool engine::IsSignedBy(std::string_view publicKey, std::string_view bytes, std::string_view signature) {
    auto octets = [](std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); };
    const std::unique_ptr<BIO, decltype(&BIO_free)> text(BIO_new_mem_buf(publicKey.data(), static_cast<int>(publicKey.size())), BIO_free);
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(PEM_read_bio_PUBKEY(text.get(), nullptr, nullptr, nullptr), EVP_PKEY_free);
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> check(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    // The digest stays null because Ed25519 does its own hashing. A key that did not parse ends
    // the chain before it is used, and only 1 counts as success, since OpenSSL can also report
    // errors as negative numbers.
    return key && EVP_DigestVerifyInit(check.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
           EVP_DigestVerify(check.get(), octets(signature), signature.size(), octets(bytes), bytes.size()) == 1;
}
