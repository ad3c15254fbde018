/*
 * Builds a small asset package in a temporary folder and points the engine's paths at it. Tests
 * put assets into bundle writers and raw entries into m_files; Write finishes the bundles, adds
 * the default lists and zips everything to the package path, and Start then opens the result. What
 * a test wants in the package must therefore be added before Start or Write. The destructor
 * deletes the folder with all that was written.
 */
#include "TestPackage.h"

#include <unistd.h>

#include "core/BLogger.h"
#include "engine/Builtin.h"
#include "engine/Files.h"
#include "engine/Material.h"
#include "engine/NodeTemplate.h"
#include "engine/Paths.h"
#include "engine/TextAsset.h"
#include "engine/Zip.h"
#include "resources/AssetBundleUtil.h"
#include "resources/ResourceStart.h"

namespace {

// Hands the logger's messages on to the engine's log and reduces the levels to three kinds: ERROR
// and FATAL become errors, WARNING a warning, and the others plain lines.
struct TestLog : BIDLogHandler {
    void Log(const BLogEvent& event) override {
        bool error = event.Level == BLogLevel::ERROR || event.Level == BLogLevel::FATAL;
        engine::Log(error ? engine::LogKind::Error : event.Level == BLogLevel::WARNING ? engine::LogKind::Warning : engine::LogKind::Plain, event.Message);
    }
};

}  // namespace

// The process id keeps test programs that run at the same time out of each other's folders.
TestPackage::TestPackage() : m_folder(testing::TempDir() + "package" + std::to_string(getpid())) {
    BLogger::SetLogHandler(std::make_shared<TestLog>());
    BLogger::SetLevel(31);
    engine::Paths::SetHome(m_folder + "/home");
    engine::Paths::SetPackage(m_folder + "/package.apk");
    ResourceStart::Register();
    engine::Shader plain;
    plain.name = "Plain";
    // The default never_expire.bytes names this bundle, so it exists even in a test that adds
    // nothing.
    m_bundles["pexa_shader"].Add(plain);
}

TestPackage::~TestPackage() { engine::DeleteFolder(m_folder); }

engine::BundleWriter& TestPackage::BundleOf(const std::string& path, std::string bundle) {
    // The brackets create the writer at its first use. Without a bundle name, the hash of the path
    // serves as one.
    return m_bundles[bundle.empty() ? AssetBundleUtil::GetPathHash(path) : bundle];
}

void TestPackage::AddText(const std::string& path, const std::string& text, std::string bundle) { Add(path, engine::TextAsset("", text), std::move(bundle)); }

void TestPackage::AddTemplate(const std::string& path, std::string bundle) {
    // Without a slash rfind gives npos, and npos + 1 is 0, so the whole path becomes the name.
    std::string name = path.substr(path.rfind('/') + 1);
    engine::Own<engine::Node> root = engine::Node::CreateTemplate(name);
    root->SetLocalPosition({1, 2, 3});
    engine::Node::Create("inner", root.get());
    EXPECT_TRUE(BundleOf(path, std::move(bundle)).Add(engine::NodeTemplate(name, std::move(root))));
}

void TestPackage::Write() {
    const std::string folder = "assets/ab/";
    // emplace leaves an entry alone that is already there, so what a test has put into m_files
    // wins over these defaults and over the finished bundles below.
    for (const char* list : {"resources.bytes", "deps.bytes", "resources_dir.bytes", "shader_path_info.bytes"}) m_files.emplace(folder + list, "{}");
    for (const char* list : {"cab_list.bytes", "enc_list.bytes"}) m_files.emplace(folder + list, "[]");
    m_files.emplace(folder + "never_expire.bytes", "pexa_shader");
    for (const auto& [name, bundle] : m_bundles) m_files.emplace(folder + name + ".ab", bundle.Finish());
    m_files.emplace("assets/" + std::string(engine::kBuiltinFile), m_builtin.Finish());
    engine::ZipWriter zip;
    for (const auto& [name, bytes] : m_files) zip.Add(name, bytes, false);
    ASSERT_TRUE(zip.Write(engine::Paths::Package()));
}

void TestPackage::Start() {
    Write();
    ASSERT_TRUE(ResourceStart::OpenBundles());
}
