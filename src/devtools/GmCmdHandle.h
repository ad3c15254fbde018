// The commands that the client carries out itself.
#pragma once
#include "ClientGm.h"

class GmCmdHandle {
public:
    static void Init(ClientGm& commands);
    static void ShowText(const std::string& text);  // in the panel, when it is open

private:
    static void StartLevel(const ClientGm::Params& params);
    static void SwitchLanguages();
    static void SwitchAutoLogin();
};
