/*
 * Checks how accounts outlive a server. An AccountFile reads its path into a World when it is made
 * and writes the World back on Save, so each test ends one world and starts another on the same
 * path. What cannot be read has to be moved aside before the next Save, which would otherwise
 * overwrite it.
 */
#include "Game.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "engine/Text.h"
#include "server/AccountFile.h"
#include "server/Caller.h"
#include "server/PublicCard.h"

// What cannot be read is kept beside the new file, and an earlier one is not lost for it.
TEST(AccountFileTest, PutsADamagedFileAside) {
    const std::string path = engine::Paths::Data() + "/accounts.json";
    test::ExpectLog("The file is kept as " + path + ".damaged");
    // The first round takes the name .damaged, so the second has to find .damaged2. Each text
    // contains its own name, which shows that neither was overwritten.
    for (const std::string name : {".damaged", ".damaged2"}) {
        const std::string cut = "[{\"uin\": 10001, \"acc" + name;
        ASSERT_TRUE(engine::WriteFile(path, cut));
        server::World world;
        server::AccountFile accounts(world, path);
        EXPECT_EQ(engine::ReadFile(path + name), cut);

        server::Player* ann = world.SignIn("ann", "hush");
        ASSERT_TRUE(ann);
        // Capitals and a space at the end make no other account, hence the single player below.
        EXPECT_EQ(world.SignIn("Ann ", "hush"), ann);
        accounts.Save();
        server::World next;
        server::AccountFile(next, path);
        EXPECT_EQ(next.Players().size(), 1u);
    }
}

// A server that knows roles of other fields must not take them for none, and write that down.
TEST(AccountFileTest, PutsRolesOfAnotherVersionAside) {
    const std::string path = engine::Paths::Data() + "/accounts.json";
    test::ExpectLog("\"role\" of ann is of another version: the fields of a record have changed. The file is kept as " + path + ".damaged");
    server::World world;
    world.SignIn("bo", "hush");
    server::GiveRole(*world.SignIn("ann", "hush"), "Annabel", 2);
    server::AccountFile(world, path).Save();
    // Eight more zeros in front make the record longer than its fields, as one from another
    // version would be.
    const std::string longer = engine::ReplaceAll(engine::ReadFile(path).value(), "\"data\":\"0", "\"data\":\"000000000");
    ASSERT_TRUE(engine::WriteFile(path, longer));

    server::World next;
    server::AccountFile accounts(next, path);
    accounts.Save();
    // Only the role is lost; both accounts can still sign in.
    EXPECT_EQ(next.Players().size(), 2u);
    EXPECT_EQ(engine::ReadFile(path + ".damaged"), longer);
    EXPECT_NE(engine::ReadFile(path), longer);
}

TEST(AccountFileTest, TellsPlayersOnceThatNothingIsKept) {
    test::StartGame();
    const std::string file = engine::Paths::Data() + "/file";
    ASSERT_TRUE(engine::WriteFile(file, ""));
    server::World world;
    server::AccountFile accounts(world, file + "/accounts.json");  // no folder can be there
    test::Caller ann(world, "ann");
    ann.LogIn();
    // The first Save that fails warns the player, the second is silent.
    for (const std::size_t warnings : {1, 0}) {
        accounts.Save();
        EXPECT_EQ(std::ranges::count_if(ann.Heard(), [](const std::string& line) { return line.find("cannot save") != line.npos; }), warnings);
    }
}
