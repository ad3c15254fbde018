// Opens the windows about heads when events ask for them.
#pragma once
#include <memory>

#include "ui/IUiController.h"

class OtherPlayerData;
namespace net {
struct CSRoleBaseShowData;
}

class HeadSettingUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowHeadSettingUI();
    void ShowPlayerChooseLocalPhotoUI();
    void EnlargeHeadIcon(std::shared_ptr<OtherPlayerData> otherData, std::shared_ptr<const net::CSRoleBaseShowData> showData);
};
