// Gets the messages of the publisher's account layer, each by the name of its method.
#pragma once
#include "engine/Component.h"

class VyxSdkListener : public engine::Component {
public:
    // Makes the node that listens, and tells the layer its name.
    static void Init();
    bool OnMessage(std::string_view method, const std::string& text) override;
};
