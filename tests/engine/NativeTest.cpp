/*
 * Calls native classes by name and checks answers, errors and missing names, first on the
 * simulated phone, then on a recorder that stands in for a class.
 */
#include "NativeRecorder.h"
#include "Support.h"
#include "engine/Files.h"
#include "engine/Phone.h"

using namespace engine;

TEST(Native, PhoneAnswersForItself) {
    NativeRef bridge = NativeClass(kPlayerClass)->Ask<NativeRef>("currentActivity")->Ask<NativeRef>("GetVyxLib");
    EXPECT_TRUE(FolderExists(bridge->Ask<std::string>("GetDataDir")));
    EXPECT_EQ(bridge->Ask<std::string>("LoadStreamAssetFile", "missing"), "");
    Phone::Instance().notch = true;
    // Two to the 40th does not fit into 32 bits, so the answer must travel as a 64-bit number.
    Phone::Instance().freeStorage = std::int64_t{1} << 40;
    NativeRef manager = bridge->Ask<NativeRef>("GetDeviceMgr");
    EXPECT_TRUE(manager->Ask<bool>("HasNotchInScreen"));
    EXPECT_EQ(manager->Ask<std::int64_t>("GetStorageFreeSpaceSize"), std::int64_t{1} << 40);
    EXPECT_THROW(manager->Ask<bool>("GetDeviceID"), NativeError);
    EXPECT_THROW(bridge->Tell("NoSuchMethod"), NativeError);
    // An unknown class gives null, whereas an unknown method throws.
    EXPECT_EQ(NativeClass("com.bramix.ad.VyxADHelper"), nullptr);
}

TEST(Native, RecorderKeepsOrderAndKinds) {
    auto sdk = test::InstallRecorder("Sdk");
    sdk->answers["doSdkLogin"] = 1;
    sdk->failures["Pay"] = "no money";
    EXPECT_EQ(NativeClass("Sdk")->Ask<std::int32_t>("doSdkLogin"), 1);
    EXPECT_THROW(NativeClass("Sdk")->Tell("Pay", "id", 1, 2.5f, true), NativeError);
    // The failed call is recorded as well, with the kind of each argument.
    EXPECT_THAT(sdk->calls, testing::ElementsAre("doSdkLogin()", "Pay(text id, int 1, float 2.5, bool True)"));
}
