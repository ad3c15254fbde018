/*
 * Covers the helpers that message handlers and windows share, along with two small data managers.
 * CheckHaveError decides whether a handler must stop and opens a TipUI for the player when it
 * must. RedNodeDataMgr is then fed good and failed messages to see what it keeps. The rest deals
 * with colour tags, node layers and marks that are remembered once set.
 */
#include "core/VyxUtil.h"

#include "Support.h"
#include "core/RedNodeDataMgr.h"
#include "core/TemporaryDataMgr.h"
#include "engine/Label.h"
#include "protocol/Bag.h"
#include "ui/MadeInCode.h"
#include "ui/TipUI.h"

TEST(VyxUtil, AHandlerStopsAndThePlayerIsTold) {
    test::ExpectLog("TextConfig");  // there is no table
    UIManager& manager = MadeInCode::Begin();
    using Message = std::shared_ptr<const net::CSNotifyRedNodeData>;
    auto message = std::make_shared<net::CSNotifyRedNodeData>();
    EXPECT_FALSE(VyxUtil::CheckHaveError(CSMsgResult::NoError, Message(message)));
    EXPECT_FALSE(manager.GetWindow<TipUI>());
    // A missing message is an error even when the result code says NoError. The reverse holds too:
    // a bad code is an error although a message is present.
    EXPECT_TRUE(VyxUtil::CheckHaveError(CSMsgResult::NoError, Message()));
    auto tip = manager.GetWindow<TipUI>();
    ASSERT_TRUE(tip);
    EXPECT_THAT(tip->node()->GetInChildren<engine::Label>()->Text(), testing::Not(testing::HasSubstr("CSNotifyRedNodeData"))) << "for the log only";
    EXPECT_TRUE(VyxUtil::CheckHaveError(CSMsgResult::MsgTimeOut, Message(message)));

    message->RedNodeCount = 3;
    message->RedNodeList[0] = {.RedNodeType = 1, .RedNodeParam = 10};
    message->RedNodeList[1] = {.RedNodeType = 2, .RedNodeParam = 20};
    // Type 1 comes twice, and the later parameter, 30, replaces the 10.
    message->RedNodeList[2] = {.RedNodeType = 1, .RedNodeParam = 30};
    RedNodeDataMgr& dots = RedNodeDataMgr::Instance();
    dots.HandleNotifyRedNodeData(CSMsgResult::NoError, message);
    // A failed notification leaves the stored nodes as they were.
    dots.HandleNotifyRedNodeData(CSMsgResult::MsgTimeOut, nullptr);
    EXPECT_EQ(dots.RedNodes(), (std::map<std::int32_t, std::int32_t>{{1, 30}, {2, 20}}));
}

TEST(VyxUtil, StripsOneColourAndSetsLayers) {
    // The text has to end with the closing tag; one trailing space leaves it unchanged. With two
    // colours just the first opening tag goes completely, and "#2>" remains of the second.
    struct {
        const char* text;
        const char* plain;
    } cases[] = {{"<color=#ff0000>gold</color>", "gold"},
                 {"<color=#ff0000>gold</color> ", "<color=#ff0000>gold</color> "},
                 {"<color=#1>a</color><color=#2>b</color>", "a#2>b"},
                 {"gold", "gold"}};
    for (auto [text, plain] : cases) EXPECT_EQ(VyxUtil::StripColorGrammar(text), plain);

    engine::Ref<engine::Node> root = engine::Node::Create("root"), child = engine::Node::Create("child", root), grandchild = engine::Node::Create("x", child);
    VyxUtil::SetLayer(root, 5, 9);
    // The three layers are packed into one number: 5 for the root, then 9 for the child and 9 for
    // the grandchild, so the second layer reaches all depths.
    EXPECT_EQ(root->Layer() * 100 + child->Layer() * 10 + grandchild->Layer(), 599);

    TemporaryDataMgr& marks = TemporaryDataMgr::Instance();
    // Passing false asks without setting the mark. The first call returns false, so || goes on to
    // the second, which reports the old state and sets it. The next question is therefore answered
    // with true.
    EXPECT_FALSE(marks.CheckMark("NoviceGuide", false) || marks.CheckMark("NoviceGuide"));
    EXPECT_TRUE(marks.CheckMark("NoviceGuide", false));
}
