// Brings a photo to the web server, and tells the game server of it.
#pragma once
#include <string>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

class PhotoUpload : public Singleton<PhotoUpload> {
public:
    // `stored` hears when the web server has it. The player is told of every failure.
    void Send(const std::string& path, engine::Handler<> stored = {});

private:
    void OnAnswer(CSMsgResult result, std::string response);
    engine::Handler<> m_stored;
};
