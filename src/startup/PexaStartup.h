// The entry of the first scene: prepares the content, asks for a newer version and installs it, then opens the main scene.
#pragma once
#include "StartupScreen.h"
#include "core/AssetVerInfo.h"

class PexaStartup : public StartupScreen {
public:
    static void Fields(auto field) { StartupScreen::Fields(field); }

protected:
    void Start() override;

private:
    void Begin();  // also to try again
    engine::Routine GameStartup();
    // A download scene takes over when a part of the content is missing.
    bool LeavesForDownload();
    engine::Routine Prepare();
    void AskBeforeProgram(const AssetVerInfo& version);
    engine::Routine FindUpdate(AssetVerInfo version);
    // For a server that runs another version: chosen at the login, installed without a question.
    engine::Routine CrtUpdateFromGrayUpdate(AssetVerInfo version);

    void OnUpdateConfirmOK(AssetVerInfo version);
    void InstallProgram(AssetVerInfo version);
    void Leave();
    engine::Routine ContinueDownloadAb(AssetVerInfo version);
    void StartEnterGameScene();
    engine::Routine DelayLoadScene();
    static bool LoadAbCacheConfig();
    void ShowVersion();
    // A dialog that only quits.
    void ShowFatal(std::int32_t textId, const std::string& error);
    // One that tries again or leaves.
    void ShowRetry(std::int32_t textId, const std::string& error);
    void AskToRetry(const std::string& text);
};
