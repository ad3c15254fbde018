#include "Support.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "server/AccountFile.h"

// What cannot be read is kept beside the new file, and an earlier one is not lost for it.
TEST(AccountFileTest, PutsADamagedFileAside) {
    const std::string path = engine::Paths::Data() + "/accounts.json";
    test::ExpectLog("The file is kept as " + path + ".damaged");
    for (const std::string name : {".damaged", ".damaged2"}) {
        const std::string cut = "[{\"uin\": 10001, \"acc" + name;
        ASSERT_TRUE(engine::WriteFile(path, cut));
        server::World world;
        server::AccountFile accounts(world, path);
        EXPECT_EQ(engine::ReadFile(path + name), cut);

        ASSERT_TRUE(world.SignIn("ann", "hush"));
        accounts.Save();
        server::World next;
        server::AccountFile(next, path);
        EXPECT_EQ(next.Players().size(), 1u);
    }
}
