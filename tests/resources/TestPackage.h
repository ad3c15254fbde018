// A small package in a folder of its own, as the packer lays it out.
#pragma once
#include <map>
#include <string>

#include "Support.h"
#include "engine/Bundle.h"

class TestPackage : public testing::Test {
protected:
    TestPackage();
    ~TestPackage() override;

    // An asset at a resource path, in the bundle that bears its name unless told otherwise.
    template <class T> void Add(const std::string& path, T asset, std::string bundle = "") {
        asset.name = path.substr(path.rfind('/') + 1);
        EXPECT_TRUE(BundleOf(path, std::move(bundle)).Add(asset));
    }
    void AddText(const std::string& path, const std::string& text, std::string bundle = "");
    // A template with one node below its root.
    void AddTemplate(const std::string& path, std::string bundle = "");

    // Writes the package and opens the bundles.
    void Start();
    void Write();

    const std::string m_folder;
    std::map<std::string, std::string> m_files;  // by entry; lists that nobody gave are written empty
    std::map<std::string, engine::BundleWriter> m_bundles;
    engine::BundleWriter m_builtin;

private:
    engine::BundleWriter& BundleOf(const std::string& path, std::string bundle);
};
