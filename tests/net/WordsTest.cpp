/*
 * Checks that a text is answered in Chinese when the accept-language header puts zh first, and
 * stays in English for other languages and for an empty or absent header.
 */
#include "server/Words.h"

#include <gmock/gmock.h>

#include "server/HttpServer.h"

namespace {

TEST(Words, AWebPageIsWrittenForItsReader) {
    const std::pair<const char*, const char*> cases[] = {
        {"zh-CN,zh;q=0.9,en;q=0.8", "钻石"}, {"zh", "钻石"}, {"en-GB", "Diamonds"}, {"de", "Diamonds"}, {"", "Diamonds"}};
    for (const auto& [asked, written] : cases) {
        server::HttpQuestion question;
        question.headers["accept-language"] = asked;
        EXPECT_EQ(server::Words{"Diamonds"}.In(question), written) << asked;
    }
    EXPECT_EQ(server::Words{"Diamonds"}.In(server::HttpQuestion{}), "Diamonds");
}

}  // namespace
