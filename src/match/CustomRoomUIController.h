// Opens the windows of custom rooms, and keeps the waiting room open for as long as the player is in one.
#pragma once
#include "ui/IUiController.h"

class CustomRoomUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowCustomRoomChooseUI();
    void ShowCreateRoomSettingUI();
    void ShowSearchRoomUI();
    void BackToHomeUI();
    void CloseCustomRoomChooseUI();
    void CheckEnterCustomRoom();
};
