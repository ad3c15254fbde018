// What a player sees of a match, in build/gallery.
#include "battle/InMatch.h"
#include "engine/Cameras.h"
#include "engine/Files.h"
#include "engine/Picture.h"

namespace {

struct MatchPictures : test::InMatch {
    static void Take(const std::string& name) {
        EXPECT_TRUE(engine::WriteFile("build/gallery/Match-" + name + ".png", engine::EncodePng(engine::Cameras::Instance().ReadScreen())));
    }
};

TEST_F(MatchPictures, Village) {
    StartMatch();
    Run(2);
    Take("Start");
    for (std::size_t i = 0; i < 5; ++i) match->Place(villager(i), engine::Vec2{static_cast<float>(i) - 2, 2}, {1, 0});
    match->kills.Kill(villager(0), villager(1));
    Run(2);
    Take("Kill");
}

TEST_F(MatchPictures, Meeting) {
    StartMatch();
    Run(1);
    Take("Begins");
    Run(3);
    Take("Role");
    Run(3);
    match->kills.Kill(villager(0), villager(1));
    match->meeting.Call(self(), &villager(1));
    Run(1.5);
    Take("Report");
    Run(2, 0.1);
    Take("Talk");
}

}  // namespace
