/*
 * Checks that a signature is accepted for exactly the bytes it was made for. A changed message, a
 * shortened or empty signature and a text that is no key are each answered with false, not with an
 * exception.
 */
#include "engine/Signature.h"

#include <gtest/gtest.h>

TEST(Signature, HoldsForTheSignedBytesOnly) {
    const std::string key =
        "-----BEGIN PUBLIC KEY-----\n"
        "MCowBQYDK2VwAyEA+/x40hlZDvsDsJGSwANlv4JmijScuNneyUnZ+zNZs5o=\n"
        "-----END PUBLIC KEY-----\n";
    std::string signature;
    // Two digits make a byte, so the 128 digits give 64 bytes.
    for (const char* hex =
             "df4b7cd2755a89411161e1777626607c101fbb02343c888f6fc9d21c6172d7d9"
             "2e06a08cd402138b00bfc272e91437d6553f93f956deeced51d2c57d5f97960a";
         *hex; hex += 2)
        signature += static_cast<char>(std::stoi(std::string(hex, 2), nullptr, 16));
    EXPECT_TRUE(engine::IsSignedBy(key, "the village sleeps", signature));
    EXPECT_FALSE(engine::IsSignedBy(key, "the village wakes", signature));
    EXPECT_FALSE(engine::IsSignedBy(key, "the village sleeps", signature.substr(1)));
    EXPECT_FALSE(engine::IsSignedBy(key, "the village sleeps", ""));
    EXPECT_FALSE(engine::IsSignedBy("no key", "the village sleeps", signature));
}
