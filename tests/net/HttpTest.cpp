/*
 * Runs engine::Http requests against a server in the same process, which keeps the last question
 * and returns whatever answer the test has set. Web requests make progress while the server is
 * polled and frames are stepped, so a test starts one, finishes it and then compares both sides.
 * Local files need no such steps.
 */
#include "engine/Http.h"

#include "Support.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "server/HttpServer.h"

namespace {

using engine::HttpForm;
using engine::HttpHandle;
using engine::HttpRequest;
using server::HttpAnswer;
using server::HttpQuestion;

struct HttpTest : testing::Test {
    HttpQuestion asked;
    HttpAnswer answer{"hello"};
    server::HttpServer web{0, [this](const HttpQuestion& question) {
                               asked = question;
                               return answer;
                           }};

    // Frames until it is done, at most so many seconds.
    bool Finish(const HttpHandle& request, double seconds = 5) {
        for (double left = seconds; left > 0 && !request->IsDone(); left -= 1.0 / 60) {
            web.Poll();
            test::Frames(1);
        }
        return request->IsDone();
    }
};

TEST_F(HttpTest, GetsAndPosts) {
    // The byte order mark in front must not reach Text, where it would upset a parser.
    answer.body = "\xEF\xBB\xBF{}";
    HttpHandle get = HttpRequest::Get(web.Url() + "/a b?name=" + engine::EscapeUrl("ä&b=c d"));
    ASSERT_TRUE(Finish(get));
    EXPECT_EQ(get->Error(), "");
    EXPECT_EQ(get->Text(), "{}");
    EXPECT_EQ(get->Progress(), 1);
    EXPECT_EQ(asked.method + asked.path + asked.Param("name"), "GET/a bä&b=c d");

    // Without a file the fields go url-encoded; the & in the value has to become %26, or b would
    // arrive as a field of its own.
    HttpHandle form = HttpRequest::Post(web.Url(), HttpForm{{{"event", "a&b"}, {"uin", "7"}}, {}});
    ASSERT_TRUE(Finish(form));
    EXPECT_EQ(asked.method + asked.body, "POSTevent=a%26b&uin=7");

    // The file's name is the user's: it must not add a header or end the quotes.
    HttpHandle upload = HttpRequest::Post(web.Url(), HttpForm{{{"uin", "7"}}, {{"img", "a\"\r\nX: y.png", "image/png", std::string("\0\1", 2)}}});
    ASSERT_TRUE(Finish(upload));
    // The length is given because the content starts with a zero byte, which would end a plain
    // literal.
    EXPECT_THAT(asked.body,
                testing::HasSubstr("name=\"img\"; filename=\"a%22%0D%0AX: y.png\"\r\nContent-Type: image/png\r\n\r\n" + std::string("\0\1\r\n", 4)));

    HttpHandle body = HttpRequest::Post(web.Url(), engine::HttpBody{"[1]", "application/json", {{"X-Key", "k\r\nZ: z"}}});
    ASSERT_TRUE(Finish(body));
    // The line break in the value is dropped, so the rest cannot become a header of its own.
    EXPECT_EQ(asked.body + asked.headers["content-type"] + asked.headers["x-key"], "[1]application/jsonkZ: z");
}

TEST_F(HttpTest, TellsFailures) {
    answer = {"no", 404};
    HttpHandle missing = HttpRequest::Get(web.Url());
    ASSERT_TRUE(Finish(missing));
    EXPECT_EQ(missing->Error(), "HTTP status 404");

    HttpHandle refused = HttpRequest::Get("http://127.0.0.1:1/x?passwd=secret");
    ASSERT_TRUE(Finish(refused));
    // The query holds a password here, and the error text must not repeat it.
    EXPECT_THAT(refused->Error(), testing::AllOf(testing::Not(""), testing::Not(testing::HasSubstr("secret"))));

    HttpHandle other = HttpRequest::Get("ftp://127.0.0.1/x");
    ASSERT_TRUE(Finish(other));
    EXPECT_NE(other->Error(), "");

    web.switches.silent = true;
    HttpHandle silent = HttpRequest::Get(web.Url());
    EXPECT_FALSE(Finish(silent, 120)) << "time-outs are the caller's";
}

TEST_F(HttpTest, DownloadsInPiecesFromAnOffset) {
    answer.body.resize(5 << 20);
    for (std::size_t i = 0; i < answer.body.size(); ++i) answer.body[i] = static_cast<char>(i * 7 + i / 251);
    HttpHandle request = HttpRequest::Download(web.Url(), 1000);
    // The first 1000 bytes count as already there, so the transfer has to start at byte 1000.
    std::string got = answer.body.substr(0, 1000);
    int pieces = 0;
    for (int i = 0; i < 600 && !request->IsDone(); ++i) {
        web.Poll();
        test::Frames(1);
        std::string piece = request->TakePiece();
        EXPECT_LT(piece.size(), 2u << 20) << "the transfer waits for its reader";
        pieces += !piece.empty();
        got += piece;
    }
    // The transfer may end with bytes that no round has taken.
    got += request->TakePiece();
    EXPECT_EQ(request->Error(), "");
    EXPECT_EQ(request->Status(), 206);
    // Two pieces below 2 MiB hold less than 4,194,304 bytes, and 5,241,880 are to come.
    EXPECT_GE(pieces, 3);
    EXPECT_TRUE(got == answer.body);
}

TEST_F(HttpTest, ReadsLocalFiles) {
    std::string path = engine::Paths::Data() + "/http test.txt";
    ASSERT_TRUE(engine::WriteFile(path, "local"));
    // Read without a single frame: a local file is done when Get returns.
    EXPECT_EQ(HttpRequest::Get("file://" + path)->Text(), "local");
    EXPECT_NE(HttpRequest::Get("file://" + path + "x")->Error(), "");
}

}  // namespace
