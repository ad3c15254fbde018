// Templates made in code, for tests that need no packaged window.
#pragma once
#include "Tables.h"
#include "core/DLogger.h"
#include "core/LogHandlers.h"
#include "engine/Canvas.h"
#include "engine/Label.h"
#include "resources/DResources.h"
#include "resources/ResourcesImp.h"
#include "ui/UISys.h"

// Stands in for the packaged resources: windows get their nodes from AllocNode, by path, and other
// assets still come from ResourcesImp. Tests call Begin first and open their windows on the
// manager it returns.
struct MadeInCode : ResourcesImp {
    void InitCacheConfig() override {}  // packaged as well

    // The window system on these templates.
    static UIManager& Begin() {
        DLogger::SetLevel(20);
        DLogger::SetLogHandler(std::make_shared<GameLogHandler>());
        // The templates have to be registered before OnInit, so that what the window system loads
        // is made here.
        DResources::RegistImp(std::make_shared<MadeInCode>());
        UISys::Instance().OnInit();
        return UISys::Mgr();
    }
    // Windows close with a sound; this one is empty.
    engine::AssetRef LoadResourceAsset(const std::string& path, const engine::AssetType* type, bool logNotFound) override {
        // Only the sound table is replaced, by one with the single row 236. Other paths go on to
        // the base class.
        if (path != "Config/ResBin/SoundBaseConfig") return ResourcesImp::LoadResourceAsset(path, type, logNotFound);
        return std::make_shared<engine::TextAsset>(path, test::TableFile("SoundBaseConfig", {"SoundID"}, {{"236"}}));
    }
    GoRef AllocNode(const std::string& path, GoRef parent, bool) override {
        using engine::Node;
        // This path fails on purpose, for tests of a window whose template cannot be loaded.
        if (path == "UI/MissingUI") return nullptr;
        GoRef go = Node::Create(path, parent);
        // Returned before anchors and canvas are added, so a window can be tried on a node that
        // has neither.
        if (path == "UI/BareUI") return go;
        // The anchors stretch the node over its whole parent.
        go->SetAnchors({.anchorMin = {0, 0}, .anchorMax = {1, 1}});
        if (path == "UI/UIRoot") {
            GoRef canvas = Node::Create("Canvas", go);
            canvas->Add<engine::Canvas>();
            canvas->Add<engine::CanvasScaler>();
            Node::Create("NotchScreen", canvas);
            return go;
        }
        go->Add<engine::Canvas>();
        Node::Create("Text", Node::Create("BgImg", go))->Add<engine::Label>();
        // A canvas inside the window with a sorting order of its own, next to the one on the
        // window's node.
        Node::Create("entry", go)->Add<engine::Canvas>()->SetSortingOrder(1237);
        return go;
    }
};
